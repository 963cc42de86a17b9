import type { ReactiveHead } from '@unhead/vue'
import { createHead } from '@unhead/vue/client'
import { type MaybeRefOrGetter, onScopeDispose, toValue, watch } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export type HeadInput = MaybeRefOrGetter<ReactiveHead>

const headKey = defineScoped('seo/head', () => createHead())

/** Keeps the tags in the document's head for as long as the current scope lives. */
export function useHeadEntry(input: HeadInput): void {
  const entry = useScoped(headKey).push(toValue(input))
  watch(() => toValue(input), entry.patch)
  onScopeDispose(entry.dispose)
}

import { shallowRef } from 'vue'
import { noop } from '@/kernel/values/functions'
import { importForAction } from '@/stores/snackbars/importForAction'
import type * as FormChecks from './findFormErrors'

/** The checks are a third of a form's script, and a form shows no finding until a field has been touched. */
export const formChecks = /* @__PURE__ */ shallowRef<typeof FormChecks>()

let loading: Promise<void> | undefined

async function load(): Promise<void> {
  try {
    formChecks.value = await importForAction(() => import('./findFormErrors'))
  } finally {
    loading = undefined
  }
}

/** Callers go on in the order in which they came. After a failure the next call loads again. */
export function loadFormChecks(): Promise<void> {
  return formChecks.value ? Promise.resolve() : (loading ??= load())
}

/** For the first sign of interest in a form, so that the checks are there before anything is typed. */
export function preloadFormChecks(): void {
  loadFormChecks().catch(noop)
}

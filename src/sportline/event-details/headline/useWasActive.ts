import { type MaybeRefOrGetter, readonly, ref, toValue, watchEffect } from 'vue'

/** True from a slide's first showing on, so that what nobody looks at is never loaded. */
export function useWasActive(isActive: MaybeRefOrGetter<boolean | null | undefined>) {
  const wasActive = ref(false)
  watchEffect(() => {
    if (toValue(isActive)) wasActive.value = true
  })
  return readonly(wasActive)
}

import { computed, ref, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { Timer } from '@/kernel/time/Timer'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'

/** A page whose data hangs holds the rest of the app back for no longer than this. */
const LONGEST_WAIT = 4000

const underSplashKey = defineScoped('first-content/under-splash', () => ref(false))

/** The shell holds this true from the start until its splash has gone. */
export function useIsUnderSplash() {
  return useScoped(underSplashKey)
}

/** Resolves when what is being drawn now is on screen and nothing covers it. */
export async function whenUncovered(): Promise<void> {
  const isUnderSplash = useIsUnderSplash()
  await nextAnimationFrame()
  if (isUnderSplash.value) await new Promise<void>((resolve) => watch(isUnderSplash, () => resolve(), { once: true }))
}

/**
 * Turns true once no page shows its first-load skeleton any more and the splash has gone, for code that must not
 * compete with the first odds.
 */
export function useIsFirstContentShown() {
  const navigation = useRootNavigationStore()
  const isUnderSplash = useIsUnderSplash()
  const isShown = ref(false)

  watch(
    () => Object.values(navigation.isRouteContentLoading).includes(true),
    (isLoading, _, onCleanup) => {
      if (!isLoading) return void nextAnimationFrame().then(() => (isShown.value = true))
      const timer = Timer.setTimeout(() => (isShown.value = true), LONGEST_WAIT)
      onCleanup(() => Timer.clearTimeout(timer))
    },
    { immediate: true },
  )

  return computed(() => isShown.value && !isUnderSplash.value)
}

export function afterFirstContent(action: () => void): void {
  watch(useIsFirstContentShown(), action, { once: true })
}

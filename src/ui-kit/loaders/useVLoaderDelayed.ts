/*
 * Starts a timer just before mounting, shows the loader when it fires, and clears it before
 * unmounting.
 */
import { computed, onBeforeMount, onBeforeUnmount, ref } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { useComponentSettings } from './componentSettings'

/** Holds a loader back, so that a short wait shows nothing at all. */
export function useVLoaderDelayed(props: { delay?: number }) {
  const { defaultLoaderDelayInMs } = useComponentSettings()
  const delayTime = computed(() => props.delay ?? defaultLoaderDelayInMs.value)
  const loaderIsVisible = ref(false)
  let timer: number | undefined

  function onAppear() {
    // The delay is read once, here: a later change updates `delayTime` but does not restart the
    // wait.
    timer = Timer.setTimeout(() => (loaderIsVisible.value = true), delayTime.value)
  }

  function onDisappear() {
    Timer.clearTimeout(timer)
  }

  onBeforeMount(onAppear)
  onBeforeUnmount(onDisappear)

  return { delayTime, loaderIsVisible }
}

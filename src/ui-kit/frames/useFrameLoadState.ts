import { computed, onScopeDispose, ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'

export const FRAME_LOAD_TIMEOUT_MS = 30 * SECOND_MS

type LoadState = 'waiting' | 'loaded' | 'failed'

/** For a framed page that reports its own load. One that stays silent counts as failed, until it does report. */
export function useFrameLoadState() {
  const state = ref<LoadState>('waiting')
  let timer: number | undefined

  function setState(next: LoadState): void {
    state.value = next
    Timer.clearTimeout(timer)
    if (next === 'waiting') timer = Timer.setTimeout(() => setState('failed'), FRAME_LOAD_TIMEOUT_MS)
  }

  onScopeDispose(() => Timer.clearTimeout(timer))

  return {
    isLoaded: computed(() => state.value === 'loaded'),
    hasFailed: computed(() => state.value === 'failed'),
    startWaiting: () => setState('waiting'),
    markLoaded: () => setState('loaded'),
    markFailed: () => setState('failed'),
  }
}

/*
 * Runs the panel through its four display states as isHidden changes. Each change starts an
 * entering or leaving phase, sets the scroll lock and arms a timer; finishAnimation, called by
 * that timer or by the owner, settles the phase.
 */
import { onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { scrollLockService, sidebarMenuScrollLockId } from '@/ui-kit/scroll/scrollLockService'

export enum SidebarMenuDisplayState {
  HIDDEN = 'hidden',
  ENTERING = 'entering',
  VISIBLE = 'visible',
  LEAVING = 'leaving',
}

/** A web view in the background sends no end of an animation. */
const animationEndFallbackDelay = 400

/** Slides the panel in and out, and keeps the page still meanwhile. */
export function useSidebarMenuContainer(isHidden: () => boolean) {
  const { HIDDEN, ENTERING, VISIBLE, LEAVING } = SidebarMenuDisplayState
  const state = ref<SidebarMenuDisplayState>(isHidden() ? HIDDEN : VISIBLE)
  let fallbackTimer: number | undefined

  // A second call does no harm: VISIBLE and HIDDEN match neither branch.
  function finishAnimation() {
    Timer.clearTimeout(fallbackTimer)
    if (state.value === ENTERING) state.value = VISIBLE
    else if (state.value === LEAVING) state.value = HIDDEN
  }

  function setScrollLocked(isLocked: boolean) {
    if (isLocked) scrollLockService.lock(sidebarMenuScrollLockId)
    else scrollLockService.unlock(sidebarMenuScrollLockId)
  }

  watch(isHidden, (isClosing) => {
    state.value = isClosing ? LEAVING : ENTERING
    setScrollLocked(!isClosing)
    // Without this, closing and reopening within 400 ms would let the first timer cut the new
    // animation short.
    Timer.clearTimeout(fallbackTimer)
    fallbackTimer = Timer.setTimeout(finishAnimation, animationEndFallbackDelay)
  })

  // The watcher is silent about the initial value, so a panel mounted open takes its lock here.
  onMounted(() => setScrollLocked(!isHidden()))
  onBeforeUnmount(() => {
    setScrollLocked(false)
    Timer.clearTimeout(fallbackTimer)
  })

  return { state, finishAnimation }
}

/*
 * Joins full screen, orientation, dragging, the sidebar, onboarding and analytics for one stream
 * overlay. isFullscreen drives it: followFullscreen clears the old drag position and locks
 * landscape on entering, closes the sidebar and releases the lock on leaving, and tells the caller
 * through onToggle both times. Where the full screen API is missing and the screen is upright,
 * isReversed is set and useDraggableElement counts in turned coordinates.
 */
import { computed, onBeforeUnmount, type Ref, ref, watch } from 'vue'
import { logger } from '@/kernel/logging/logger'
import {
  getIsScreenPortraitOrientationType,
  getScreenOrientationType,
  useLockOrientationOnce,
} from '@/native/screen/orientation'
import { useWindowOrientationChange } from '@/native/screen/useWindowOrientationChange'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { sendStreamActionButton } from '@/sportline/presentation/analytics/detailsEvents'
import { useToggleFullscreen } from '@/ui-kit/fullscreen/useToggleFullscreen'
import { useDraggableElement } from './useDraggableElement'
import { useFixScrollPositionAfterFullscreen } from './useFixScrollPositionAfterFullscreen'
import { useOverlaySidebarOpenState } from './useOverlaySidebarOpenState'
import { useStreamBetsOnboarding } from './useStreamBetsOnboarding'

interface OverlayOptions {
  overlay: Readonly<Ref<HTMLElement | null>>
  draggable: Readonly<Ref<HTMLElement | null>>
  onToggle: (isFullscreen: boolean) => void
}

function reportResize(isFullscreen: boolean): void {
  const event = useSportlineEventDetailsStore().sportEventDetails
  if (!event) return void logger.warn('Cannot send analytics because event details are unavailable')
  sendStreamActionButton({
    label: isFullscreen ? 'Full screen' : 'Standard screen',
    tournamentSportline: event.sport.name,
    tournamentRegion: event.region.name,
    tournamentLeague: event.league.name,
    tournamentGame: event.name,
  })
}

export function useFullscreenOverlay({ overlay, draggable, onToggle }: OverlayOptions) {
  const { isFullscreen, isFullscreenApiSupported, toggleFullscreen, exitFullscreen } = useToggleFullscreen(overlay)
  const sidebar = useOverlaySidebarOpenState()
  const onboarding = useStreamBetsOnboarding()

  const orientation = ref(getScreenOrientationType())
  useWindowOrientationChange((type) => (orientation.value = type))
  /** Where the screen cannot be turned, the picture is. */
  const isReversed = computed(() => !isFullscreenApiSupported && getIsScreenPortraitOrientationType(orientation.value))

  const { position, resetPosition, ...drag } = useDraggableElement({ overlay, draggable, options: { isReversed } })
  const draggableStyle = computed(() => {
    const { top, left = 0 } = position.value
    // Without a dragged position there is no inline style, so the stylesheet places the panel.
    // bottom is unset because a bottom edge left beside top could stretch it.
    return top === undefined ? undefined : { top: `${top}px`, left: `${left}px`, bottom: 'unset' }
  })

  const lockOrientation = useLockOrientationOnce('stream-fullscreen', 'landscape')
  let unlockOrientation: (() => void) | undefined

  function followFullscreen(isEntered: boolean): void {
    if (isEntered) {
      resetPosition()
      unlockOrientation = lockOrientation()
    } else {
      sidebar.close()
      unlockOrientation?.()
    }
    onToggle(isEntered)
  }

  // The stage is stored, so a later mount finds the onboarding started and does not push it on to
  // Done.
  function onMountedDraggable(): void {
    if (!onboarding.isOnboardingStarted.value) onboarding.gotToNextStage()
  }

  // Runs at once too, so the caller hears the starting state during setup. reportResize below
  // waits for a real change, so opening the page sends no analytics.
  watch(isFullscreen, followFullscreen, { immediate: true })
  watch(isFullscreen, reportResize)
  useFixScrollPositionAfterFullscreen({ isFullscreen })

  // Unmounting stops the watchers and Vue does not await this hook, so the work of leaving is done
  // here by hand. The lock is released after full screen has ended. If full screen was never
  // entered, there is nothing to undo.
  onBeforeUnmount(async () => {
    if (!isFullscreen.value && !unlockOrientation) return
    onToggle(false)
    if (isFullscreen.value) await exitFullscreen()
    unlockOrientation?.()
  })

  return {
    isFullscreen,
    isReversed,
    toggleFullscreen,
    draggableStyle,
    onMountedDraggable,
    isSidebarOpen: sidebar.isOpen,
    openSidebar: sidebar.open,
    closeSidebar: sidebar.close,
    toggleSidebar: sidebar.toggle,
    ...drag,
    ...onboarding,
  }
}

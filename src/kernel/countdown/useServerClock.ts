import { type Ref, ref, shallowRef, watch } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { ServerDate } from '@/kernel/time/ServerDate'
import { onEveryMinute, onEverySecond } from './ticks'

/**
 * The server's time, second by second while `isNeeded` gives something true. A new value of that brings the time up to
 * date at once. For stores, and for waits that go on when their page is left; the others take `useServerClock`.
 */
export function followServerClock(
  isNeeded: (now: number) => unknown,
  onEveryTick = onEverySecond,
): Readonly<Ref<number>> {
  const now = shallowRef(ServerDate.now())
  const update = () => void (now.value = ServerDate.now())

  watch(
    () => isNeeded(now.value),
    (isRunning, _, onCleanup) => {
      if (!isRunning) return
      onCleanup(onEveryTick(update))
      // Last, for it may show that the clock is not needed after all.
      update()
    },
    { immediate: true, flush: 'sync' },
  )
  // A countdown that has ended by a wrong time goes on.
  watch(ServerDate.getTimeShift, update)
  return now
}

/** The same while the calling component is on screen. All clocks share one tick. */
export function useServerClock(
  isNeeded: (now: number) => unknown = () => true,
  onEveryTick?: typeof onEverySecond,
): Readonly<Ref<number>> {
  const isOnScreen = ref(false)
  onComponentActivated(() => (isOnScreen.value = true))
  onComponentDeactivated(() => (isOnScreen.value = false))
  return followServerClock((now) => isOnScreen.value && isNeeded(now), onEveryTick)
}

/** The server's time, at most a minute old while the component is on screen. */
export const useMinuteClock = () => useServerClock(undefined, onEveryMinute)

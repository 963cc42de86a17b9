import { computed, type MaybeRefOrGetter, onScopeDispose, toValue, watch } from 'vue'
import { DAY_MS, SECOND_MS } from '@/kernel/time/durations'
import { useTimeBus } from '@/kernel/time/useTimeBus'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { createVisitTimestampRef } from './createVisitTimestampRef'

interface PreviewOptions {
  sportlineEventId: OptionalSource<string>
  /** Seconds, like the next. */
  previewDuration?: MaybeRefOrGetter<number>
  clearAfter?: MaybeRefOrGetter<number>
}

/** A guest's preview counts from its first start, however often the stream or the app is restarted. */
export function useStreamPreviewStoreComposable({
  sportlineEventId,
  previewDuration = 15,
  clearAfter = (7 * DAY_MS) / SECOND_MS,
}: PreviewOptions) {
  const { isLoggedIn } = useIsLoggedIn()
  // Not the server's clock of the other countdowns: the stored visits are in the device's time.
  const clock = useTimeBus()
  const visitTime = createVisitTimestampRef(sportlineEventId, clock.now, clearAfter)

  const doShowStreamPreviewInfo = computed(
    () =>
      !isLoggedIn.value &&
      visitTime.value !== undefined &&
      clock.now.value - visitTime.value >= toValue(previewDuration) * SECOND_MS,
  )

  function startPreview(): void {
    clock.forceUpdateNow()
    // Written also when it is known: only a write clears out old visits.
    visitTime.value = visitTime.value ?? clock.now.value
    if (!doShowStreamPreviewInfo.value && !clock.isRunning.value) clock.start()
  }

  // Synchronous, or a preview that is started in the same tick would be stopped.
  watch(() => toValue(sportlineEventId), clock.stop, { flush: 'sync' })
  watch(doShowStreamPreviewInfo, (isUsedUp) => isUsedUp && clock.stop(), { flush: 'sync' })
  onScopeDispose(clock.stop)

  return {
    visitTime,
    isRunningPreviewTimeout: clock.isRunning,
    doShowStreamPreviewInfo,
    startPreview,
    stopPreview: clock.stop,
  }
}

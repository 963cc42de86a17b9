/*
 * Loads the address of an event's stream and holds it with its provider, its player kind and the
 * reason for a refusal. reloadStream clears this state, checks the preview time and the access,
 * and only then sends the request. The player reports back through onStreamStarted and
 * releaseStream, which start and stop the clock of a guest's preview.
 */
import { computed, ref, shallowRef, toValue } from 'vue'
import type { GetMatchStreamUrlResult } from '@/api/types/bet-line/matchStream'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { isExecutableUrl } from '@/kernel/values/getUrl'
import { safeParseInt } from '@/kernel/values/numbers'
import { getMatchStreamUrl } from '@/sportline/data/queries/customerEventRequests'
import { useStreamAvailableIndicator } from '@/sportline/data/streams/streamAccessors'
import { StreamErrorCode } from '@/sportline/data/streams/StreamErrorCode'
import { type StreamError, useStreamErrorsConverter } from './StreamError'
import { useStreamPreviewStoreComposable } from './useStreamPreviewStoreComposable'
import { type StreamEventSources, useStreamUrlAvailable } from './useStreamUrlAvailable'

/** The address to play; false when nothing can be shown; null while it is not loaded, or without access. */
export type StreamUrl = string | false | null

/**
 * These refusals are shown to the customer as a streamError. Other failures are thrown on to the
 * caller.
 */
const EXPECTED_REFUSALS = [StreamErrorCode.STREAM_NOT_AVAILABLE, StreamErrorCode.DISABLED]

/** Providers use protocols and tokens of their own, so only what would run as code is refused. */
function isPlayable(src?: string | null): src is string {
  return !!src && !isExecutableUrl(src)
}

/** The stream of one event, as a part of a page's store. */
export function useStreamUrlStoreComposable({ sportlineEventId, sportlineType }: StreamEventSources) {
  const { convertToStreamError } = useStreamErrorsConverter()
  const { isStreamAvailable, isPreviewOnly } = useStreamUrlAvailable({ sportlineEventId, sportlineType })
  const { doShowStreamPreviewInfo, startPreview, stopPreview } = useStreamPreviewStoreComposable({ sportlineEventId })

  const streamUrl = ref<StreamUrl>(null)
  const streamProvider = ref<number | null>(null)
  const isCustomPlayer = ref(false)
  const streamError = shallowRef<StreamError | null>(null)
  // Shared by all calls of reloadStream: each start makes the loads before it outdated.
  const latest = createLatestGuard()

  function clearStreamInfo(): void {
    streamUrl.value = null
    streamProvider.value = null
    streamError.value = null
  }

  function setStream(answer?: GetMatchStreamUrlResult | null): void {
    // Both conditions must hold. An answer of NO_STREAM, an empty address or a script address ends
    // as false with no provider, and so does null.
    const stream = answer?.result === 'OK' && isPlayable(answer.src) ? answer : undefined
    streamUrl.value = stream?.src ?? false
    streamProvider.value = stream?.providerId ?? null
    isCustomPlayer.value = !!stream?.customPlayer
  }

  async function reloadStream(): Promise<void> {
    const isLatest = latest.start()
    const id = toValue(sportlineEventId)
    // Two checks, because a changed event does not itself start a new load. The id is compared
    // with the one from the start of this load.
    const isWanted = () => isLatest() && id === toValue(sportlineEventId)
    // Comes before the early returns, so that a load which ends there does not leave the former
    // stream standing.
    clearStreamInfo()

    const eventId = safeParseInt(id)
    // An id that gives no number, or gives 0, leaves the address at null.
    if (!eventId) return
    // Asked before the access, so that a used-up preview shows as false, nothing to play, and
    // sends no request.
    if (doShowStreamPreviewInfo.value) {
      streamUrl.value = false
      return
    }
    if (!isStreamAvailable.value) return

    try {
      const answer = await getMatchStreamUrl({ eventId }, { silent: true })
      if (isWanted()) setStream(answer)
    } catch (error) {
      // The failure of an outdated load is dropped silently, as it would otherwise be reported for
      // a stream nobody waits for.
      if (!isWanted()) return
      // Set before the error is sorted, so that an unexpected failure also ends the loading state
      // with false.
      setStream(null)
      const refusal = convertToStreamError(error)
      if (!EXPECTED_REFUSALS.some((code) => code.equals(refusal.code))) throw error
      streamError.value = refusal
    }
  }

  /** Leaves a running load alone: a reload removes the old frame, which then calls this. */
  function releaseStream(): void {
    stopPreview()
    clearStreamInfo()
  }

  function onStreamStarted(): void {
    // With full access no start time is stored, so the preview limit never begins to count for
    // that event.
    if (isPreviewOnly.value) startPreview()
  }

  return {
    streamUrl,
    streamProvider,
    isCustomPlayer,
    streamError,
    isStreamAvailable,
    ...useStreamAvailableIndicator({ sportEventId: sportlineEventId, sportlineType }),
    isStreamPreviewOnly: isPreviewOnly,
    doShowStreamPreviewInfo,
    isStreamFloatingAvailable: computed(() => !!streamUrl.value && !doShowStreamPreviewInfo.value),
    reloadStream,
    clearStreamInfo,
    releaseStream,
    onStreamStarted,
  }
}

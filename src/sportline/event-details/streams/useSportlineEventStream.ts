/*
 * Exposes the stream part of the event details store, and the floating setting, as refs. The
 * getters read the stores on access, so a consumer sees later changes; reading the fields here
 * would fix the values of that moment. The three functions are the store's own, passed on as they
 * are.
 */
import { toRef } from 'vue'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'

/** The stream of the page's event. */
export function useSportlineEventStream() {
  const store = useSportlineEventDetailsStore()
  const settings = useSportlineSettingsStore()

  return {
    isFloatingModeEnabled: toRef(() => settings.isLiveStreamWidgetFloatingEnabled),
    isStreamAvailable: toRef(() => store.isStreamAvailable),
    isStreamPreviewOnly: toRef(() => store.isStreamPreviewOnly),
    doShowStreamPreviewInfo: toRef(() => store.doShowStreamPreviewInfo),
    streamUrl: toRef(() => store.streamUrl),
    streamError: toRef(() => store.streamError),
    isStreamFloatingAvailable: toRef(() => store.isStreamFloatingAvailable),
    streamProviderId: toRef(() => store.streamProvider),
    isCustomPlayerUsed: toRef(() => store.isCustomPlayer),
    sportlineEventId: toRef(() => store.sportEventDetails?.id ?? null),
    reloadStream: store.reloadStream,
    onStreamStarted: store.onStreamStarted,
    releaseStream: store.releaseStream,
  }
}

/*
 * Asks for a stream's address and reports its start. While an event is set and its place is
 * active, stream-setup goes out at once and again when the event, the place or the preview flag
 * changes. stream-started follows once there is an address and the preview is not used up.
 */
import { computed, type EmitFn, watch } from 'vue'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useDevIpMark } from '@/sportline/data/streams/streamProviders'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import type { StreamWidgetEvents, StreamWidgetProps } from './streamProps'

const FRAME_NAME = 'liveStream'

export function useStreamWidget(props: StreamWidgetProps, emit: EmitFn<StreamWidgetEvents>) {
  const settings = useSportlineSettingsStore()
  const isWatched = computed(() => !!props.sportlineEventId && !!props.isActive)
  // An address of null or false, still loading or absent, counts as not started.
  const isStarted = computed(() => isWatched.value && !!props.streamUrl && !props.doShowStreamPreviewInfo)

  watch(
    [() => props.sportlineEventId, () => props.isActive, () => props.doShowStreamPreviewInfo],
    () => isWatched.value && emit('stream-setup'),
    { immediate: true },
  )
  watch(isStarted, (hasStarted) => hasStarted && emit('stream-started'), { immediate: true })

  return {
    iframeName: FRAME_NAME,
    iframeSrc: useFramedWidgetUrl(FRAME_NAME),
    devIpMark: useDevIpMark(() => props.streamProviderId),
    isProportional: computed(() => !settings.isEventDetailsV2LayoutEnabled),
  }
}

/*
 * Runs the framed Sportradar match tracker, from choosing its configuration to reporting its
 * failure. The live widget gives a match id and a sport family, the family picks an entry from the
 * store's configuration, and both feed the frame's query parameters. Once mounted, the frame and
 * this code talk over a message bus: the frame says it is ready, receives its settings, then
 * reports loading, errors and height. The load state gathers the outcome for the caller, who also
 * has to release the bus.
 */
import { minBy } from 'lodash-es'
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { SportradarTrackerEntry } from '@/api/types/bet-line/matchWidgets'
import { isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import type { QueryRecord } from '@/kernel/url/queryString'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import {
  useLiveWidgetId,
  useLiveWidgetSportFamily,
  useSportlineEventLiveWidget,
} from '@/sportline/data/model/accessors/eventAccessors'
import type { Sport } from '@/sportline/data/model/catalog'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useWasActive } from '@/sportline/event-details/headline/useWasActive'
import {
  onHeight,
  SportradarFramedWidgetProperties as Key,
  SportradarTrackerEvent,
} from '@/sportline/event-details/widgets/framedWidgetProtocol'
import { useFrameLoadState } from '@/ui-kit/frames/useFrameLoadState'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useTheme } from '@/stores/theme/useTheme'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'
import type { TrackerCallbacks } from './trackerProps'

const FRAME_NAME = 'sportradarLiveMatchTracker'

/**
 * All but the callbacks may be refs or getters, so one instance can follow a change of event,
 * sport or colour.
 */
interface TrackerSources {
  sportlineEvent: MaybeRefOrGetter<Pick<SportEvent, 'liveWidget'>>
  sport: MaybeRefOrGetter<Sport>
  isActive: OptionalSource<boolean>
  backgroundColor?: OptionalSource<string>
}

/** The sport's first active entry, or else the first one that names no sport. */
export function findSportRadarTrackerWidgetConfig(
  entries: readonly SportradarTrackerEntry[],
  family?: string,
): SportradarTrackerEntry | undefined {
  // An entry without an order counts as 0 and so goes before one with order 1. Between equal
  // orders the earlier in the list wins.
  const findFirst = (fits: (sport?: string | null) => boolean) =>
    minBy(
      entries.filter(({ active, sport }) => active && fits(sport)),
      ({ order }) => order ?? 0,
    )
  // An inactive entry is filtered out before the comparison, so a sport whose own entry is off
  // still gets the general one. Undefined means that neither kind is active.
  return findFirst((sport) => isSportFamilyEquals(sport, family)) ?? findFirst((sport) => !sport)
}

/** The tracker's look follows the layout of the event page. */
export function useSportradarLiveWidgetUIVersion() {
  const settings = useSportlineSettingsStore()
  return computed(() => (settings.isEventDetailsV2LayoutEnabled ? 'v2' : 'v1'))
}

export function useSportradarLiveMatchTrackerWidget(
  { sportlineEvent, sport, isActive, backgroundColor }: TrackerSources,
  { onSizeChanged }: TrackerCallbacks,
) {
  const store = useSportlineWidgetsStore()
  const i18n = useI18nStore()
  const version = useSportradarLiveWidgetUIVersion()
  // The fallback for the background when the caller passes no colour of its own.
  const sportColor = useSportBackgroundColor({ sport, doApplyDefaultColor: true }).backgroundColor
  const { openMessageBus, releaseMessageBus } = useFrameMessageBus()
  const load = useFrameLoadState()

  const { liveWidget } = useSportlineEventLiveWidget({ sportlineEvent })
  const matchId = useLiveWidgetId(liveWidget)
  const sportFamily = useLiveWidgetSportFamily(liveWidget)
  // Until the configuration arrives the list is empty and there is no entry, which leaves the
  // query parameters undefined.
  const entry = computed(() =>
    findSportRadarTrackerWidgetConfig(store.sportradarLiveMatchTrackerConfigFinal?.widgets ?? [], sportFamily.value),
  )

  /** Missing when there is nothing to show. */
  const additionalQueryStringParameters = computed((): QueryRecord[] | undefined => {
    const config = store.sportradarLiveMatchTrackerConfigFinal
    const name = entry.value?.name
    // The name is needed twice, as type and as name, and the match id says what to track. Lacking
    // either, the result is undefined and the caller is told to show the failure message, even if
    // no frame has reported an error.
    if (!config || !name || !matchId.value) return undefined
    return [
      { [Key.MATCH_ID]: matchId.value },
      { [Key.TYPE]: name },
      { [Key.NAME]: name },
      { [Key.LANGUAGE]: config.customLang ?? i18n.lang },
      { [Key.THEME]: config.theme },
      { [Key.ENCODED_URL]: encodeURIComponent(config.productionUrl ?? '') },
      { [Key.SPORT_FAMILY]: sportFamily.value || toValue(sport).representation.family },
      { [Key.UI_VERSION]: version.value },
      { [Key.BACKGROUND_COLOR]: encodeURIComponent(toValue(backgroundColor) || sportColor.value || '') },
    ]
  })

  // Each failure is logged with its reason, but the caller sees just the one failed state.
  function fail(reason: string): void {
    console.error(`Live match tracker widget ${reason}`)
    load.markFailed()
  }

  function onIframeMounted(): void {
    // Starts the wait before the bus is opened, so that a frame mounted again is not judged by the
    // result of the one before it.
    load.startWaiting()
    const bus = openMessageBus(FRAME_NAME, 'SportradarLiveMatchTrackerFramedWidget')
    // The settings are sent as an answer to this message, not straight after mounting, because the
    // frame's page has to be listening first.
    bus.on(SportradarTrackerEvent.mounted, () => {
      // The settings are stored as JSON text. An empty or missing text becomes "{}", which is a
      // valid record, so the tracker starts with no settings of its own instead of failing.
      const config = Json.parse(entry.value?.config || '{}')
      // A list, a number or another value that is not a record is refused here, and the frame gets
      // no start message.
      if (isRecord(config)) bus.emit(SportradarTrackerEvent.init, { id: matchId.value ?? '', config })
      else fail('has an invalid configuration')
    })
    // A load reported after a failure still counts: it clears the failed state.
    bus.on(SportradarTrackerEvent.loaded, load.markLoaded)
    bus.on(SportradarTrackerEvent.loadError, () => fail('load error'))
    bus.on(SportradarTrackerEvent.loadTimeout, () => fail('load timeout'))
    bus.on(
      SportradarTrackerEvent.resized,
      onHeight((height) => onSizeChanged({ height })),
    )
  }

  return {
    widgetLoaded: load.isLoaded,
    readyToLoading: useWasActive(isActive),
    showFailureMessage: computed(() => load.hasFailed.value || !additionalQueryStringParameters.value),
    iframeWidgetSrc: useFramedWidgetUrl(FRAME_NAME, useTheme().theme),
    iframeName: FRAME_NAME,
    additionalQueryStringParameters,
    onIframeMounted,
    releaseMessageBus,
  }
}

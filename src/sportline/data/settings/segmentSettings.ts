/*
 * Translates two blocks of the site configuration into refresh and fill settings for pages, keyed
 * by route name. Values that the pages have in common are worked out once, and each page then adds
 * its own. Missing configuration falls back to defaults, so the reader also works with no blocks
 * at all.
 */
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { isSportFilterKickoffPeriod, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import { SportlineRouteName } from '@/vocabulary/routes/routeNames'

/** How a page of live and coming events refreshes and fills itself. Intervals are in milliseconds. */
export interface SportSegmentSettings {
  isPageEnabled: boolean
  liveUpdateInterval: number
  /** For the sport or region that the customer has open. */
  liveActiveEntityUpdateInterval: number
  /**
   * Loading the open tab alone needs this switch and the next one together; with either off, each
   * pass takes the whole list.
   */
  isUpdateOnlyActiveEntityEnabled: boolean
  isUpdateOnlyActiveEntityOnChangeEnabled: boolean
  isComingEnabled: boolean
  comingUpdateInterval: number
  comingKickoffFilter: SportlineFilterKickoffPeriod
  /**
   * Left undefined, it sets no ceiling, and the compiled block shows however many live events
   * there are.
   */
  maximumLiveToShowCompiledComingBlock?: number
  maximumEntitiesInCompiledComingBlock?: number
  maximumComingEventsInEntityInCompiledBlock?: number
  maximumComingEventsInEntityTab?: number
  isUpcomingEventsEnabled: boolean
}

/** By route name, and under "default". */
export type SportSegmentsSettings = Readonly<Partial<Record<string, SportSegmentSettings>>>

export const defaultSportSegmentsSettings: SportSegmentSettings = {
  isPageEnabled: true,
  liveUpdateInterval: MINUTE_MS,
  liveActiveEntityUpdateInterval: MINUTE_MS,
  isUpdateOnlyActiveEntityEnabled: false,
  isUpdateOnlyActiveEntityOnChangeEnabled: false,
  isComingEnabled: false,
  comingUpdateInterval: MINUTE_MS,
  comingKickoffFilter: SportlineFilterKickoffPeriod.THREEHOURS,
  isUpcomingEventsEnabled: false,
}

/**
 * A 0 is replaced as well as a missing value, so the result for 0 is a minute. The live intervals
 * below use ?? and let a 0 through.
 */
export function readPrematchUpdateInterval(events?: SiteConfigBlock<'sportEvents'>): number {
  return events?.sportLinePrematchUpdateInterval || MINUTE_MS
}

export function readSegmentsSettings(
  line: SiteConfigBlock<'sportLine'> = {},
  events: SiteConfigBlock<'sportEvents'> = {},
): SportSegmentsSettings {
  // Typed as unknown because the configured value must pass isSportFilterKickoffPeriod before it
  // is used; anything else becomes THREEHOURS.
  const kickoffFilter: unknown = events.comingEventsKickoffFilter
  const shared = {
    liveUpdateInterval: events.sportLineLiveUpdateInterval ?? MINUTE_MS,
    liveActiveEntityUpdateInterval: events.activatedSportUpdateInterval ?? 10 * SECOND_MS,
    comingUpdateInterval: readPrematchUpdateInterval(events),
    maximumEntitiesInCompiledComingBlock: 5,
    maximumComingEventsInEntityInCompiledBlock: 3,
  }
  // The shared values are spread first, so a key that a page names afterwards would win over them.
  // The cybersport page names no maximum of live events and no limit for a tab, which leaves both
  // unlimited.
  return {
    default: defaultSportSegmentsSettings,
    [SportlineRouteName.SPORTLINE_LIVE_EVENTS]: {
      ...shared,
      isPageEnabled: true,
      isUpdateOnlyActiveEntityEnabled: line.onlyActivatedSportUpdateEnabled ?? false,
      isUpdateOnlyActiveEntityOnChangeEnabled: line.onlyActivatedSportUpdateOnChangeEnabled ?? false,
      isComingEnabled: events.comingEventsEnabled ?? false,
      comingKickoffFilter: isSportFilterKickoffPeriod(kickoffFilter)
        ? kickoffFilter
        : SportlineFilterKickoffPeriod.THREEHOURS,
      maximumLiveToShowCompiledComingBlock: 20,
      maximumComingEventsInEntityTab: events.comingEventsLimit ?? 5,
      isUpcomingEventsEnabled: line.displayPrematchEventsInLiveEnabled ?? false,
    },
    [SportlineRouteName.SPORTLINE_CYBERSPORT]: {
      ...shared,
      isPageEnabled: line.cybersportV2Enabled ?? false,
      isUpdateOnlyActiveEntityEnabled: true,
      isUpdateOnlyActiveEntityOnChangeEnabled: true,
      isComingEnabled: true,
      comingKickoffFilter: SportlineFilterKickoffPeriod.ALL,
      isUpcomingEventsEnabled: false,
    },
  }
}

/*
 * Builds the loaders of the event lists. Each is described by a small function that turns the
 * caller's options into a selection, and `createLoader` adds the common settings, hides closed
 * events and derives the parameters by which running loads are compared. Versions and stale tags
 * are then handled by `useSportlinePendingApi` and `tryRequestWithCTag`.
 */
import { BetlineOrder, BetlineType } from '@/sportline/data/wire/betline'
import type { GetEventsInput, KickoffWindow } from '@/sportline/data/wire/requestInputs'
import { getEventsRequestSettings, type LoaderContext } from './loaderContext'
import { type LoadEventsOptions, useSportlinePendingApi } from './useSportlinePendingApi'

type Scope = Pick<GetEventsInput, 'regionId' | 'sportFamily'>

/**
 * An undefined option counts as off: neither gives `Live`, `doAddUpcoming` alone gives
 * `UpcomingLive`, and both give `UpcomingExtraLive`.
 */
export function getBetlineType({
  isExtraLiveEnabled,
  doAddUpcoming,
}: {
  isExtraLiveEnabled?: boolean
  doAddUpcoming?: boolean
}): BetlineType {
  if (doAddUpcoming) return isExtraLiveEnabled ? BetlineType.UpcomingExtraLive : BetlineType.UpcomingLive
  return isExtraLiveEnabled ? BetlineType.ExtraLive : BetlineType.Live
}

/** The polled lists. Each answers with a list or with changes: hold either through `reuseEventsResponse`. */
export function createListLoaders({ settings, tryRequestWithCTag }: LoaderContext) {
  /** Two loads are shared when they select the same events in the same form and start from the same version. */
  function createLoader<Own>(select: (options: Own) => GetEventsInput) {
    // Each loader gets its own map of running loads. This is needed because `favorite` and
    // `favoriteLeagues` are not compared: in one map, both favourite lists of the same login would
    // count as equal.
    return useSportlinePendingApi<Own & LoadEventsOptions>({
      tryRequestWithCTag,
      // The settings are spread last, so a selection cannot replace the flags or `LMCE`.
      getEventsInput: (options) => ({ ...select(options), hideClosed: true, ...getEventsRequestSettings(settings) }),
      getPendingParams(options) {
        // `betline` and `to` move to the names under which they are compared, so windows that end
        // at 60 and at 120 stay apart.
        const { betline, to, ...selection } = select(options)
        return {
          ...selection,
          filter: { to },
          betlines: [betline],
          flags: settings.defaultRestApiFlags,
          vTag: options.vTag,
        }
      },
    }).loadEvents
  }

  const loadZeroMarginList = createLoader<{ limit?: number }>(({ limit }) => ({
    betline: BetlineType.All,
    limit,
    zeroMarginMarkets: true,
  }))

  return {
    loadLiveEvents: createLoader<Scope & { doAddUpcoming?: boolean }>(({ regionId, sportFamily, doAddUpcoming }) => ({
      betline: getBetlineType({ isExtraLiveEnabled: settings.isExtraLiveEnabled, doAddUpcoming }),
      regionId,
      sportFamily,
    })),

    /** Only the end of the window is sent: the prematch line has no past. */
    loadComingEvents: createLoader<Scope & { filters?: KickoffWindow | null }>(
      ({ filters, regionId, sportFamily }) => ({
        betline: BetlineType.Prematch,
        regionId,
        sportFamily,
        to: filters?.to,
      }),
    ),

    loadLeagueEvents: createLoader<{ leagueId: string | number }>(({ leagueId }) => ({
      betline: BetlineType.All,
      leagueId,
    })),

    loadRegionEvents: createLoader<{ regionId: string | number }>(({ regionId }) => ({
      betline: BetlineType.All,
      regionId,
    })),

    loadFavoriteEvents: createLoader<{ login: string }>(({ login }) => ({
      betline: BetlineType.All,
      favorite: true,
      login,
    })),

    loadFavoriteLeaguesEvents: createLoader<{ login: string }>(({ login }) => ({
      betline: BetlineType.All,
      favoriteLeagues: true,
      login,
      order: BetlineOrder.SportThenKickoff,
    })),

    /** Gives nothing while zero-margin markets are switched off. */
    async loadZeroMarginEvents(options: LoadEventsOptions & { limit?: number } = {}) {
      // The setting is read at each call, so switching it takes effect without new loaders.
      return settings.isZeroMarginEnabled ? loadZeroMarginList(options) : undefined
    },
  }
}

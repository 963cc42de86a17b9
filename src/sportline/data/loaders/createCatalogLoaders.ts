/*
 * Builds the loaders of the sports catalogue. A load that starts takes its flags from the settings
 * at that moment and goes through `tryRequestWithCTag`, so a stale change tag is renewed and the
 * request repeated. A call that equals a running load joins it instead. The tree loaders share one
 * map of running loads, while the loaders of single records have a map each.
 */
import { getLeague, getRegion, getSport, getSports } from '@/sportline/data/answers/checkedRequests'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { GetSportsResponse } from '@/sportline/data/wire/envelopes'
import type { KickoffWindow, LineInput, SilentInput } from '@/sportline/data/wire/requestInputs'
import type { LoaderContext } from './loaderContext'
import { useSportlineApiPending } from './useSportlineApiPending'

export interface SportsTreeOptions extends SilentInput {
  /** Only what has events in this window. */
  dateTime?: KickoffWindow | null
  betlines?: readonly BetlineType[]
}

const extraLiveBetlines = [BetlineType.Live, BetlineType.Prematch, BetlineType.Outright, BetlineType.Virtual]

/** The sports tree, and single sports, regions and leagues. */
export function createCatalogLoaders({ settings, tryRequestWithCTag }: LoaderContext) {
  const pendingTrees = useSportlineApiPending<GetSportsResponse>()

  function request<Answer>(send: (input: LineInput) => Promise<Answer>, silent?: boolean): Promise<Answer> {
    const input = { flags: settings.sportsRestApiFlags, LMCE: settings.isLiveOutrightsEnabled, silent }
    // The tag is added inside the callback, because a repeat after a refusal has to send the new
    // tag and not the first one.
    return tryRequestWithCTag((ctag) => send({ ...input, ctag }))
  }

  function createRecordLoader<IdName extends 'sportId' | 'regionId' | 'leagueId', Answer>(
    toSelection: (id: string | number) => Record<IdName, string | number>,
    send: (input: LineInput & Record<NoInfer<IdName>, string | number>) => Promise<Answer>,
  ) {
    // Made once per loader: a map created inside the returned function would never hold a running
    // load to join.
    const { shareApiPending } = useSportlineApiPending<Answer>()
    return ({ id, silent }: SilentInput & { id: string | number }) => {
      const selection = toSelection(id)
      // `silent` is not part of the compared parameters, so a caller that joins gets the silence
      // of the one that started the load.
      return shareApiPending(selection, () => request((input) => send({ ...input, ...selection }), silent))
    }
  }

  function loadSportsTree({ dateTime, betlines, silent }: SportsTreeOptions = {}) {
    const filter = { from: dateTime?.from, to: dateTime?.to }
    return pendingTrees.shareApiPending({ filter, betlines }, () =>
      request((input) => getSports({ ...input, ...filter, betlines }), silent),
    )
  }

  return {
    loadSportsTree,
    loadFullSportsTree: ({ silent }: SilentInput = {}) => loadSportsTree({ silent }),
    // With extra live switched off `betlines` is undefined, so this can join a plain
    // `loadSportsTree` for the same window.
    loadLiveFiltersSportsTree: ({ dateTime, silent }: Omit<SportsTreeOptions, 'betlines'> = {}) =>
      loadSportsTree({ dateTime, silent, betlines: settings.isExtraLiveEnabled ? extraLiveBetlines : undefined }),
    /** Takes the sport's id or its family. */
    loadSport: createRecordLoader((sportId) => ({ sportId }), getSport),
    loadRegion: createRecordLoader((regionId) => ({ regionId }), getRegion),
    loadLeague: createRecordLoader((leagueId) => ({ leagueId }), getLeague),
  }
}

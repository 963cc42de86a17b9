/*
 * Holds the statistics of the event on the page and decides when to ask for them again. Setting
 * the page identifier gives the expected id, and a change of that id clears what was held.
 * `initialRequests` then loads three records through `loadRecord`, which drops answers for an
 * event that is no longer expected. The finished match and the league's table are refreshed by
 * timers, whose conditions depend on the loaded match; the teams' meetings are not.
 */
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type { GetLeagueStandingsResult, LeagueStandingFields } from '@/api/types/bet-line/leagueStatistics'
import type {
  GetBetlineMatchEventStatisticsResult,
  GetBetlineMatchStatisticsResult,
} from '@/api/types/bet-line/matchStatistics'
import { DAY_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { safeParseInt } from '@/kernel/values/numbers'
import { SportSegmentId } from '@/sportline/data/model/catalog'
import {
  getBetlineLeagueStandings,
  getBMEventStatistics,
  getBMStatistics,
} from '@/sportline/data/queries/statisticsRequests'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { isStatisticNotFoundError } from '@/sportline/data/wire/SportlineRestErrorCode'
import { BetlineSportEventStatus } from '@/sportline/data/wire/wireEnums'
import type { EventPageIdentifier } from '@/sportline/event-details/store/EventPageIdentifier'
import {
  convertBetlineToSportlinePostMatchStatistics,
  getConfrontationBlocks,
} from '@/sportline/presentation/statistics/parsing/postMatchStatistics'
import { useRefreshedStatistic } from './useRefreshedStatistic'

/** False stands for an event that is gone. */
type LoadedMatchIdentifier = Pick<CoreSportEventResponse, 'id' | 'status' | 'betline'> | false | null
/** False says that the server has none. */
type BetlinePostMatchStatistics = GetBetlineMatchStatisticsResult | false | null

const URGENT_INTERVAL_MS = 20 * SECOND_MS

/**
 * A record with a family or an id but no meetings and no past matches still counts as empty.
 */
function isBetlineSportEventMatchStatisticsEmpty(record: GetBetlineMatchEventStatisticsResult): boolean {
  const { joinMatches, homeMatches, awayMatches, scores24Head2Head } = record
  return !scores24Head2Head && [joinMatches, homeMatches, awayMatches].every((matches) => !matches?.length)
}

/** The statistics of the event page: the teams' meetings, the course of a finished match and the league's table. */
export const useSportlineEventStatisticStore = defineStore('sportline-event-statistic', () => {
  const settings = useSportlineSettingsStore()
  const pageIdentifier = shallowRef<EventPageIdentifier>()
  const currentLoadedMatchIdentifier = shallowRef<LoadedMatchIdentifier>(null)
  // The records are shallow refs: readers notice a replaced record, not a change made inside one.
  const betlineMatchStatistics = shallowRef<GetBetlineMatchEventStatisticsResult | null>(null)
  const betlinePostMatchStatistics = shallowRef<BetlinePostMatchStatistics>(null)
  const betlineLeagueStandings = shallowRef<readonly LeagueStandingFields[] | null>(null)
  const isBackgroundRequestPriorityIncreased = ref(false)
  const isBackgroundUpdateEnabled = ref(false)
  /** The event for which the first request of the teams' meetings has ended, well or badly. */
  const askedStatisticId = ref<number | null>(null)
  // Not reactive, so it has to be set before a load begins; `loadRecord` reads it at that moment.
  let isCyberSport = false

  const isSportEventStatisticEnabled = computed(() => settings.isSportEventStatisticEnabled)
  // `||` rather than `??`, so an empty statistic id also gives way to the event's own id.
  const expectedStatisticId = computed(() =>
    safeParseInt(pageIdentifier.value?.statisticId || pageIdentifier.value?.sportEventId),
  )
  // Both timers share this period, so urgency for the finished match speeds up the league's table
  // as well.
  const period = computed(() => (isBackgroundRequestPriorityIncreased.value ? URGENT_INTERVAL_MS : MINUTE_MS))
  // Folds false and null into undefined. Where a gone event matters, the raw ref is read instead.
  const loadedMatch = computed(() => currentLoadedMatchIdentifier.value || undefined)

  const postMatchStatistics = computed(() =>
    convertBetlineToSportlinePostMatchStatistics(betlinePostMatchStatistics.value),
  )
  const postMatchRecord = computed(() => postMatchStatistics.value || undefined)

  // The server's id is text and the expected one a number, hence the conversion. Without an
  // expected id no record matches.
  const isExpected = (record?: { id?: string | null } | null) =>
    expectedStatisticId.value !== null && record?.id === String(expectedStatisticId.value)
  const hasPostMatchStatistics = computed(() => isExpected(postMatchRecord.value))
  // Loaded means that there is nothing left to wait for: statistics are switched off, the server
  // has none, or the record is for this event.
  const isPostMatchStatisticLoaded = computed(
    () => !isSportEventStatisticEnabled.value || postMatchStatistics.value === false || hasPostMatchStatistics.value,
  )

  /** `hold` gets null when the server has no such record, and nothing at all once the page is about another event. */
  async function loadRecord<Answer>(
    request: (input: EventIdInput) => Promise<Answer>,
    hold: (record: Answer | null) => void,
  ): Promise<void> {
    // Remembered before the request, because the page may turn to another event while it runs.
    const eventId = expectedStatisticId.value
    // Leaves without calling `hold`, so whatever was held stays.
    if (!isSportEventStatisticEnabled.value || isCyberSport || eventId === null) return
    const record = await request({ eventId }).catch((error: unknown) => {
      // A failure for an event that has been left is swallowed, and its null is then stopped by
      // the check below. Other failures reach the caller.
      if (isStatisticNotFoundError(error) || eventId !== expectedStatisticId.value) return null
      throw error
    })
    if (eventId === expectedStatisticId.value) hold(record)
  }

  function setBetlinePostMatchStatistics(record: BetlinePostMatchStatistics): void {
    betlinePostMatchStatistics.value = record
  }

  // An answer without standings becomes null, which also stops the timer of the league's table.
  function setBetlineLeagueStandings(answer: GetLeagueStandingsResult | null): void {
    betlineLeagueStandings.value = answer?.standings ? [...answer.standings] : null
  }

  function setIsBackgroundRequestPriorityIncreased(isIncreased: boolean): void {
    isBackgroundRequestPriorityIncreased.value = isIncreased
  }

  // An empty record is held as null, so readers have one case to check rather than two.
  function holdHeadToHead(record: GetBetlineMatchEventStatisticsResult | null): void {
    betlineMatchStatistics.value = record && !isBetlineSportEventMatchStatisticsEmpty(record) ? record : null
  }

  // No record turns into false, which tells "the server has none" from "not asked yet". The
  // urgency is lowered just when a record arrives, so until then the search goes on every 20
  // seconds.
  function holdPostMatch(record: GetBetlineMatchStatisticsResult | null): void {
    setBetlinePostMatchStatistics(record ?? false)
    if (record) setIsBackgroundRequestPriorityIncreased(false)
  }

  async function loadHeadToHead(): Promise<void> {
    const eventId = expectedStatisticId.value
    await loadRecord((input) => getBMEventStatistics(input, { silent: true }), holdHeadToHead).catch(noop)
    // Set after a failure too, or `isMatchStatisticAwaited` would stay true for good. An answer
    // that comes after a change of event must not mark the new one as asked.
    if (eventId === expectedStatisticId.value) askedStatisticId.value = eventId
  }

  const mayPoll = () => isSportEventStatisticEnabled.value && isBackgroundUpdateEnabled.value

  // Polled once the match is closed or gone. Without a record the date counts as 0, far more than
  // a day ago, so the timer then loads only while the urgency is raised.
  const postMatch = useRefreshedStatistic({
    name: 'postMatchStatistics',
    period,
    load: (options) => loadRecord((input) => getBMStatistics(input, options), holdPostMatch),
    isPolled: () =>
      mayPoll() &&
      (currentLoadedMatchIdentifier.value === false || loadedMatch.value?.status === BetlineSportEventStatus.CLOSED),
    // The provider goes on correcting a match for a while after its end.
    isWorthRefreshing: () =>
      isBackgroundRequestPriorityIncreased.value ||
      ServerDate.now() - (postMatchRecord.value?.matchDate ?? 0) <= DAY_MS,
  })

  const standings = useRefreshedStatistic({
    name: 'standingsStatistic',
    period,
    load: (options) => loadRecord((input) => getBetlineLeagueStandings(input, options), setBetlineLeagueStandings),
    // The timer renews a table that is already there; the first one comes from `initialRequests`
    // or `syncBackgroundRequests`.
    isPolled: () => mayPoll() && loadedMatch.value?.betline === BetlineType.Live && !!betlineLeagueStandings.value,
  })

  async function initialRequests({ currentSportSegmentId }: { currentSportSegmentId: SportSegmentId | null }) {
    // Has to precede the loads: for cyber sport each of them ends before it sends a request.
    isCyberSport = currentSportSegmentId === SportSegmentId.CyberSport
    isBackgroundUpdateEnabled.value = true
    await Promise.all([postMatch.loadNow(), loadHeadToHead(), standings.loadNow()])
  }

  async function syncBackgroundRequests(): Promise<void> {
    await Promise.all([postMatch.loadIfDue(), standings.loadIfDue()])
  }

  function startLoadingPostMatchStatistics(): Promise<void> {
    // Raised before the load, since the arriving record lowers it; the other way round, it could
    // stay raised after the record is there.
    setIsBackgroundRequestPriorityIncreased(true)
    return postMatch.loadNow()
  }

  function setCurrentLoadedMatchIdentifier(match: LoadedMatchIdentifier): void {
    // `match &&` passes false and null through unchanged. Each call with a match stores a new
    // object, so the watcher below runs even when no field differs.
    currentLoadedMatchIdentifier.value = match && { id: match.id, status: match.status, betline: match.betline }
  }

  function clearStatistic(): void {
    currentLoadedMatchIdentifier.value = null
    betlineMatchStatistics.value = null
    askedStatisticId.value = null
    setBetlinePostMatchStatistics(null)
    setBetlineLeagueStandings(null)
    setIsBackgroundRequestPriorityIncreased(false)
  }

  // Runs at once, within the change of the id. A later flush could wipe records that were set for
  // the new event in the meantime.
  watch(expectedStatisticId, clearStatistic, { flush: 'sync' })

  watch(loadedMatch, (match, before) => {
    // A first match or a change of event is ignored here; just the same event moving to another
    // line or status, such as to closed, asks for what is due.
    if (!match || match.id !== before?.id) return
    if (match.betline !== before.betline || match.status !== before.status) void syncBackgroundRequests()
  })

  return {
    pageIdentifier,
    expectedStatisticId,
    currentLoadedMatchIdentifier,
    betlineMatchStatistics,
    betlinePostMatchStatistics,
    postMatchStatistics,
    confrontationBlocks: computed(() => getConfrontationBlocks(postMatchRecord.value)),
    betlineLeagueStandings,
    sportlineEventStatisticUpdateInterval: period,
    statisticSportFamily: computed(
      () => (postMatchRecord.value?.family || betlineMatchStatistics.value?.family)?.toLowerCase() ?? null,
    ),
    isSportEventStatisticEnabled,
    hasMatchStatistic: computed(() => isExpected(betlineMatchStatistics.value)),
    isMatchStatisticAwaited: computed(
      () => isSportEventStatisticEnabled.value && askedStatisticId.value !== expectedStatisticId.value,
    ),
    hasPostMatchStatistics,
    isPostMatchStatisticLoaded,
    /** Without an identifier, the page has been left. */
    setPageIdentifier: (identifier?: EventPageIdentifier) => void (pageIdentifier.value = identifier),
    setCurrentLoadedMatchIdentifier,
    setBetlinePostMatchStatistics,
    setBetlineLeagueStandings,
    setIsBackgroundRequestPriorityIncreased,
    // Switching this off stops both timers, but loads that are called directly still run.
    setBackgroundUpdateEnabled: (isEnabled: boolean) => void (isBackgroundUpdateEnabled.value = isEnabled),
    initialRequests,
    syncBackgroundRequests,
    startLoadingPostMatchStatistics,
    clearStatistic,
  }
})

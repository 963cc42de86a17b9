/*
 * Reads the event's statistics from the store, puts empty lists in place of absent ones and
 * decides which sections have enough to show. The lists feed the `canDisplay` flags, so a flag and
 * the content behind it change together when the store gets a new record.
 */
import { computed } from 'vue'
import { useMatchStatisticsTeams } from '@/sportline/event-details/statistics/matchTeams'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import { calculateTeamPlayStatistic } from '@/sportline/presentation/statistics/parsing/teamPlayStatistic'

/** What is known of the two teams before they play, and which sections that is enough for. */
export function useSportEventStatistic() {
  const store = useSportlineEventStatisticStore()
  const { teams } = useMatchStatisticsTeams(() => store.betlineMatchStatistics)

  const h2hMatchStatistic = computed(() => calculateTeamPlayStatistic(store.betlineMatchStatistics?.scores24Head2Head))
  const joinMatches = computed(() => store.betlineMatchStatistics?.joinMatches ?? [])
  const hostMatches = computed(() => store.betlineMatchStatistics?.homeMatches ?? [])
  const guestMatches = computed(() => store.betlineMatchStatistics?.awayMatches ?? [])
  const leagueStandings = computed(() => store.betlineLeagueStandings ?? [])

  // No section shows before the teams are known, however much content there is. `hasContent` is a
  // function so that its refs are read inside the computed, which then follows them.
  const withTeams = (hasContent: () => boolean) => computed(() => !!teams.value && hasContent())

  return {
    teams,
    h2hMatchStatistic,
    joinMatches,
    hostMatches,
    guestMatches,
    leagueStandings,
    statisticSportFamily: computed(() => store.statisticSportFamily),
    canDisplayH2hStatistic: withTeams(() => joinMatches.value.length > 0 || !!h2hMatchStatistic.value),
    canDisplayLastGamesResultsStatistic: withTeams(() => hostMatches.value.length + guestMatches.value.length > 0),
    canDisplayTournamentTableStatistic: withTeams(() => leagueStandings.value.length > 0),
  }
}

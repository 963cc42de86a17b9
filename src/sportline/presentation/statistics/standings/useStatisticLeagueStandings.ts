/*
 * Drives the standings table: groups its rows, cuts them while the table is closed and scrolls
 * back to it on closing. The rows pass from the props through fullTournament to tournament, which
 * also depends on the expanded flag and the highlighted teams. The caller toggles isExpanded and
 * has to bind container to an element, without which closing does not scroll.
 */
import { computed, shallowRef, watch } from 'vue'
import type { LeagueStandingFields } from '@/api/types/bet-line/leagueStatistics'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getTopInContent } from '@/kernel/dom/contentScroll'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useExpandedFlag } from '@/sportline/presentation/statistics/widgets/useExpandedFlag'
import { filterGroupsInTournamentByFirstAndLastPosition, filterGroupsInTournamentByTeams } from './cutStandings'
import { getPromotionsFromTournament, groupLeagueStandings } from './groupLeagueStandings'

export interface LeagueStandingsProps {
  /** The rows of all tables, in the server's order. */
  leagueStandings?: readonly LeagueStandingFields[]
  /** The two teams of an event, which are highlighted. */
  teams?: readonly { id?: string | null }[] | null
  /** The full table, without a button. */
  alwaysExpanded?: boolean
}

const SCROLL_MARGIN = 60

export function useStatisticLeagueStandings(props: Readonly<LeagueStandingsProps>) {
  const bus = useEventsBus()
  const container = shallowRef<HTMLElement>()
  const isExpanded = useExpandedFlag()
  const isDisplayFullTable = computed(() => !!props.alwaysExpanded || isExpanded.value)

  // A list of fewer than two teams highlights none. Empty ids are dropped after that check, so the
  // set may hold one id; its row is highlighted, but the cut then falls back to the first and last
  // places.
  const teamsIds = computed(() => {
    const teams = props.teams && props.teams.length >= 2 ? props.teams.slice(0, 2) : []
    return new Set(teams.flatMap(({ id }) => id || []))
  })

  const fullTournament = computed(() => groupLeagueStandings(props.leagueStandings ?? []))
  const tournament = computed(() => {
    const full = fullTournament.value
    if (!full || isDisplayFullTable.value) return full
    return teamsIds.value.size < 2
      ? filterGroupsInTournamentByFirstAndLastPosition(full)
      : filterGroupsInTournamentByTeams(full, teamsIds.value)
  })
  // Taken from the full tournament, so zones of rows hidden by the cut are included.
  const promotions = computed(() => [...getPromotionsFromTournament(fullTournament.value).values()])

  /** Closing a long table would leave the customer somewhere below it. */
  function bringClosedTableIntoView(isOpen: boolean): void {
    if (isOpen || !container.value?.isConnected) return
    const scrollTop = getTopInContent(container.value) - SCROLL_MARGIN
    bus.emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop, smooth: true })
  }

  // While prerendering, alwaysExpanded works through isDisplayFullTable alone, as no watcher is
  // set up.
  if (!isPrerendering()) {
    // Runs at once and before the next watcher exists, so setting the flag here at the start
    // causes no scroll.
    watch(
      () => !!props.alwaysExpanded,
      (isAlways) => (isExpanded.value = isAlways),
      { immediate: true },
    )
    // The post flush waits for the DOM update, so the position is measured with the shortened
    // table.
    watch(isExpanded, bringClosedTableIntoView, { flush: 'post' })
  }

  return { container, isExpanded, isDisplayFullTable, promotions, teamsIds, tournament }
}

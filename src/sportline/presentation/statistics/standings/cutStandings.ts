import type { TeamStandingData, TournamentData, TournamentGroupData } from './groupLeagueStandings'

type TeamIds = ReadonlySet<string>

const EDGE_PLACES = 3
/** A table of up to this many rows is never cut. */
const SMALL_GROUP_SIZE = EDGE_PLACES * 2

export const isRowOfTeams = ({ team }: TeamStandingData, ids: TeamIds) => !!team?.id && ids.has(team.id)

function mapGroups(
  { seasons }: TournamentData,
  cut: (group: TournamentGroupData) => TournamentGroupData[],
): TournamentData {
  return { seasons: seasons.map((season) => ({ ...season, groups: season.groups.flatMap(cut) })) }
}

/** Keeps a window of three rows around each of the teams. */
export function filterStandingsTeamsInLargeGroup(group: TournamentGroupData, ids: TeamIds): TournamentGroupData {
  const last = group.teams.length - 1
  const kept = new Set(
    group.teams.flatMap((row, index) =>
      isRowOfTeams(row, ids) ? [index === 0 ? 2 : index - 1, index, index === last ? index - 2 : index + 1] : [],
    ),
  )
  return { ...group, teams: group.teams.filter((_, index) => kept.has(index)) }
}

export function filterGroupsInTournamentByFirstAndLastPosition(tournament: TournamentData): TournamentData {
  const isAtEdge = (_: unknown, index: number, rows: unknown[]) =>
    index < EDGE_PLACES || index >= rows.length - EDGE_PLACES
  return mapGroups(tournament, (group) => [{ ...group, teams: group.teams.filter(isAtEdge) }])
}

/** Keeps the tables that the teams play in. When they are in none, the first and last places stand for each table. */
export function filterGroupsInTournamentByTeams(tournament: TournamentData, ids: TeamIds): TournamentData {
  const cut = mapGroups(tournament, (group) => {
    if (!group.teams.some((row) => isRowOfTeams(row, ids))) return []
    return [group.teams.length > SMALL_GROUP_SIZE ? filterStandingsTeamsInLargeGroup(group, ids) : group]
  })
  const hasTeams = cut.seasons.some(({ groups }) => groups.length > 0)
  return hasTeams ? cut : filterGroupsInTournamentByFirstAndLastPosition(tournament)
}

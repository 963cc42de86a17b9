/*
 * Groups a flat list of standing rows into seasons, their tables and the team rows of each table,
 * and collects the promotion zones found in the result. The list is walked once: every row yields
 * a fresh season and table, and findOrAdd either adds them or returns the ones already there. Rows
 * of one season or table therefore need not be adjacent in the input.
 */
import type { LeagueStandingFields, LeagueStatisticsTeamFields } from '@/api/types/bet-line/leagueStatistics'
import { safeParseInt } from '@/kernel/values/numbers'
import { splitScoreValue } from '@/sportline/presentation/statistics/matchTexts'

/** The promotion or relegation zone of a place. */
export interface StandingPromotion {
  id: string | null
  name: string | null
}

export interface TeamStandingData {
  position: number
  team: LeagueStatisticsTeamFields | null
  totals: Record<'matches' | 'win' | 'draw' | 'loss' | 'points', number> & { goals: [scored: number, conceded: number] }
  promotion: StandingPromotion
}

export interface TournamentGroupData {
  id: string
  name: string
  teams: TeamStandingData[]
}

export interface SeasonData {
  key: string
  name: string
  groups: TournamentGroupData[]
}

export interface TournamentData {
  seasons: SeasonData[]
}

/** Nothing when one of the figures is not a number. */
export function getTeamStandingDataFromStanding(standing: LeagueStandingFields): TeamStandingData | null {
  // A missing or empty text counts as 0, but one that cannot be parsed becomes NaN, which makes
  // the check below refuse the row: "" gives 0 and "many" gives NaN.
  const read = (text?: string | null) => safeParseInt(text || '0') ?? Number.NaN
  const [scored, conceded] = splitScoreValue(standing.goalsTotal)
  const position = read(standing.sortPositionTotal)
  const totals: TeamStandingData['totals'] = {
    matches: read(standing.matchesTotal),
    win: read(standing.winTotal),
    draw: read(standing.drawTotal),
    loss: read(standing.lossTotal),
    points: read(standing.pointsTotal),
    goals: [read(scored), read(conceded)],
  }
  // The call of flat opens the pair of goals, so that both numbers are tested along with the rest.
  if ([position, ...Object.values(totals).flat()].some(Number.isNaN)) return null
  // An empty id becomes null, which keeps the row out of the promotions map.
  const promotion = { id: standing.promotionId || null, name: standing.promotionName || null }
  return { position, team: standing.team ?? null, totals, promotion }
}

/**
 * The key joins name and year, so one name in two years makes two seasons. The shown name falls
 * back to the year.
 */
function getSeasonDataFromStanding({ seasonName, seasonYear }: LeagueStandingFields): SeasonData {
  return { key: `${seasonName ?? ''}/${seasonYear ?? ''}`, name: seasonName || seasonYear || '', groups: [] }
}

/**
 * Rows without a table id share the table "0" of their season.
 */
function getTournamentGroupDataFromStanding(standing: LeagueStandingFields): TournamentGroupData {
  return { id: standing.leagueTableId || '0', name: standing.leagueTableName ?? '', teams: [] }
}

/** The item of the list that has the same key; `fresh` joins the list when there is none. */
function findOrAdd<Item>(list: Item[], fresh: Item, key: keyof Item): Item {
  // The first item with a key wins: a later row with the same table id but another name does not
  // rename the table.
  const known = list.find((item) => item[key] === fresh[key])
  if (!known) list.push(fresh)
  return known ?? fresh
}

/** Seasons, tables and rows all keep the server's order. */
export function groupLeagueStandings(standings: readonly LeagueStandingFields[]): TournamentData | null {
  if (standings.length === 0) return null
  const seasons: SeasonData[] = []
  for (const standing of standings) {
    const season = findOrAdd(seasons, getSeasonDataFromStanding(standing), 'key')
    const group = findOrAdd(season.groups, getTournamentGroupDataFromStanding(standing), 'id')
    // The season and the table are already in the tree at this point, so a table whose rows are
    // all refused remains, without teams.
    const row = getTeamStandingDataFromStanding(standing)
    if (row) group.teams.push(row)
  }
  return { seasons }
}

/** The zones by id, from the top of the table down. */
export function getPromotionsFromTournament(tournament: TournamentData | null): Map<string, StandingPromotion> {
  const rows = tournament?.seasons.flatMap(({ groups }) => groups.flatMap(({ teams }) => teams)) ?? []
  // A Map keeps a repeated key at its first place but with its last value, so a zone stands where
  // it first occurs and takes its name from the last row that has it.
  return new Map(rows.flatMap(({ promotion }) => (promotion.id ? [[promotion.id, promotion] as const] : [])))
}

/*
 * Lists the columns of the standings table in display order, with the translation keys of their
 * heads and hints, and formats the figure of a cell. A column's type is also a key of a row's
 * totals, so it can be handed to formatTotal as it is.
 */
import type { TeamStandingData } from './groupLeagueStandings'

/**
 * The const assertion keeps each type a literal; widened to string, it would not fit the parameter
 * of formatTotal.
 */
export const STANDINGS_COLUMNS = [
  {
    type: 'matches',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_TOTAL_GAMES_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_TOTAL_GAMES',
  },
  {
    type: 'win',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_WIN_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_WIN',
  },
  {
    type: 'draw',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_DRAW_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_DRAW',
  },
  {
    type: 'loss',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_LOSE_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_LOSE',
  },
  {
    type: 'goals',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_BALLS_DIFF_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_BALLS_DIFF',
  },
  {
    type: 'points',
    headKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_TOTAL_POINTS_SHORT',
    hintKey: 'TOVU_MATCH_STATISTIC_RESULT_INDICATOR_TOTAL_POINTS',
  },
] as const

export function formatTotal({ totals }: TeamStandingData, type: keyof TeamStandingData['totals']): string {
  // Goals are a pair with the scored ones first: [31, 12] reads "31-12".
  return type === 'goals' ? totals.goals.join('-') : String(totals[type])
}

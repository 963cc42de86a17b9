/*
 * Puts words to the columns of a score, for the eye and for screen readers, and decides on the
 * highlight and the logos. Printed headings come from getScoreColumnLabel. Spoken text goes
 * through getSpokenLabel, which words sets and periods itself and leaves the other columns to the
 * printed labels. The functions keep no state, and the translator is passed in by the caller.
 */
import { isSportFamiliesIncludes } from '@/sportline/data/model/catalogIdentity'
import type { Competitor } from '@/sportline/data/model/sportEvent'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { type ScoreRepresentationColumn, ScoreType } from '@/sportline/presentation/live-status/scoreColumns'

type Column = Pick<ScoreRepresentationColumn, 'type' | 'ordinal'>
type Family = string | null | undefined

/** From so many columns on, the names need the room of the logos. */
const CROWDED_COLUMN_COUNT = 8

function getPeriodLabel({ ordinal }: Column, family: Family, translate: (key: string) => string): string {
  if (family === SportFamily.Soccer) {
    if (ordinal === 1) return translate('TOVU_MATCH_STATE_FIRST_TIME')
    if (ordinal === 2) return translate('TOVU_MATCH_STATE_SECOND_TIME')
  }
  // Overtime follows the regular parts: two in soccer, three in ice hockey. A fourth soccer column
  // is thus headed by a plain 4.
  const isOvertime =
    (family === SportFamily.Soccer && ordinal === 3) || (family === SportFamily.IceHockey && ordinal === 4)
  return isOvertime ? translate('TOVU_MATCH_STATE_OVERTIME') : String(ordinal)
}

export function getScoreColumnLabel(column: Column, family: Family, translate: (key: string) => string): string | null {
  const { Volleyball, TableTennis, Tennis, IceHockey } = SportFamily
  switch (column.type) {
    case ScoreType.Game:
      return translate('TOVU_MATCH_STATE_GAME')
    case ScoreType.Time:
      return getPeriodLabel(column, family, translate)
    case ScoreType.Penalty:
      return translate(family === IceHockey ? 'TOVU_MATCH_STATE_BULLET' : 'TOVU_MATCH_STATE_PENALTY')
    case ScoreType.Total:
      // Null means a total without a heading. Sports scored in sets get the word, which keeps the
      // total apart from the points in the sets.
      return isSportFamiliesIncludes([Volleyball, TableTennis, Tennis], family)
        ? translate('TOVU_MATCH_STATE_SCORE')
        : null
    // Sets come here and are headed by their number.
    default:
      return String(column.ordinal)
  }
}

/**
 * Sets and periods need a noun when heard, so the number follows a word: the first half of soccer
 * is read as period 1, not by its printed heading.
 */
function getSpokenLabel(column: Column, family: Family, translate: (key: string) => string): string | null {
  if (column.type !== ScoreType.Set && column.type !== ScoreType.Time) {
    return getScoreColumnLabel(column, family, translate)
  }
  // Basketball's columns can be typed as sets, yet they are spoken of as periods.
  const isPeriod =
    column.type === ScoreType.Time ||
    isSportFamiliesIncludes([SportFamily.Basketball, SportFamily.Basketball3x3], family)
  return `${translate(isPeriod ? 'TOVU_MATCH_STATE_PERIOD' : 'TOVU_MATCH_STATE_SET')} ${column.ordinal}`
}

/** "Sets 1 : 0, Set 1 6 : 4": columns of figures make no sense when they are read out. */
export function getSpokenScore(
  columns: readonly ScoreRepresentationColumn[],
  family: Family,
  translate: (key: string) => string,
): string {
  return columns
    .map((column) => {
      const score = column.scores.map(({ value }) => value).join(' : ')
      // Drops the label where it is null, so a basketball total of 1 and 0 reads "1 : 0" without a
      // leading space.
      return [getSpokenLabel(column, family, translate), score].filter(Boolean).join(' ')
    })
    .join(', ')
}

/** The set under way, in the sports that have no column for the game. */
export function isHighlightColumn(column: Column, family: Family, totalColumns: number): boolean {
  // Compares the ordinal with the number of columns: when totalColumns is 3, set 3 is marked and
  // sets 1 and 2 are not.
  return (
    column.type === ScoreType.Set &&
    column.ordinal === totalColumns &&
    isSportFamiliesIncludes([SportFamily.Volleyball, SportFamily.TableTennis], family)
  )
}

export function canShowLogos(competitors: readonly Competitor[], columnCount: number): boolean {
  // Seven columns still leave room, eight do not. One logo among the first two competitors is
  // enough, and an empty list gives false.
  return columnCount < CROWDED_COLUMN_COUNT && competitors.slice(0, 2).some(({ logo }) => logo)
}

/*
 * Turns the selections of a combination bet into rows for display. `groupComboItems` is where it
 * starts: selections that belong to one bet builder are folded into a single row, which lists them
 * in `items` and takes its state from one of them, while any other selection becomes a row by
 * itself.
 */
import { OutcomeState } from '@/api/enums/bets'
import type { HistoryBetItem } from '@/api/types/finance/history'
import { groupBetBuilderItems, isBetBuilderGroupObject } from '@/slip/core/bet-builder/groupBetBuilderItems'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface BetBuilderItem {
  status: 'won' | 'lost' | 'returned' | 'open'
  /**
   * Absent while the selection is open.
   */
  iconName?: IconName
  market: string
  outcome?: string | null
}

/** One row of a combination: a selection, or the selections of a bet builder. */
export type CombiBetProps = Omit<HistoryBetItem, 'betBuilder' | 'eventId' | 'event'> & { items?: BetBuilderItem[] }

/**
 * Half a win counts as won, and half a loss as lost.
 */
const isWon = ({ outcomeState: state }: CombiBetProps) => state === OutcomeState.WIN || state === OutcomeState.WIN_HALF
const isLost = ({ outcomeState: state }: CombiBetProps) =>
  state === OutcomeState.LOSE || state === OutcomeState.LOSE_HALF
const isReturned = ({ outcomeState }: CombiBetProps) => outcomeState === OutcomeState.RETURN
const isInPlay = ({ outcomeState }: CombiBetProps) => outcomeState === OutcomeState.IN_PLAY

export function mapBetItemToCombiBetProps(betItem: HistoryBetItem): CombiBetProps {
  // Taking three fields out by name leaves the others in `row`; the bet item itself is not
  // changed.
  const { betBuilder: _betBuilder, eventId: _eventId, event: _event, ...row } = betItem
  return row
}

/**
 * Whatever is neither won, lost nor returned is `open`, be it in play or before the game.
 */
export function combiBetPropsToBetBuilderItem(row: CombiBetProps): BetBuilderItem {
  const texts = { market: row.market ?? '', outcome: row.outcome }
  if (isWon(row)) return { ...texts, status: 'won', iconName: CommonIconName.CHECK }
  if (isLost(row)) return { ...texts, status: 'lost', iconName: CommonIconName.CROSS }
  return isReturned(row)
    ? { ...texts, status: 'returned', iconName: CommonIconName.MINUS }
    : { ...texts, status: 'open' }
}

/** The row whose state stands for a whole bet builder. One loss decides; a returned selection does not count. */
export function getBetBuilderCommonStateRepresentativeItem(rows: readonly CombiBetProps[]): CombiBetProps {
  const [first] = rows
  // An empty group has no selection whose state it could take.
  if (!first) throw new Error('unexpected betBuilder items')
  const counted = rows.filter((row) => !isReturned(row))
  // If all were returned, `counted` is empty and `every` holds for it, so `first`, itself
  // returned, gives the state.
  if (counted.every(isInPlay) || counted.every(isWon)) return counted[0] ?? first
  // A win beside a selection still before its game takes the state of the latter, so the builder
  // does not pass for won too early.
  return rows.find(isLost) ?? rows.find(({ outcomeState }) => outcomeState === OutcomeState.PRE_GAME) ?? first
}

/**
 * `price` is the first that is not 1: prices of 1, 2.5 and 1 give 2.5, and if all are 1 it stays
 * 1.
 */
export function buildBbGroup(rows: readonly CombiBetProps[]): CombiBetProps {
  // This throws on an empty list, so `rows[0]` exists below.
  const { outcomeState, outcomeStateColor, outcomeStateText } = getBetBuilderCommonStateRepresentativeItem(rows)
  return {
    // The odds that are shown, `priceStr`, stay those of the first selection.
    ...rows[0],
    banker: undefined,
    outcomeState,
    outcomeStateColor,
    outcomeStateText,
    price: (rows.find(({ price }) => price !== 1) ?? rows[0])?.price,
    items: rows.map(combiBetPropsToBetBuilderItem),
  }
}

export function groupComboItems(betItems: readonly HistoryBetItem[]): CombiBetProps[] {
  return groupBetBuilderItems(betItems).map((entry) =>
    isBetBuilderGroupObject(entry)
      ? buildBbGroup(entry.items.map(mapBetItemToCombiBetProps))
      : mapBetItemToCombiBetProps(entry),
  )
}

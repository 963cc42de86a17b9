/*
 * Turns a sport's regions and leagues into the flat rows that a virtual list draws, with a guessed
 * height for each. Every league with shown events forms a card: an optional headline, regular
 * events, an optional outrights headline, then the outrights. Rows are appended one at a time, and
 * closing the card afterwards marks its last row, since it is not known earlier which row that
 * will be.
 */
import type { SportElement, SportEventElement } from '@/sportline/data/model/elements'
import {
  getLeagueExpandKey,
  getShownEvents,
  type LeaguePlace,
  type LeaguesDisplayProps,
} from '@/sportline/pages/blocks/blockProps'
import { EVENT_ROW_HEIGHT } from '@/sportline/presentation/event-row/useKSportlineEventCard'
import { LEAGUE_HEADLINE_HEIGHT } from '@/sportline/presentation/headlines/useLeagueHeadline'
import type { VirtualRow } from '@/ui-kit/virtual/rowHeights'

type RowContent =
  | { type: 'league'; place: LeaguePlace; expandKey: string | null; isExpanded: boolean }
  | { type: 'outrights' }
  | { type: 'event'; element: SportEventElement }

/** A slice of a league's card. The first rounds its top; the last rounds its bottom and holds the gap below it. */
export type ListRow = VirtualRow & RowContent & { isFirst: boolean; isLast: boolean }

const GUESSED_HEIGHTS = { league: LEAGUE_HEADLINE_HEIGHT, outrights: 33, event: EVENT_ROW_HEIGHT }
const CARD_GAP = 8

/** The leagues of a sport as one flat list, in the order in which the blocks would draw them. */
export function buildListRows(
  { sport, regions }: SportElement,
  display: LeaguesDisplayProps,
  isLeagueExpanded: (expandKey: string) => boolean,
): ListRow[] {
  const rows: ListRow[] = []
  // Index at which the current card begins; a row added at exactly this index is the first of its
  // card.
  let cardStart = 0

  // Adds every row as not last; closeCard corrects that for the one that ends the card.
  function add(key: string, content: RowContent): void {
    const { type } = content
    const isFirst = rows.length === cardStart
    rows.push({ key, kind: type, guessedHeight: GUESSED_HEIGHTS[type], isFirst, isLast: false, ...content })
  }

  // Rewrites the last row in place. A card of a headline and three events starting at 0 takes
  // indexes 0 to 3: row 3 becomes 'event-last', its guess grows by the gap of 8, and cardStart
  // moves to 4. The separate kind keeps these taller rows apart from plain ones.
  function closeCard(): void {
    const last = rows.at(-1)
    if (last)
      Object.assign(last, { isLast: true, kind: `${last.type}-last`, guessedHeight: last.guessedHeight + CARD_GAP })
    cardStart = rows.length
  }

  const addEvent = (element: SportEventElement) => add(element.sportEvent.id, { type: 'event', element })

  for (const { key: regionKey, region, leagues } of regions) {
    for (const leagueElement of leagues) {
      const { regular, outrights, count } = getShownEvents(leagueElement, display)
      // Skipped before anything is added, so a league without shown events leaves neither a
      // headline nor a gap.
      if (count === 0) continue

      const key = `${regionKey}/${leagueElement.key}`
      const expandKey = getLeagueExpandKey(leagueElement, display)
      // A league without an expand key cannot be collapsed and is treated as expanded.
      const isExpanded = !expandKey || isLeagueExpanded(expandKey)
      if (!display.isHideLeagueInfo) {
        add(key, { type: 'league', place: { sport, region, leagueElement }, expandKey, isExpanded })
      }
      // A collapsed league keeps just its headline, which is then both first and last in its card.
      if (isExpanded) {
        regular.forEach(addEvent)
        if (outrights.length > 0 && !display.isDisplayOutrightHeadlineDisabled)
          add(`${key}/outrights`, { type: 'outrights' })
        outrights.forEach(addEvent)
      }
      closeCard()
    }
  }
  return rows
}

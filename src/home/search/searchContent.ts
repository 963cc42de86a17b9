import type { MatchPhase } from '@/sportline/data/model/sportEvent'

/** How long a search waits for the next keystroke. */
export const SEARCH_DEBOUNCE_MS = 500

/** The fewest letters that are searched for, where the site does not say. */
export const DEFAULT_SEARCH_MIN_LENGTH = 3

/** What the screen knows of a found event or game. */
export interface SearchResultItem {
  name?: string
  matchPhase?: MatchPhase
}

export interface SearchContentProps {
  /** What stands in the field when the results open. */
  text?: string
}

/** What the screen asks of the results under its field. */
export interface SearchContentRef {
  onInput(text: string): void
  onInputClear(): void
  getAnalyticsData(): { event_label: string }
}

/** What the results tell the screen. */
export type SearchContentEvents = {
  'item-click': [item?: SearchResultItem]
  'no-results': [isEmpty: boolean]
}

/** "Live (1), Upcoming (2)": what a screen reader says when the results have come up. */
export function getFoundText(results: Readonly<Record<string, readonly unknown[]>>): string {
  return Object.entries(results)
    .flatMap(([caption, { length }]) => (length > 0 ? `${caption} (${length})` : []))
    .join(', ')
}

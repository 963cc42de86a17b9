import type { LeaderBoardLineV2 } from '@/api/types/promotions/leaderboards'

/** The places before it stand on the podium. */
export const FIRST_LINE_POSITION = 4

export interface BoardPage {
  /** The customer's line stands above these, in the place of one. */
  isPinned: boolean
  lines: LeaderBoardLineV2[]
}

/** Every page before the one with the customer's own line pins that line. */
export function getBoardPages(
  list: readonly LeaderBoardLineV2[],
  itemsPerPage: number,
  customerPosition = 0,
): BoardPage[] {
  const lines = list.filter(({ position }) => position >= FIRST_LINE_POSITION)
  const size = Math.max(1, Math.floor(itemsPerPage) || 1)
  const customerIndex = lines.findIndex(({ position }) => position === customerPosition)
  const pages: BoardPage[] = []
  for (let start = 0; start < lines.length;) {
    const isPinned = customerPosition >= FIRST_LINE_POSITION && (customerIndex < 0 || customerIndex >= start + size)
    const end = start + (isPinned ? Math.max(1, size - 1) : size)
    pages.push({ isPinned, lines: lines.slice(start, end) })
    start = end
  }
  return pages
}

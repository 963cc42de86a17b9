import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DEFAULT_PAGE_SIZE = 6

/** Of a board that the server pages. */
export function getLeaderBoardPageSize(): number {
  return useSiteConfigStore().promotionsBlock?.leaderboardPageSize || DEFAULT_PAGE_SIZE
}

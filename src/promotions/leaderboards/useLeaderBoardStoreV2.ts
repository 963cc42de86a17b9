/*
 * Fetches a leaderboard in one request and prepares what its view needs to page it. The query
 * starts at offset 0, unreadable lines are dropped, and the rest get a readable list of rewards
 * before useLeaderBoards stores them. Loading and failure flags are set by load, while hold writes
 * the rows and counts. The page size comes from the site config and plays no part in the request.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getLeaderBoardV2 as requestLeaderBoard } from '@/api/operations/promotions/leaderboards'
import type { LeaderBoardLineV2, LeaderBoardV2Result } from '@/api/types/promotions/leaderboards'
import { isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readNullableList, readRecord, recordOf } from '@/kernel/guards/readAnswer'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type BoardRequest, getLeaderBoardList, toBoardAddress, useLeaderBoards } from './useLeaderBoards'

const DEFAULT_PAGE_SIZE = 8
/**
 * The most lines one request asks for. No second request follows, so places beyond it are not in
 * the list even when totalItems is higher.
 */
const LINE_LIMIT = 1000

/**
 * Rewards are not checked here, so a line passes without them; withRewards must then run before
 * the line is stored.
 */
export const LINE = {
  position: isNumber,
  score: optional(isNumber),
  name: optional(isString),
  publicId: optional(isString),
}

/** Most places win nothing, and may come without a list of rewards. */
const withRewards = (line: LeaderBoardLineV2) => ({ ...line, rewards: keepReadable(line.rewards) })
const isReadable = recordOf(LINE)

type Counts = Pick<LeaderBoardV2Result, 'totalItems' | 'participantCount'>

/** The second generation: a board comes whole, and its view pages it. */
export const useLeaderBoardStoreV2 = defineStore('leader-board-v2', () => {
  const siteConfig = useSiteConfigStore()
  const { load, getOptions, ...boards } = useLeaderBoards<LeaderBoardLineV2, Counts>({})

  // A setting that is missing, zero or not a number gives 8 lines a page.
  const pageSize = computed(() => Number(siteConfig.leaderboardV2ItemsNumber) || DEFAULT_PAGE_SIZE)

  async function ask(request: BoardRequest) {
    const options = { ...toBoardAddress(request), offset: 0, limit: LINE_LIMIT }
    const answer = await requestLeaderBoard(useGraphqlClient(), { options })
    const { items, customerPosition, totalItems, participantCount } = readRecord(answer)
    return {
      list: readNullableList(items, isReadable).map(withRewards),
      customerPosition: customerPosition && isReadable(customerPosition) ? withRewards(customerPosition) : null,
      totalItems,
      participantCount,
    }
  }

  function getLeaderBoardV2(request: BoardRequest): Promise<void> {
    return load(request, {
      ask: () => ask(request),
      hold({ list, ...options }) {
        // A quiet refresh replaces the rows only: the customer's line and both counts stay as the
        // last full load left them.
        if (!request.isUpdateRequest) boards.updateLeaderBoardOptions({ keys: request, options })
        boards.setLeaderBoardTournamentList({ id: request.id, list, overwrite: true })
      },
      failureMessage: 'leaderBoardRequestV2 error',
    })
  }

  /** What `LeaderBoardV2` takes. */
  function getProperties(actionUrl: string, id = actionUrl) {
    const options = getOptions({ actionUrl, id })
    const list = getLeaderBoardList(id, boards.leaderBoardListMap)
    // Empty needs a finished, successful load. Before the first request there are no options, so a
    // board not yet asked for is not reported as empty, nor is one still loading or failed.
    return {
      list,
      isEmpty: !!options && !options.isLoading && !options.isFailed && list.length === 0,
      isLoading: options?.isLoading,
      isFailed: options?.isFailed,
      customerPosition: options?.customerPosition ?? undefined,
      itemsPerPage: pageSize.value,
      totalItems: Number(options?.totalItems ?? 0),
      participantCount: Number(options?.participantCount ?? 0),
    }
  }

  return { ...boards, pageSize, getLeaderBoardV2, getProperties }
})

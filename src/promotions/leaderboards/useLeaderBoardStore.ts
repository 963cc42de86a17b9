/*
 * Loads a leaderboard page by page and keeps its rows, next page number and customer line in the
 * state that useLeaderBoards provides. A request first picks its page from the held options, then
 * load runs the query and hands the answer to hold, which stores options and rows. Rows are kept
 * by id alone, while options are kept by action URL and id together.
 */
import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getLeaderBoard as requestLeaderBoard } from '@/api/operations/promotions/leaderboards'
import type { LeaderBoardLine } from '@/api/types/promotions/leaderboards'
import { isNumber, isString } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord, recordOf } from '@/kernel/guards/readAnswer'
import { getLeaderBoardPageSize } from './getLeaderBoardPageSize'
import { type BoardRequest, getLeaderBoardList, toBoardAddress, useLeaderBoards } from './useLeaderBoards'

interface PageRequest extends BoardRequest {
  pageSize?: number
  /** Begins again with the first page. */
  isUpdateAfterLogin?: boolean
}

const isLine = recordOf({
  place: isNumber,
  name: optional(isString),
  prize: optional(isString),
  score: optional(isNumber),
})

/** The first generation: the server pages the board, and each load appends a page. */
export const useLeaderBoardStore = defineStore('leader-board', () => {
  const { load, getOptions, ...boards } = useLeaderBoards<LeaderBoardLine, { nextPage: number }>({ nextPage: 1 })

  async function leaderBoardRequest(request: PageRequest, page: number) {
    const options = { ...toBoardAddress(request), page, pageSize: request.pageSize || getLeaderBoardPageSize() }
    const answer = await requestLeaderBoard(useGraphqlClient(), { options })
    const { winners, nextPage, customerPosition } = readRecord(answer, { nextPage: optional(isNumber) })
    // A missing next page becomes 0, the mark for the end of the board. A customer line that fails
    // the check becomes null, and the rows are still kept.
    return {
      list: readNullableList(winners, isLine),
      nextPage: nextPage ?? 0,
      customerPosition: customerPosition && isLine(customerPosition) ? customerPosition : null,
    }
  }

  async function getLeaderBoard(request: PageRequest): Promise<void> {
    const { id, isUpdateRequest } = request
    const startsAgain = isUpdateRequest || request.isUpdateAfterLogin
    // A board without options starts at page 1; one that holds nextPage 3 asks for page 3. A
    // failed load leaves that number alone, so the next call asks for the same page.
    const page = startsAgain ? 1 : (getOptions(request)?.nextPage ?? 1)
    // Only a continuing load can stop here, since a restart has set page to 1.
    if (page === 0) return
    await load(request, {
      ask: () => leaderBoardRequest(request, page),
      hold({ list, nextPage, customerPosition }) {
        // A refresh asks for all rows as one page, and so leaves the number of the next one.
        const options = isUpdateRequest ? { customerPosition } : { customerPosition, nextPage }
        boards.updateLeaderBoardOptions({ keys: request, options })
        // Restarts replace the rows; other loads append theirs. Appending page 1 again would show
        // its rows twice.
        boards.setLeaderBoardTournamentList({ id, list, overwrite: startsAgain })
      },
      failureMessage: 'leaderBoardRequest error',
    })
  }

  /** What `LeaderBoard` takes. */
  function getProperties(actionUrl: string, id = actionUrl) {
    const options = getOptions({ actionUrl, id })
    return {
      list: getLeaderBoardList(id, boards.leaderBoardListMap),
      endOfList: options?.nextPage === 0,
      isLoading: options?.isLoading,
      isFailed: options?.isFailed,
      customerPosition: options?.customerPosition ?? undefined,
    }
  }

  return { ...boards, getLeaderBoard, getProperties }
})

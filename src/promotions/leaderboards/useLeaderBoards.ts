import { shallowReactive } from 'vue'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogout } from '@/stores/auth/logoutHooks'

export interface BoardKeys {
  actionUrl: string
  /** The action URL again for the running tournament, or the id of a past one. */
  id: string
}

export interface BoardRequest extends BoardKeys {
  /** A quiet refresh, which shows no loading. */
  isUpdateRequest?: boolean
}

export interface BoardOptions<Line> {
  customerPosition: Line | null
  isLoading: boolean
  /** No load has succeeded since one failed. A quiet refresh that fails does not count. */
  isFailed?: boolean
}

const log = logger.createNamespace('LeaderBoardActions')

export function getLeaderBoardList<Line>(id: string, lists: ReadonlyMap<string, readonly Line[]>): readonly Line[] {
  return lists.get(id) ?? []
}

export function getLeaderBoardOptions<Options>(
  actionUrl: string,
  id: string,
  entries: ReadonlyMap<string, ReadonlyMap<string, Options>>,
): Options | undefined {
  return entries.get(actionUrl)?.get(id)
}

export function toBoardAddress({ actionUrl, id }: BoardKeys) {
  return id === actionUrl ? { actionUrl } : { actionUrl, tournamentId: Number(id) }
}

/**
 * What both generations hold. Lines are never made reactive: a board may have a thousand.
 * Not `usePagedLoad`: the second generation has no pages, and a failure stays on show while the board is asked for again.
 */
export function useLeaderBoards<Line, Extra extends object>(initial: Extra) {
  type Options = BoardOptions<Line> & Extra
  type Changes = Partial<BoardOptions<Line>> | Partial<Extra>

  const leaderBoardListMap = shallowReactive(new Map<string, readonly Line[]>())
  const leaderBoardOptionsMapRecord = shallowReactive(new Map<string, ReadonlyMap<string, Options>>())
  const guards = new Map<string, ReturnType<typeof createLatestGuard>>()

  const getOptions = ({ actionUrl, id }: BoardKeys) => getLeaderBoardOptions(actionUrl, id, leaderBoardOptionsMapRecord)

  function setLeaderBoardOptions({ keys: { actionUrl, id }, options }: { keys: BoardKeys; options: Options }) {
    leaderBoardOptionsMapRecord.set(actionUrl, new Map(leaderBoardOptionsMapRecord.get(actionUrl)).set(id, options))
  }

  function updateLeaderBoardOptions({ keys, options }: { keys: BoardKeys; options: Changes }) {
    const held = getOptions(keys)
    if (held) setLeaderBoardOptions({ keys, options: { ...held, ...options } })
  }

  function setLeaderBoardTournamentList({
    id,
    list,
    overwrite,
  }: {
    id: string
    list: readonly Line[]
    overwrite?: boolean
  }) {
    leaderBoardListMap.set(id, [...(overwrite ? [] : getLeaderBoardList(id, leaderBoardListMap)), ...list])
  }

  function dropLoads() {
    for (const guard of guards.values()) guard.cancel()
    guards.clear()
  }

  function resetLeaderBoard() {
    dropLoads()
    leaderBoardListMap.clear()
    leaderBoardOptionsMapRecord.clear()
  }

  /** Never rejects. Of the loads of one board only the latest counts, and none that began before a reset. */
  async function load<Answer>(
    request: BoardRequest,
    steps: { ask(): Promise<Answer>; hold(answer: Answer): void; failureMessage: string },
  ): Promise<void> {
    const held = getOptions(request)
    if (!request.isUpdateRequest) {
      const options = { ...initial, customerPosition: null, ...held, isLoading: true }
      setLeaderBoardOptions({ keys: request, options })
    } else if (held?.isLoading) return

    const latest = guards.get(request.id) ?? createLatestGuard()
    guards.set(request.id, latest)
    try {
      const answer = await latest.wait(steps.ask())
      if (answer === undefined) return
      steps.hold(answer)
      updateLeaderBoardOptions({ keys: request, options: { isLoading: false, isFailed: false } })
    } catch (error) {
      log.error(steps.failureMessage, error)
      if (!request.isUpdateRequest)
        updateLeaderBoardOptions({ keys: request, options: { isLoading: false, isFailed: true } })
    }
  }

  onLogout(() => {
    dropLoads()
    for (const [actionUrl, entries] of leaderBoardOptionsMapRecord) {
      for (const id of entries.keys()) {
        updateLeaderBoardOptions({ keys: { actionUrl, id }, options: { customerPosition: null, isLoading: false } })
      }
    }
  })

  return {
    load,
    getOptions,
    leaderBoardListMap,
    leaderBoardOptionsMapRecord,
    setLeaderBoardOptions,
    updateLeaderBoardOptions,
    setLeaderBoardTournamentList,
    resetLeaderBoard,
  }
}

import { useGraphqlClient } from '@/api/connection/apiClients'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getEgsGames } from '@/api/operations/casino/catalogue'
import type { EgsGamesInput, EgsGamesResult, PaginationCursor } from '@/api/types/casino/games'
import { readList, readRecord } from '@/kernel/guards/readAnswer'
import { isSoundGame } from './recordChecks'
import { useVpnAvailableAlert } from './useVpnAvailableAlert'

/** After the last page the server may name one with neither a limit nor an offset. */
export const readNext = (next?: PaginationCursor | null) => (next?.limit || next?.offset ? next : null)

/** For a screen that needs games and nothing else of the casino. */
export function useEgsGetGamesApi() {
  const { isShowAvailableViaVpnAlert } = useVpnAvailableAlert()

  async function getGames(
    options: EgsGamesInput,
    silent = false,
  ): Promise<EgsGamesResult & { availableViaVpn: boolean }> {
    const priority = silent ? RequestOptionsPriority.LOW : undefined
    const { games, next, availableViaVpn } = readRecord(
      await getEgsGames(useGraphqlClient(), { options }, { silent, priority }),
    )
    return {
      games: readList(games ?? [], isSoundGame),
      next: readNext(next),
      availableViaVpn: !!availableViaVpn && isShowAvailableViaVpnAlert.value,
    }
  }

  return { getGames }
}

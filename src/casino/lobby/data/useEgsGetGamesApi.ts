import { useGraphqlClient } from '@/api/connection/apiClients'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getEgsGames } from '@/api/operations/casino/catalogue'
import type { EgsGamesInput, EgsGamesResult } from '@/api/types/casino/games'
import { readList, readRecord } from '@/kernel/guards/readAnswer'
import { isSoundGame } from './recordChecks'
import { useVpnAvailableAlert } from './useVpnAvailableAlert'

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
      next,
      availableViaVpn: !!availableViaVpn && isShowAvailableViaVpnAlert.value,
    }
  }

  return { getGames }
}

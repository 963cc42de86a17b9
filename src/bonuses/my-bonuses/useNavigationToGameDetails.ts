import { ref } from 'vue'
import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { randomIntInclusive } from '@/kernel/values/random'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletSettings } from '@/slip/core/wallet/useSlipWalletSettings'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** The ways from a bonus to where it is played. A game that cannot be loaded gives way to the casino lobby. */
export function useNavigationToGameDetails() {
  const router = useAppRouter()
  const { navigateToGamePageById } = useEgsNavigation()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()
  const isGameDetailsLoading = ref(false)

  const goToLobby = () => router.push({ name: CasinoRouteName.CASINO_LOBBY })

  /** Opens any one of the games that the free spins are for. */
  async function routeToGameDetails({ freespin }: CustomerBonus): Promise<unknown> {
    const gameIds = freespin?.gameIds ?? []
    const gameId = gameIds[randomIntInclusive(0, gameIds.length - 1)]
    if (!gameId) return goToLobby()
    isGameDetailsLoading.value = true
    return navigateToGamePageById(gameId)
      .catch(goToLobby)
      .finally(() => (isGameDetailsLoading.value = false))
  }

  async function goToWagering({ wager }: CustomerBonus): Promise<unknown> {
    if (wager?.gameId) return navigateToGamePageById(wager.gameId)
    const name = wager?.isLive ? CasinoRouteName.CASINO_LIVE_LOBBY : CasinoRouteName.CASINO_LOBBY
    return router.push({ name, params: wager?.provider ? { groupUrl: wager.provider } : {} })
  }

  /** Before a sports bonus has started, and where stakes from the balance are counted, the customer's own money pays. */
  function goToSport(bonus: CustomerBonus): Promise<unknown> {
    const hasWallet = bonus.step === BonusStep.WAGER && bonus.requirements?.[0]?.walletType !== 'MAIN'
    if (hasWallet && isSportBonusWalletEnabled.value) useSlipPayerStore().choosePayer(bonus)
    return router.push({ name: RouteName.SPORTLINE_TOP_EVENTS })
  }

  function handlePlay(bonus: CustomerBonus): Promise<unknown> {
    if (bonus.campaignType !== BonusCampaignType.EGS) return goToSport(bonus)
    if (bonus.step === BonusStep.WAGER) return goToWagering(bonus).catch(goToLobby)
    return bonus.freespin?.provider ? routeToGameDetails(bonus) : goToLobby()
  }

  return { isGameDetailsLoading, routeToGameDetails, handlePlay }
}

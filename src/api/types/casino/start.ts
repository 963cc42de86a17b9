import type { ModalType, StartCodeType, VpnProvider } from '@/api/enums/casino'
import type { Sparse } from '@/api/types/common'

export interface StartEgsGameInput {
  id: string
  isDemo: boolean
  /** Where the game sends the customer for a deposit. */
  bankingUrl?: string
  exitUrl?: string
  promoCode?: string
}

export type EgsStartGameData = Sparse<{
  /** The game's address, or its markup when the start code is `HTML_INJECTION`. Never log it. */
  gameUrl: string
  startCode: StartCodeType
  maxBetLimit: { amount: number; currency: string }
  freeSpinInfo: { amount: number; currency: string; count: number; left: number }
  hideLimitModalOnGamePage: boolean
  showBonusMaxBetLimitPopup: boolean
  winRake: number | string
  bonusId: number
  hybridBonusModal: Sparse<{ show: boolean; minBalance: number }>
  showBonusWagerUnavailableModal: boolean
  lowBalanceModal: Sparse<{
    show: boolean
    modalType: ModalType
    minBalance: number
    resultWagerAfterTimestamp: number
    walletType: 'MAIN' | 'CASINO'
  }>
  showHybridWagerFromBonusWalletModal: boolean
  showUnavailableGameSnackbar: boolean
}>

export interface VpnConfig {
  provider: VpnProvider
  configuration: string
  login?: string | null
  password?: string | null
}

export interface VpnConfigResult {
  vpnConfigs: readonly VpnConfig[]
}

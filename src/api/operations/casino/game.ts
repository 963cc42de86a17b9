import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { egsGameFields } from '@/api/fragments/games'
import type { EgsGameIdInput, EgsGameResult, EgsGameUrlInput } from '@/api/types/casino/games'
import type { EgsStartGameData, StartEgsGameInput, VpnConfigResult } from '@/api/types/casino/start'
import type { Acknowledgement } from '@/api/types/common'

/** One game, by its id. */
export const getEgsGameById = defineQuery<EgsGameIdInput, EgsGameResult>({
  name: 'getEgsGameById',
  path: 'externalGames.getGame',
  input: 'GetEgsGameRequest!',
  select: 'game { ...EgsGameFields }',
  fragments: [egsGameFields],
})

/** One game, by its own and its group's address names. */
export const getEgsGameByUrl = defineQuery<EgsGameUrlInput, EgsGameResult>({
  name: 'getEgsGameByUrl',
  path: 'externalGames.getGameByUrl',
  input: 'GetEgsGameByUrlRequest!',
  select: 'game { ...EgsGameFields }',
  fragments: [egsGameFields],
})

/** Starts a game: how to open it and which notices to show first. */
export const startEgsGame = defineMutation<StartEgsGameInput, EgsStartGameData>({
  name: 'startEgsGame',
  path: 'externalGames.startGame',
  input: 'EgsStartGameRequest!',
  select: `
    gameUrl startCode
    maxBetLimit { amount currency }
    freeSpinInfo { amount currency count left }
    hideLimitModalOnGamePage showBonusMaxBetLimitPopup winRake bonusId
    hybridBonusModal { show minBalance }
    showBonusWagerUnavailableModal
    lowBalanceModal { show modalType minBalance resultWagerAfterTimestamp walletType }
    showHybridWagerFromBonusWalletModal showUnavailableGameSnackbar
  `,
  sendOnce: false,
})

/** The VPN configurations through which a blocked game can be reached. */
export const getVpnConfig = defineQuery<EgsGameIdInput, VpnConfigResult>({
  name: 'getVpnConfig',
  path: 'externalGames.getVpnConfigs',
  input: 'GetEgsGameRequest!',
  select: 'vpnConfigs { configuration login password provider }',
})

/** Records that a game's win-rake notice has been shown. */
export const markWinRakeModalAsShownForGame = defineMutation<EgsGameIdInput, Acknowledgement>({
  name: 'markWinRakeModalAsShownForGame',
  path: 'externalGames.markWinRakeModalAsShown',
  input: 'EgsWinRakeModalRequest!',
  select: 'result',
  sendOnce: false,
})

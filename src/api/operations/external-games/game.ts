import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { egsGameFields } from '@/api/fragments/games'

/** One game, by its id. */
export const getEgsGameById = defineQuery<unknown, unknown>({
  name: 'getEgsGameById',
  path: 'externalGames.getGame',
  input: 'GetEgsGameRequest!',
  select: 'game { ...EgsGameFields }',
  fragments: [egsGameFields],
})

/** One game, by its own and its group's address names. */
export const getEgsGameByUrl = defineQuery<unknown, unknown>({
  name: 'getEgsGameByUrl',
  path: 'externalGames.getGameByUrl',
  input: 'GetEgsGameByUrlRequest!',
  select: 'game { ...EgsGameFields }',
  fragments: [egsGameFields],
})

/** Starts a game: how to open it and which notices to show first. */
export const startEgsGame = defineMutation<unknown, unknown>({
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
})

/** The VPN configurations through which a blocked game can be reached. */
export const getVpnConfig = defineQuery<unknown, unknown>({
  name: 'getVpnConfig',
  path: 'externalGames.getVpnConfigs',
  input: 'GetEgsGameRequest!',
  select: 'vpnConfigs { configuration login password provider }',
})

/** Records that a game's win-rake notice has been shown. */
export const markWinRakeModalAsShownForGame = defineMutation<unknown, unknown>({
  name: 'markWinRakeModalAsShownForGame',
  path: 'externalGames.markWinRakeModalAsShown',
  input: 'EgsWinRakeModalRequest!',
  select: 'result',
})

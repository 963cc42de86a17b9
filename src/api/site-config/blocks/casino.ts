/*
 * Describes the settings of the casino lobbies, the start of outside games, the fast games and the
 * national lottery. The three exported shapes are independent of each other, and the placeholder
 * layout is written once and reused for every lobby.
 */
import type {
  EgsTopWinnersFilter,
  LobbyGridType,
  LobbyItemType,
  LobbyItemWidget,
  LobbyTitleType,
} from '@/api/enums/casino'
import { flag, image, number, text, typed } from '@/api/site-config/shape'

/**
 * All twelve lobbies under `egsSkeletons` refer to this one object, so a field changed here
 * changes for each of them. The array holds one sample section that stands for a list of any
 * length.
 */
const skeleton = [
  {
    typeId: typed<LobbyItemType>(),
    gridType: typed<LobbyGridType>(),
    widgetId: typed<LobbyItemWidget>(),
    titleType: typed<LobbyTitleType>(),
    swiperRowsNumber: number,
    isSwiperBlock: flag,
  },
]

/**
 * Starting a game has two pairs of retry settings, a timeout and a counter each, with and without
 * the VPN.
 */
export const casinoShape = {
  externalGames: {
    egsStartGameRetryTimeout: number,
    egsStartGameRetryCounter: number,
    vpnEgsStartGameRetryTimeout: number,
    vpnEgsStartGameRetryCounter: number,
    vpnInactiveStopTimeout: number,
    gameLoadTimeout: number,
    gameZeroBalanceReloadTimeout: number,
    lowBalanceModalShowDelay: number,
    lowBalanceSingleBonusModalShowDelay: number,
    topWinnersFilter: typed<EgsTopWinnersFilter>(),
    prerenderPaginationEnabled: flag,
    lazyLoadPagesCounter: number,
    pokerDefaultGameId: text,
    pokerStatus: flag,
  },
  /** The sections that hold the place of each lobby while it loads. */
  egsSkeletons: {
    home: skeleton,
    search: skeleton,
    loyalty: skeleton,
    fastGames: skeleton,
    slotsAllTab: skeleton,
    liveAllTab: skeleton,
    slotsProvider: skeleton,
    liveProvider: skeleton,
    slotsMyTab: skeleton,
    liveMyTab: skeleton,
    slotsGamePage: skeleton,
    liveGamePage: skeleton,
  },
  vpnLoader: { slideSpeed: number, isClickEnabled: flag, iconsCount: number, minIconSize: number, maxIconSize: number },
  isShowAvailableViaVpnAlert: flag,
  isJackpotTotalWidgetEnabled: flag,
  isEgsLoyaltyEnabled: flag,
  isEgsLoyaltyProgramLvlUpModelEnabled: flag,
  isEgsTournamentsPromoModalEnabled: flag,
  loyaltyProgramEgsStatus: flag,
}

/**
 * The placeholder for this lobby is not here but in `casinoShape`, under `egsSkeletons.fastGames`.
 */
export const fastGamesShape = {
  isEnabled: flag,
  isLobbyHintEnabled: flag,
}

/** The national lottery. */
export const nliShape = {
  nliEnabled: flag,
  nliCupisWidgetDemoEnabled: flag,
  nliAnonymousIframeUrl: text,
  nliWinAmountHintThreshold: number,
  nliQuickBetsImage: image,
}

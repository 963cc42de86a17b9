/** Kind of casino game. */
export enum EgsGameType {
  ALL = 'ALL',
  FASTGAMES = 'FASTGAMES',
  JACKPOTS = 'JACKPOTS',
  LIVE = 'LIVE',
  POKER = 'POKER',
  SLOTS = 'SLOTS',
}

/**
 * Seat availability of a live casino table: available, betting behind only, no seat. The server may know more values.
 */
export enum EgsAvailabilityStatus {
  AVAILABLE = 'AVAILABLE',
  BET_BEHIND = 'BET_BEHIND',
  NOT_AVAILABLE = 'NOT_AVAILABLE',
}

/** Period of a top-winners list. */
export enum EgsTopWinnersFilter {
  ALL_TIME = 'ALL_TIME',
  DAY = 'DAY',
  MONTH = 'MONTH',
  WEEK = 'WEEK',
}

/** Game kind of a top-winners list. */
export enum EgsTopWinnersGameType {
  ALL = 'ALL',
  BETGAMES = 'BETGAMES',
  LIVE = 'LIVE',
  SLOTS = 'SLOTS',
  SPORTGAMES = 'SPORTGAMES',
}

/** How a game opens: in a frame or in a separate window. The server may know more values. */
export enum GameOpenMethod {
  IFRAME = 'IFRAME',
  WINDOW = 'WINDOW',
}

/**
 * What the start answer of a game carries: markup to inject into the page (HTML_INJECTION) or an address to go to
 * (REDIRECT). The server may know more values.
 */
export enum StartCodeType {
  HTML_INJECTION = 'HTML_INJECTION',
  REDIRECT = 'REDIRECT',
}

/** Game kind of a lobby. */
export enum LobbyGameType {
  ALL = 'ALL',
  BETGAMES = 'BETGAMES',
  FASTGAMES = 'FASTGAMES',
  LIVE = 'LIVE',
  POKER = 'POKER',
  SLOTS = 'SLOTS',
}

/** Grid size of a lobby block. */
export enum LobbyGridType {
  DEFAULT = 'DEFAULT',
  LARGE = 'LARGE',
  SMALL = 'SMALL',
}

/** Kind of a lobby block. */
export enum LobbyItemType {
  ALL_TOP_WINNERS = 'ALL_TOP_WINNERS',
  BANNERS = 'BANNERS',
  GAMES_CATEGORY = 'GAMES_CATEGORY',
  GROUPS = 'GROUPS',
  JACKPOTS = 'JACKPOTS',
  PROMOTIONS = 'PROMOTIONS',
  SPORTBET_TOP_WINNERS = 'SPORTBET_TOP_WINNERS',
  SPORTLINE_TOP_MATCHES = 'SPORTLINE_TOP_MATCHES',
  TOP_WINNERS = 'TOP_WINNERS',
}

/** Widget that shows a lobby block. */
export enum LobbyItemWidget {
  BIG_SMALL_ROWS_LIST = 'BIG_SMALL_ROWS_LIST',
  JACKPOT_LIST = 'JACKPOT_LIST',
  JACKPOT_SWIPE_LIST = 'JACKPOT_SWIPE_LIST',
  LIST = 'LIST',
  SQUARE_LIST = 'SQUARE_LIST',
  SQUARE_ROWS_LIST = 'SQUARE_ROWS_LIST',
  SQUARE_SWIPE_LIST = 'SQUARE_SWIPE_LIST',
  SWIPE_LIST = 'SWIPE_LIST',
}

/** How a lobby block shows its title. */
export enum LobbyTitleType {
  DEFAULT = 'DEFAULT',
  HIDDEN = 'HIDDEN',
  SMALL = 'SMALL',
}

/** Which lobby is requested. The server may know more values. */
export enum LobbyType {
  CUSTOM = 'CUSTOM',
  FASTGAMES = 'FASTGAMES',
  HOME = 'HOME',
  LIVE_CASINO = 'LIVE_CASINO',
  LIVE_GAME_PAGE = 'LIVE_GAME_PAGE',
  LOYALTY_PROGRAM = 'LOYALTY_PROGRAM',
  SEARCH = 'SEARCH',
  SLOTS = 'SLOTS',
  SLOTS_GAME_PAGE = 'SLOTS_GAME_PAGE',
}

/** Tabs of the all-winners view: sport and casino. */
export enum TopWinnersTabType {
  EGS = 'EGS',
  SPORT = 'SPORT',
}

/** Kinds of VPN client through which a game that needs one is started. The server may know more values. */
export enum VpnProvider {
  OPENVPN = 'OPENVPN',
  SHADOWSOCKS = 'SHADOWSOCKS',
  SSHTUNNEL = 'SSHTUNNEL',
  V2RAY = 'V2RAY',
}

/** Modal that the casino game page shows. The server may know more values. */
export enum ModalType {
  CANCEL_WITHDRAWAL = 'CANCEL_WITHDRAWAL',
  CLOSE_BONUS = 'CLOSE_BONUS',
  DEPOSIT = 'DEPOSIT',
  DEPOSIT_OR_BONUS = 'DEPOSIT_OR_BONUS',
  SINGLE_BONUS_WAGER_CLOSE = 'SINGLE_BONUS_WAGER_CLOSE',
}

import type {
  EgsTopWinnersFilter,
  EgsTopWinnersGameType,
  LobbyGridType,
  LobbyItemType,
  LobbyItemWidget,
  LobbyTitleType,
  LobbyType,
  TopWinnersTabType,
} from '@/api/enums/casino'
import type { PromoBannerData } from '@/api/types/banners'
import type { Sparse } from '@/api/types/common'
import type {
  EgsCategory,
  EgsGame,
  EgsGroup,
  EgsImages,
  EgsMoney,
  EgsTopWinner,
  EgsTopWinnersResult,
  PaginationCursor,
  ThemedIconUrls,
} from './games'

export interface LobbyItemFields extends Sparse<{
  name: string
  widgetId: LobbyItemWidget
  allButtonText: string
  widgetOptions: Sparse<{
    swiperRowsNumber: number
    gridType: LobbyGridType
    isSwiperAuto: boolean
    isSwiperBlock: boolean
  }>
  iconUrl: ThemedIconUrls
  titleType: LobbyTitleType
  /** Where the "all" button leads, in place of the item's own page. */
  redirectPath: string
  removeAllButtonEnabled: boolean
  rowsAfter: number
  isBottomCategory: boolean
}> {
  typeId: LobbyItemType
}

/** A lobby's lists have no use for the large picture. */
export type LobbyGame = Omit<EgsGame, 'images'> & { images?: Omit<EgsImages, 'background'> | null }

export interface LobbyGamesCategoryItem extends LobbyItemFields {
  typeId: LobbyItemType.GAMES_CATEGORY
  category: EgsCategory
  games: readonly LobbyGame[]
  next?: PaginationCursor | null
}

export interface LobbyTopWinnersItem extends LobbyItemFields {
  typeId: LobbyItemType.TOP_WINNERS
  category: EgsCategory
  filter?: EgsTopWinnersFilter | null
  gameType?: EgsTopWinnersGameType | null
  winners: readonly EgsTopWinner[]
  next?: PaginationCursor | null
}

export interface LobbyGroupsItem extends LobbyItemFields {
  typeId: LobbyItemType.GROUPS
  groups: readonly EgsGroup[]
}

export interface LobbyPromotionsItem extends LobbyItemFields {
  typeId: LobbyItemType.PROMOTIONS
  url?: string | null
  promotions: readonly PromoBannerData[]
}

export interface LobbyBannersItem extends LobbyItemFields {
  typeId: LobbyItemType.BANNERS
  banners: readonly PromoBannerData[]
}

/** On the wire the events are the line's raw records, which its own guard checks. */
export interface LobbySportlineTopMatchesItem<Event = unknown> extends LobbyItemFields {
  typeId: LobbyItemType.SPORTLINE_TOP_MATCHES
  events: readonly Event[]
  flags?: string | null
  ctag?: string | null
  vtag?: string | null
}

export interface SportTopWinner {
  odds?: number | null
  sportBetEvents?: readonly Sparse<{ eventId: string; eventName: string }>[] | null
  winAmount: EgsMoney
  player?: Sparse<{ name: string; login: string }> | null
}

export interface LobbyAllTopWinnersItem extends LobbyItemFields {
  typeId: LobbyItemType.ALL_TOP_WINNERS
  egsTopWinners?: EgsTopWinnersResult | null
  sportTopWinners?: { winners: readonly SportTopWinner[]; next?: PaginationCursor | null } | null
  primaryTab?: TopWinnersTabType | null
}

/** The kinds of which the client asks only the common fields, and shows nothing. */
export interface LobbyUnusedItem extends LobbyItemFields {
  typeId: LobbyItemType.JACKPOTS | LobbyItemType.SPORTBET_TOP_WINNERS
}

export type LobbyLayoutItem =
  | LobbyGamesCategoryItem
  | LobbyTopWinnersItem
  | LobbyGroupsItem
  | LobbyPromotionsItem
  | LobbyBannersItem
  | LobbySportlineTopMatchesItem
  | LobbyAllTopWinnersItem
  | LobbyUnusedItem

export interface LobbyInput {
  type: LobbyType
  /** A group's id. */
  group?: string
  /** A category's id. */
  category?: string
  /** The line's request flags, joined by commas. */
  sportlineFlags?: string
  excludeGameIds?: readonly string[]
  /** For crawlers, which follow links and do not scroll; from 0. */
  page?: number
}

export interface LobbyResult {
  items: readonly LobbyLayoutItem[]
}

import { LobbyGameType, LobbyItemType } from '@/api/enums/casino'
import type { PromoBannerData } from '@/api/types/banners'
import type { EgsGame, EgsGroup, EgsTopWinner } from '@/api/types/casino/games'
import type {
  LobbyAllTopWinnersItem,
  LobbyBannersItem,
  LobbyGamesCategoryItem,
  LobbyGroupsItem,
  LobbyPromotionsItem,
  LobbySportlineTopMatchesItem,
  LobbyTopWinnersItem,
} from '@/api/types/casino/lobby'
import type { PagedList } from '@/kernel/load/loadPage'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { EgsGamesCategoryId, isEgsHistoryCategory } from './EgsGamesCategoryId'

/** What the client notes on an item that comes in pages. */
export interface LobbyItemPaging extends PagedList {
  /** The content is being replaced. */
  showSkeleton?: boolean
  /** How many further pages have been asked for. */
  loadingCounter?: number
}

export type LobbyGamesItem = LobbyGamesCategoryItem & LobbyItemPaging
export type LobbyWinnersItem = LobbyTopWinnersItem & LobbyItemPaging
export type LobbyTopMatchesItem = LobbySportlineTopMatchesItem<SportEventDetails>

/**
 * One section of a lobby. In the lobby store its own fields are reactive and its records plain: to change a game,
 * assign a new list that holds a copy of that game and the others as they are.
 */
export type LobbyItem =
  | LobbyGamesItem
  | LobbyWinnersItem
  | LobbyGroupsItem
  | LobbyPromotionsItem
  | LobbyBannersItem
  | LobbyTopMatchesItem
  | LobbyAllTopWinnersItem

/** What one tile of a section shows. */
export type LobbyTileRecord = EgsGame | EgsGroup | EgsTopWinner | PromoBannerData | SportEventDetails

type Tile = LobbyTileRecord | null | undefined

export const isEgsGame = (record: Tile, type?: LobbyItemType): record is EgsGame =>
  !!record && type === LobbyItemType.GAMES_CATEGORY

export const isEgsGroup = (record: Tile, type?: LobbyItemType): record is EgsGroup =>
  !!record && type === LobbyItemType.GROUPS

export const isEgsPromotion = (record: Tile, type?: LobbyItemType): record is PromoBannerData =>
  !!record && type === LobbyItemType.PROMOTIONS

export const isLobbyBanner = (record: Tile, type?: LobbyItemType): record is PromoBannerData =>
  !!record && type === LobbyItemType.BANNERS

export const isEgsTopWinner = (record: Tile, type?: LobbyItemType): record is EgsTopWinner =>
  !!record && type === LobbyItemType.TOP_WINNERS

export const isTopMatch = (record: Tile, type?: LobbyItemType): record is SportEventDetails =>
  !!record && type === LobbyItemType.SPORTLINE_TOP_MATCHES

export const isLobbyGamesItem = (item: LobbyItem) => item.typeId === LobbyItemType.GAMES_CATEGORY

export const isLobbyPromotionsItem = (item: LobbyItem) => item.typeId === LobbyItemType.PROMOTIONS

export const isLobbyAllTopWinnersItem = (item: LobbyItem) => item.typeId === LobbyItemType.ALL_TOP_WINNERS
export const isLobbySportlineTopMatchItem = (item: LobbyItem) => item.typeId === LobbyItemType.SPORTLINE_TOP_MATCHES
export const isLobbyTopWinnersItem = (item?: LobbyItem | null): item is LobbyWinnersItem =>
  item?.typeId === LobbyItemType.TOP_WINNERS

export function isFavoriteLobbyItem(item: LobbyItem): boolean {
  return isLobbyGamesItem(item) && item.category.id === EgsGamesCategoryId.FAVOURITE_GAMES
}

export function isHistoryLobbyItem(item: LobbyItem): boolean {
  return isLobbyGamesItem(item) && isEgsHistoryCategory(item.category.id)
}

export function isLobbyAndGameOfSameType(game: EgsGame, { category: { type } }: LobbyGamesItem): boolean {
  return !type || type === LobbyGameType.ALL || String(type) === String(game.typeId)
}

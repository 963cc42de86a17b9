import type {
  EgsAvailabilityStatus,
  EgsGameType,
  EgsTopWinnersFilter,
  EgsTopWinnersGameType,
  GameOpenMethod,
  LobbyGameType,
  LobbyType,
} from '@/api/enums/casino'
import type { AvatarFields, Sparse, TovuImageFields } from '@/api/types/common'

export interface EgsMoney {
  currency: string
  value: number
}

export type ThemedIconUrls = Sparse<{ dark: string; light: string }>

/** A game provider. */
export interface EgsGroup extends Sparse<{
  iconUrls: ThemedIconUrls
  metaDescription: string
  type: LobbyGameType
  ntBadge: string
  /** Set when the provider is closed to this visitor; "GEO" for his country. */
  blockType: string
  color: string
  /** "NEW" and "TOP". */
  labels: readonly string[]
}> {
  id: string
  name: string
  url: string
}

export interface EgsCategory extends Sparse<{ iconUrl: string; type: LobbyGameType; nameEn: string; ntBadge: string }> {
  id: string
  name: string
  url: string
}

export type EgsImages = Sparse<{
  preview: TovuImageFields
  background: TovuImageFields
  phoneGamePage: TovuImageFields
  squareImage: TovuImageFields
  jackpot: TovuImageFields
}>

/** The seats of a live table. */
export interface EgsAvailability {
  status: EgsAvailabilityStatus
  players?: { current: number; total: number } | null
}

export interface EgsLimits {
  min: EgsMoney
  max: EgsMoney
}

export interface EgsGame extends Sparse<{
  /** The operator's HTML. */
  description: string
  shortDescription: string
  metaDescription: string
  isFavorite: boolean
  hasDemo: boolean
  isNew: boolean
  exclusive: boolean
  ntBadge: string
  images: EgsImages
  categories: readonly EgsCategory[]
  statistics: readonly { name: string; value: string }[]
  isOneWalletSystem: boolean
  openMethod: GameOpenMethod
  isUnavailable: boolean
  blockType: string
  jackpot: { amount: EgsMoney }
  availability: EgsAvailability
  limits: EgsLimits
  providerId: string
  isVpnAllowed: boolean
  gameUnavailableModalEnabled: boolean
  gameUnavailableSnackbarEnabled: boolean
}> {
  id: string
  name: string
  /** Unique within the game's group. */
  url: string
  group: EgsGroup
  typeId: EgsGameType
}

/** Where the next page begins. The client sends it back unchanged. */
export type PaginationCursor = Sparse<{ limit: number; offset: number; total: number }>

export interface EgsTopWinner {
  egsGame: EgsGame
  winAmount: EgsMoney
  player?: Sparse<{
    name: string
    login: string
    nickname: string
    avatar: AvatarFields
    publicId: string
    isCurrentUser: boolean
  }> | null
}

/** "ALL" stands for no lobby in particular. */
export type LobbyTypeOrAll = LobbyType | 'ALL'

export interface EgsGroupsInput {
  type?: LobbyTypeOrAll
  category?: string
  /** A part of the name. */
  groupName?: string
}

export interface EgsGroupsResult {
  result?: string | null
  groups: readonly EgsGroup[]
}

export interface SearchGroupsResult {
  groups: readonly EgsGroup[]
  /** Something matches that is blocked here, but can be played through the VPN. */
  availableViaVpn?: boolean | null
}

export interface EgsCategoriesInput {
  type?: LobbyTypeOrAll
  /** A group's id. */
  group?: string
}

export interface EgsCategoriesResult {
  result?: string | null
  categories: readonly EgsCategory[]
}

export interface EgsGamesInput {
  type?: LobbyTypeOrAll
  group?: string
  category?: string
  /** A part of the name. */
  gameName?: string
  isAllTab?: boolean
  onlySquare?: boolean
  isJackpot?: boolean
  /** Only the games that count for this promotion. */
  actionUrl?: string
  showFavoriteFirst?: boolean
  limit?: number | null
  offset?: number | null
  excludeGameIds?: readonly string[]
  /** Just these games, in one page. */
  gameIds?: readonly string[]
}

export interface EgsGamesResult {
  games: readonly EgsGame[]
  next?: PaginationCursor | null
  availableViaVpn?: boolean | null
}

export interface EgsTopWinnersInput {
  gameType?: EgsTopWinnersGameType
  filter?: EgsTopWinnersFilter | null
  limit?: number | null
  offset?: number | null
}

export interface EgsTopWinnersResult {
  winners: readonly EgsTopWinner[]
  next?: Omit<PaginationCursor, 'total'> | null
}

export interface EgsGameIdInput {
  gameId: string
}

export interface EgsGameUrlInput {
  groupUrl: string
  gameUrl: string
}

export interface EgsGameResult {
  game?: EgsGame | null
}

export interface FavoriteGamesInput {
  ids: readonly string[]
}

export interface AddFavoriteGameV2Result {
  result: string
  showToAppSnackbar?: boolean | null
}

export interface RemoveRecentGamesInput {
  /** The id of a history category. */
  category: string
}

import type {
  EgsTopWinnersFilter,
  LobbyGridType,
  LobbyItemType,
  LobbyItemWidget,
  LobbyTitleType,
} from '@/api/enums/casino'
import type { GameStartMethod } from '@/casino/lobby/data/GameStartMethod'
import type { LobbyTileRecord } from '@/casino/lobby/data/lobbyItems'

export enum LobbyItemConfiguration {
  DEFAULT,
  MY_GAMES,
  HISTORY_GAMES,
  TOP_WINNERS,
}

/** An empty place holds a skeleton. */
export type LobbyTiles = readonly (LobbyTileRecord | undefined)[]

export interface LobbyItemClick {
  item: LobbyTileRecord
  selectedMethod?: GameStartMethod
}

/** What a page asks of all its sections. */
export interface LobbyLookProps {
  /** The wider margins of a modal page; a block swiper has three columns. */
  isModal?: boolean
  /** It stands on a card, and its games are a little narrower. */
  noBackground?: boolean
  /** The headings are in line with the tiles, as the others of their page. */
  isHeaderWithHorizontalMargin?: boolean
  /** The page has filters of its own. */
  isFiltersAllowed?: boolean
  /** The larger headings of the custom home page. */
  isCustomHomepage?: boolean
  /** The margins of a promotion's page. */
  isForPromoPage?: boolean
  /** The tiles reach the edges. */
  isEmptySideMargins?: boolean
}

/** What a section hands to its grid or swiper as it is. */
interface LobbyTilesProps {
  /** The kind of the tiles; games unless given. */
  lobbyItemType?: LobbyItemType
  /** The shape of the tiles. */
  widgetId?: LobbyItemWidget
  /** The milliseconds of one climb of a jackpot. */
  jackpotAnimationDuration?: number
  /** There is a further page. */
  hasNext?: boolean
  /** The further page did not come: a retry stands in its place. */
  isPageFailed?: boolean
  /** Games carry their names. */
  isItemNameVisible?: boolean
  /** A grid shows no skeleton for its further page. */
  isLoadMoreButtonVisible?: boolean
  /** Favourite games carry a heart. */
  showFavoriteIndicator?: boolean
}

export interface LobbyGridProps extends LobbyTilesProps {
  /** The tiles' records. */
  items?: LobbyTiles
  /** The size of the games. */
  lobbyGridType?: LobbyGridType
  /** It stands on a card. */
  noBackground?: boolean
  /** A tap marks a game. */
  isEditMode?: boolean
  /** The marked games. */
  gameIdsToRemove?: readonly string[]
}

export interface LobbySwiperProps extends LobbyGridProps, SwiperShapeProps {
  /** A block has three columns. */
  isModal?: boolean
}

export interface SwiperShapeProps {
  /** The tiles above each other; one unless given. */
  rowsNumber?: number
  /** The swiper is asked to turn by itself. */
  isSwiperAuto?: boolean
  /** A slide is a whole page of tiles. */
  isSwiperBlock?: boolean
  /** A block has a column fewer on the widest screens. */
  isCustomBlock?: boolean
}

export interface LobbySectionProps extends LobbyLookProps, LobbyTilesProps {
  /** The tiles' records. */
  lobbyItems?: LobbyTiles
  /** The size of the games. */
  gridType?: LobbyGridType
  /** Which buttons and which empty view it has. */
  configuration?: LobbyItemConfiguration
  headerName?: string
  /** The address of the picture before it. */
  headerIcon?: string
  /** Leaves that picture out. */
  hideHeaderIcon?: boolean
  /** Marks test content. */
  headerNtBadge?: string
  /** A small or a hidden heading. */
  titleType?: LobbyTitleType
  /** The label of a swiper's "all" button. */
  actionLabel?: string
  /** The address that the button carries. */
  actionHref?: string
  /** It holds the place of a section that is loading. */
  showSkeleton?: boolean
  /** A further page is on its way. */
  isMoreLoading?: boolean
  /** The chosen period; a grid then has the period tabs. */
  topWinnersFilter?: EgsTopWinnersFilter
  /** A grid has the button that clears the recent games. */
  removeAllButtonEnabled?: boolean
  /** A grid pages by links, for crawlers. */
  isPaginationEnabled?: boolean
}

export type LobbyTilesEvents = { 'click-lobby-item': [click: LobbyItemClick] }

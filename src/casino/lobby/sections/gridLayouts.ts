/*
 * Decides what the tiles of a lobby section look like. getGridLayout reduces a section's
 * properties to one layout name, and that name is the key into LAYOUT_SHAPES, where grids and
 * swipers find their columns, row height and slide width. isSquareAt answers the remaining
 * question for a single tile, since one layout mixes square tiles with others.
 */
import { LobbyGridType, LobbyItemType, LobbyItemWidget } from '@/api/enums/casino'
import { isJackpotWidget, isSquareImagesWidget } from '@/casino/lobby/data/lobbyWidgets'
import type { LobbyGridProps } from './sectionProps'

/**
 * The Record type of LAYOUT_SHAPES makes the compiler demand a shape for each member, so a new
 * layout needs an entry there too.
 */
export enum LobbyGridLayoutType {
  BIG_SMALL_SMALL = 'big-small-small',
  SQUARE_ROW = 'square-row',
  COLUMN_GAME_DEFAULT = 'column-game-default',
  COLUMN_GAME_LARGE = 'column-game-large',
  COLUMN_GAME_SMALL = 'column-game-small',
  COLUMN_SQUARE_GAME_DEFAULT = 'column-square-game-default',
  COLUMN_SQUARE_GAME_LARGE = 'column-square-game-large',
  COLUMN_SQUARE_GAME_SMALL = 'column-square-game-small',
  COLUMN_NO_BG_GAME_DEFAULT = 'column-no-bg-game-default',
  COLUMN_NO_BG_GAME_LARGE = 'column-no-bg-game-large',
  COLUMN_NO_BG_GAME_SMALL = 'column-no-bg-game-small',
  COLUMN_PROMOTION = 'column-promotion',
  COLUMN_TOP_WINNER = 'column-top-winner',
  COLUMN_JACKPOT = 'column-jackpot',
  COLUMN_GROUP = 'column-group',
  COLUMN_BANNER = 'column-banner',
  COLUMN_SPORTLINE_TOP_MATCH = 'column-sportline-top-match',
}

interface LayoutShape {
  /** The tiles in one row of a grid. */
  columns: number
  /** Of such a row on a usual phone, until one has been measured. */
  rowHeight: number
  /** The share of a swiper's width that one tile takes, in per cent. */
  slideWidth: number
  /**
   * Holds for the whole layout. BIG_SMALL_SMALL leaves it out because its tiles differ by
   * position.
   */
  isSquare?: boolean
}

const Layout = LobbyGridLayoutType

/**
 * useLobbySwiper also derives the number of slides in view from slideWidth: 42 per cent gives 100
 * / 42, rounded up to 3.
 */
export const LAYOUT_SHAPES: Record<LobbyGridLayoutType, LayoutShape> = {
  [Layout.BIG_SMALL_SMALL]: { columns: 3, rowHeight: 228, slideWidth: 100 },
  [Layout.SQUARE_ROW]: { columns: 3, rowHeight: 127, slideWidth: 29, isSquare: true },
  [Layout.COLUMN_GAME_DEFAULT]: { columns: 2, rowHeight: 145, slideWidth: 42 },
  [Layout.COLUMN_GAME_LARGE]: { columns: 1, rowHeight: 288, slideWidth: 64 },
  [Layout.COLUMN_GAME_SMALL]: { columns: 3, rowHeight: 98, slideWidth: 29 },
  [Layout.COLUMN_SQUARE_GAME_DEFAULT]: { columns: 3, rowHeight: 127, slideWidth: 29, isSquare: true },
  [Layout.COLUMN_SQUARE_GAME_LARGE]: { columns: 2, rowHeight: 191, slideWidth: 42, isSquare: true },
  [Layout.COLUMN_SQUARE_GAME_SMALL]: { columns: 4, rowHeight: 96, slideWidth: 21, isSquare: true },
  [Layout.COLUMN_NO_BG_GAME_DEFAULT]: { columns: 2, rowHeight: 145, slideWidth: 40 },
  [Layout.COLUMN_NO_BG_GAME_LARGE]: { columns: 1, rowHeight: 288, slideWidth: 60 },
  [Layout.COLUMN_NO_BG_GAME_SMALL]: { columns: 3, rowHeight: 98, slideWidth: 28 },
  [Layout.COLUMN_PROMOTION]: { columns: 1, rowHeight: 195, slideWidth: 78 },
  [Layout.COLUMN_TOP_WINNER]: { columns: 1, rowHeight: 85, slideWidth: 38 },
  [Layout.COLUMN_JACKPOT]: { columns: 2, rowHeight: 252, slideWidth: 38 },
  [Layout.COLUMN_GROUP]: { columns: 2, rowHeight: 84, slideWidth: 38 },
  [Layout.COLUMN_BANNER]: { columns: 1, rowHeight: 195, slideWidth: 88 },
  [Layout.COLUMN_SPORTLINE_TOP_MATCH]: { columns: 1, rowHeight: 180, slideWidth: 88 },
}

/**
 * These types settle the layout by themselves, whatever the widget or size. A type without an
 * entry, such as GAMES_CATEGORY, leaves the choice to the widget.
 */
const BY_ITEM_TYPE: Partial<Record<LobbyItemType, LobbyGridLayoutType>> = {
  [LobbyItemType.PROMOTIONS]: Layout.COLUMN_PROMOTION,
  [LobbyItemType.BANNERS]: Layout.COLUMN_BANNER,
  [LobbyItemType.SPORTLINE_TOP_MATCHES]: Layout.COLUMN_SPORTLINE_TOP_MATCH,
  [LobbyItemType.TOP_WINNERS]: Layout.COLUMN_TOP_WINNER,
  [LobbyItemType.JACKPOTS]: Layout.COLUMN_JACKPOT,
  [LobbyItemType.GROUPS]: Layout.COLUMN_GROUP,
}

/**
 * The first match wins: item type, then widget, then size. A jackpot swipe list of GROUPS is
 * therefore laid out as COLUMN_GROUP, not as COLUMN_JACKPOT.
 */
export function getGridLayout(props: LobbyGridProps): LobbyGridLayoutType {
  const { lobbyItemType, widgetId, lobbyGridType, noBackground } = props
  // A size that is neither SMALL nor LARGE, a missing one included, gives the usual layout.
  const bySize = (small: LobbyGridLayoutType, usual: LobbyGridLayoutType, large: LobbyGridLayoutType) =>
    lobbyGridType === LobbyGridType.SMALL ? small : lobbyGridType === LobbyGridType.LARGE ? large : usual

  const ofItemType = lobbyItemType && BY_ITEM_TYPE[lobbyItemType]
  if (ofItemType) return ofItemType
  if (widgetId === LobbyItemWidget.BIG_SMALL_ROWS_LIST) return Layout.BIG_SMALL_SMALL
  if (widgetId === LobbyItemWidget.SQUARE_ROWS_LIST) return Layout.SQUARE_ROW
  if (isJackpotWidget(widgetId)) return Layout.COLUMN_JACKPOT
  // This comes before the background is looked at, so square games keep the same layout on a card.
  if (isSquareImagesWidget(widgetId)) {
    return bySize(Layout.COLUMN_SQUARE_GAME_SMALL, Layout.COLUMN_SQUARE_GAME_DEFAULT, Layout.COLUMN_SQUARE_GAME_LARGE)
  }
  // Both conditions are needed: a small LIST without background still gets COLUMN_GAME_SMALL,
  // while a small SWIPE_LIST gets COLUMN_NO_BG_GAME_SMALL.
  return noBackground && widgetId === LobbyItemWidget.SWIPE_LIST
    ? bySize(Layout.COLUMN_NO_BG_GAME_SMALL, Layout.COLUMN_NO_BG_GAME_DEFAULT, Layout.COLUMN_NO_BG_GAME_LARGE)
    : bySize(Layout.COLUMN_GAME_SMALL, Layout.COLUMN_GAME_DEFAULT, Layout.COLUMN_GAME_LARGE)
}

/** `position` counts within the grid, or within a swiper's slide. */
export function isSquareAt(layout: LobbyGridLayoutType, position: number): boolean {
  // In BIG_SMALL_SMALL the positions 0, 3 and 6 are big, and 1, 2, 4 and 5 are square.
  return layout === Layout.BIG_SMALL_SMALL ? position % 3 !== 0 : !!LAYOUT_SHAPES[layout].isSquare
}

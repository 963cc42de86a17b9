/*
 * Turns a loaded lobby item, or the little that is known of one before it loads, into the props
 * with which a section is drawn. Both ways in pass through one shape step, so a skeleton and the
 * section that replaces it settle widget, grid, rows and name visibility by the same rules. The
 * skeleton then gets empty places for tiles, while a loaded item gets its own content along with
 * header, paging and button state. All of it is computed from the arguments, and nothing is stored
 * or requested.
 */
import {
  EgsTopWinnersFilter,
  LobbyGridType,
  LobbyItemType,
  LobbyItemWidget,
  type LobbyTitleType,
} from '@/api/enums/casino'
import type { Sparse } from '@/api/types/common'
import {
  isFavoriteLobbyItem,
  isHistoryLobbyItem,
  isLobbyGamesItem,
  isLobbyTopWinnersItem,
  type LobbyItem,
} from '@/casino/lobby/data/lobbyItems'
import { isJackpotWidget, isSwiperWidget } from '@/casino/lobby/data/lobbyWidgets'
import {
  LobbyItemConfiguration,
  type LobbySectionProps,
  type LobbyTiles,
  type SwiperShapeProps,
} from '@/casino/lobby/sections/sectionProps'

/** What is known of a section before its content. */
export type LobbySkeleton = Sparse<{
  typeId: LobbyItemType
  gridType: LobbyGridType
  widgetId: LobbyItemWidget
  titleType: LobbyTitleType
  swiperRowsNumber: number
  isSwiperBlock: boolean
}>

type Section = LobbySectionProps & SwiperShapeProps

const defaultItemsCounter = 12

/**
 * Counts the empty tiles of one row. A swiper of games gets 6, a jackpot swiper 3, and a games
 * list that is no swiper 12.
 */
function getSkeletonCount({ lobbyItemType, widgetId }: Section): number {
  const isSwiper = isSwiperWidget(widgetId)
  switch (lobbyItemType) {
    case LobbyItemType.GAMES_CATEGORY:
      // Tested before the swiper rule, so this widget gets 6 whether or not it counts as a swiper.
      if (widgetId === LobbyItemWidget.BIG_SMALL_ROWS_LIST) return 6
      return isSwiper ? (isJackpotWidget(widgetId) ? 3 : 6) : defaultItemsCounter
    case LobbyItemType.TOP_WINNERS:
    case LobbyItemType.PROMOTIONS:
      return isSwiper ? 3 : defaultItemsCounter
    case LobbyItemType.BANNERS:
      return 2
    case LobbyItemType.SPORTLINE_TOP_MATCHES:
      return 3
    default:
      return isSwiper && lobbyItemType === LobbyItemType.GROUPS ? 10 : defaultItemsCounter
  }
}

/**
 * An undefined entry is a tile without content. A games swiper of two rows gets 6 * 2 = 12 of
 * them, and a missing row count stands for one row.
 */
function getEmptyPlaces(section: Section): LobbyTiles {
  return Array.from({ length: getSkeletonCount(section) * (section.rowsNumber ?? 1) }, () => undefined)
}

/** `hasNames` tells that the page names its games, which the smallest and the panelled tiles never do. */
function describeShape(look: LobbySkeleton, hasNames: boolean): Section {
  // A missing type and the jackpots type both take the shape of a games category, so the later
  // checks against GAMES_CATEGORY hold for them too.
  const lobbyItemType =
    !look.typeId || look.typeId === LobbyItemType.JACKPOTS ? LobbyItemType.GAMES_CATEGORY : look.typeId
  const widgetId = look.widgetId ?? LobbyItemWidget.LIST
  const gridType = look.gridType ?? LobbyGridType.DEFAULT
  // Rows fall back with `||`, not `??`, so that a count of 0 also becomes 1. With 0 rows the
  // skeleton would have no places at all.
  return {
    lobbyItemType,
    widgetId,
    gridType,
    titleType: look.titleType ?? undefined,
    isItemNameVisible:
      hasNames &&
      lobbyItemType === LobbyItemType.GAMES_CATEGORY &&
      gridType !== LobbyGridType.SMALL &&
      widgetId !== LobbyItemWidget.BIG_SMALL_ROWS_LIST &&
      widgetId !== LobbyItemWidget.SQUARE_ROWS_LIST &&
      !isJackpotWidget(widgetId),
    rowsNumber: look.swiperRowsNumber || 1,
    isSwiperBlock: !!look.isSwiperBlock,
  }
}

/**
 * The shape has to come first, because the number of empty places depends on its type, widget and
 * rows.
 */
export function describeSkeleton(skeleton: LobbySkeleton, hasNames: boolean): Section {
  const shape = describeShape(skeleton, hasNames)
  return {
    ...shape,
    lobbyItems: getEmptyPlaces(shape),
    showSkeleton: true,
    topWinnersFilter: shape.lobbyItemType === LobbyItemType.TOP_WINNERS ? EgsTopWinnersFilter.MONTH : undefined,
  }
}

function getTiles(item: LobbyItem, shape: Section): LobbyTiles {
  switch (item.typeId) {
    case LobbyItemType.GAMES_CATEGORY:
      return item.games
    case LobbyItemType.TOP_WINNERS:
      // Winners can still be awaited when the item itself is there. The places then follow the
      // item's own shape, for example 3 in a swiper of one row.
      return item.showSkeleton ? getEmptyPlaces(shape) : item.winners
    case LobbyItemType.PROMOTIONS:
      return item.promotions
    case LobbyItemType.GROUPS:
      return item.groups
    case LobbyItemType.BANNERS:
      return item.banners
    case LobbyItemType.SPORTLINE_TOP_MATCHES:
      return item.events
    case LobbyItemType.ALL_TOP_WINNERS:
      return []
  }
}

/**
 * An item that is neither favourites nor history falls through to the winners test, and whatever
 * is left is a default section.
 */
function getConfiguration(item: LobbyItem): LobbyItemConfiguration {
  if (isFavoriteLobbyItem(item)) return LobbyItemConfiguration.MY_GAMES
  if (isHistoryLobbyItem(item)) return LobbyItemConfiguration.HISTORY_GAMES
  return isLobbyTopWinnersItem(item) ? LobbyItemConfiguration.TOP_WINNERS : LobbyItemConfiguration.DEFAULT
}

export function describeItem(
  item: LobbyItem,
  page: { hasNames: boolean; isLight: boolean; lazyLoadPagesCounter: number },
): Section {
  const { typeId, widgetId, titleType, widgetOptions, iconUrl } = item
  // The item's own type, widget and title are written after the spread, so they win over widget
  // options of the same name.
  const shape = describeShape({ ...widgetOptions, typeId, widgetId, titleType }, page.hasNames)
  const games = isLobbyGamesItem(item) ? item : undefined
  const winners = isLobbyTopWinnersItem(item) ? item : undefined
  // Games and winners are the sections read page by page here. For the others this is undefined,
  // and the paging flags below come out false.
  const paged = games ?? winners

  // The load-more button belongs to games and shows while a page loads or when the loading counter
  // is a multiple of the page's counter: with 3 that is at 0, 3 and 6, but not at 4. A page
  // counter of 0 hides it and keeps the remainder from being taken by zero. A failed page counts
  // as failed only while a next one exists.
  return {
    ...shape,
    lobbyItems: getTiles(item, shape),
    configuration: getConfiguration(item),
    isSwiperAuto: !!widgetOptions?.isSwiperAuto,
    headerName: item.name ?? '',
    headerIcon: (page.isLight && iconUrl?.light) || iconUrl?.dark || undefined,
    headerNtBadge: games?.category.ntBadge ?? undefined,
    actionLabel: item.allButtonText ?? undefined,
    removeAllButtonEnabled: !!item.removeAllButtonEnabled,
    topWinnersFilter: winners?.filter ?? undefined,
    hasNext: !!paged?.next,
    isMoreLoading: !!paged?.isLoading,
    isPageFailed: !!paged?.isPageFailed && !!paged.next,
    isLoadMoreButtonVisible:
      !!games &&
      page.lazyLoadPagesCounter > 0 &&
      (!!games.isLoading || (games.loadingCounter ?? 0) % page.lazyLoadPagesCounter === 0),
  }
}

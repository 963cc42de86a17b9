/*
 * Selects the blocks that a lobby page is laid out from. There is one fragment per kind of block,
 * and LobbyLayoutItemFields joins them: it takes the common fields of AbstractLobbyItem and then,
 * through `... on`, the part that fits the block's actual type. A new kind therefore needs its
 * fragment, a `... on` branch and an entry in the `fragments` list; without the branch its blocks
 * arrive with the common fields alone.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { bannerContentFields } from './banners'
import { paginationCursorItemFields } from './common'
import { egsGameCategoriesFields, egsGroupFields, egsTopWinnerFields } from './games'

/**
 * Spread outside the type branches, so these fields come with a block of whatever kind. `typeId`
 * and `widgetId` are thus present even where no branch matches.
 */
export const abstractLobbyItemFields: Fragment = {
  name: 'AbstractLobbyItemFields',
  on: 'AbstractLobbyItem',
  select: `
    name typeId widgetId allButtonText
    widgetOptions { swiperRowsNumber gridType isSwiperAuto isSwiperBlock }
    iconUrl { dark light }
    titleType redirectPath removeAllButtonEnabled rowsAfter isBottomCategory
  `,
}

/**
 * The entries have the same shape as those of LobbyBannerItemFields but come under `promotions`,
 * with a `url` for the block.
 */
export const lobbyPromotionsItemFields: Fragment = {
  name: 'LobbyPromotionsItemFields',
  on: 'LobbyPromotionsItem',
  select: 'url promotions { ...BannerContentFields }',
  fragments: [bannerContentFields],
}

export const lobbyGroupsItemFields: Fragment = {
  name: 'LobbyGroupsItemFields',
  on: 'LobbyGroupsItem',
  select: 'groups { ...EgsGroupFields }',
  fragments: [egsGroupFields],
}

/**
 * `next` is on the block itself here, while LobbyAllTopWinnersItemFields has one within each of
 * its lists.
 */
export const lobbyTopWinnersItemFields: Fragment = {
  name: 'LobbyTopWinnersItemFields',
  on: 'LobbyTopWinnersItem',
  select: `
    category { ...EgsGameCategoriesFields }
    filter gameType
    winners { ...EgsTopWinnerFields }
    next { ...PaginationCursorItemFields }
  `,
  fragments: [egsGameCategoriesFields, egsTopWinnerFields, paginationCursorItemFields],
}

/**
 * The fragment's name has "Banner" in the singular, while the type is LobbyBannersItem. A spread
 * must use the first and a `... on` the second.
 */
export const lobbyBannerItemFields: Fragment = {
  name: 'LobbyBannerItemFields',
  on: 'LobbyBannersItem',
  select: 'banners { ...BannerContentFields }',
  fragments: [bannerContentFields],
}

/**
 * `events` has no selection of its own, which GraphQL allows only for leaf values. The block thus
 * brings no match objects whose fields could be picked here.
 */
export const lobbySportlineTopMatchesItemFields: Fragment = {
  name: 'LobbySportlineTopMatchesItemFields',
  on: 'LobbySportlineTopMatchesItem',
  select: 'events flags ctag vtag',
}

/**
 * Casino and sport winners page separately, since each list has its own `next`. Their entries
 * differ as well: a sport winner has odds and bet events instead of a game, and its player has
 * only `name` and `login`, with no avatar or `publicId`.
 */
export const lobbyAllTopWinnersItemFields: Fragment = {
  name: 'LobbyAllTopWinnersItemFields',
  on: 'LobbyAllTopWinnersItem',
  select: `
    egsTopWinners { winners { ...EgsTopWinnerFields } next { ...PaginationCursorItemFields } }
    sportTopWinners {
      winners { odds sportBetEvents { eventId eventName } winAmount { currency value } player { name login } }
      next { ...PaginationCursorItemFields }
    }
    primaryTab
  `,
  fragments: [egsTopWinnerFields, paginationCursorItemFields],
}

/** A lobby block of any kind; an unknown kind has only the common fields. */
export const lobbyLayoutItemFields: Fragment = {
  name: 'LobbyLayoutItemFields',
  on: 'AbstractLobbyItem',
  select: `
    ...AbstractLobbyItemFields
    ... on LobbyGamesCategoryItem { category { ...EgsGameCategoriesFields } next { ...PaginationCursorItemFields } }
    ... on LobbyPromotionsItem { ...LobbyPromotionsItemFields }
    ... on LobbyGroupsItem { ...LobbyGroupsItemFields }
    ... on LobbyTopWinnersItem { ...LobbyTopWinnersItemFields }
    ... on LobbyBannersItem { ...LobbyBannerItemFields }
    ... on LobbySportlineTopMatchesItem { ...LobbySportlineTopMatchesItemFields }
    ... on LobbyAllTopWinnersItem { ...LobbyAllTopWinnersItemFields }
  `,
  fragments: [
    abstractLobbyItemFields,
    egsGameCategoriesFields,
    paginationCursorItemFields,
    lobbyPromotionsItemFields,
    lobbyGroupsItemFields,
    lobbyTopWinnersItemFields,
    lobbyBannerItemFields,
    lobbySportlineTopMatchesItemFields,
    lobbyAllTopWinnersItemFields,
  ],
}

/*
 * Makes the building blocks of a lobby: strips and grids of games, winners, providers, promotions,
 * banners and top matches. Each block pairs a look, fixed when the block is made, with a build
 * function that fetches its content for one call. Since the look needs no call, a skeleton can be
 * drawn from it before any content exists, and build reuses the same look so that both agree. A
 * build that returns undefined takes its section off the page.
 */
import {
  EgsTopWinnersFilter,
  EgsTopWinnersGameType,
  LobbyGameType,
  LobbyGridType,
  LobbyItemType,
  LobbyItemWidget,
  LobbyTitleType,
  TopWinnersTabType,
} from '@/api/enums/casino'
import type { LobbyInput, LobbyItemFields, LobbyLayoutItem } from '@/api/types/casino/lobby'
import { isSwiperWidget } from '@/casino/lobby/data/lobbyWidgets'
import { lobbyBanners, lobbyPromotions } from '@backend/casino/banners'
import { useCatalogueSettings } from '@backend/casino/catalogue/catalogue'
import type { Category } from '@backend/casino/catalogue/categories'
import { gamesOfCategory, pageOf, withoutBlocked } from '@backend/casino/catalogue/gameLists'
import { matchProviders } from '@backend/casino/catalogue/operations'
import { categoryRecord, gameRecord, groupRecord } from '@backend/casino/catalogue/records'
import { casinoPicture } from '@backend/casino/pictures/addresses'
import type { MotifName } from '@backend/casino/pictures/motifs'
import { sportWinners, topWinners } from '@backend/casino/winners'
import type { Call } from '@backend/core/sessions'
import { eventRecord } from '@backend/line/answers/eventRecords'
import { headlineEvents } from '@backend/line/answers/showcases'
import { issueVersionTag } from '@backend/line/answers/versionTags'
import { useRootSettings } from '@backend/system/rootSettings'

/**
 * Games in one row of a short section, before the number of rows is taken into account.
 */
const SHORT_SECTION = 12

/** What is known of a section before its content: enough for its skeleton. */
export interface Look {
  typeId: LobbyItemType
  widgetId: LobbyItemWidget
  gridType: LobbyGridType
  titleType: LobbyTitleType
  /**
   * Besides the layout, this sets how many games a short section is given.
   */
  swiperRowsNumber: number
  isSwiperBlock: boolean
}

export interface Section {
  look: Look
  /** It shows to some customers only, so no skeleton stands for it. */
  isPersonal?: boolean
  /** Nothing when there is nothing to show. */
  build(call: Call, input: LobbyInput): LobbyLayoutItem | undefined
}

interface GamesOptions
  extends Partial<Look>, Pick<LobbyItemFields, 'name' | 'allButtonText' | 'removeAllButtonEnabled'> {
  /** A grid that pages as far as it goes. Any other grid is short, so that what follows it can be reached. */
  isEndless?: boolean
  /**
   * Keeps the section when no game is left to list; without it the section disappears.
   */
  isShownEmpty?: boolean
  /**
   * Passed on to the Section, where it decides whether a skeleton may stand for it.
   */
  isPersonal?: boolean
}

/**
 * Picks out the look's own fields, so the other games options passed in do not end up in a
 * skeleton. A field left undefined takes its default: one swipeable row in the default grid.
 */
function lookOf(typeId: LobbyItemType, options: Partial<Look> = {}): Look {
  const {
    widgetId = LobbyItemWidget.SWIPE_LIST,
    gridType = LobbyGridType.DEFAULT,
    titleType = LobbyTitleType.DEFAULT,
  } = options
  const { swiperRowsNumber = 1, isSwiperBlock = false } = options
  return { typeId, widgetId, gridType, titleType, swiperRowsNumber, isSwiperBlock }
}

function commonFields(call: Call, typeName: string, look: Look, name: string, icon?: MotifName) {
  const { widgetId, titleType, gridType, swiperRowsNumber, isSwiperBlock } = look
  // Without a motif this stays undefined and the answer carries null for the icon. With one, the
  // same picture serves the dark and the light theme.
  const iconUrl = icon && casinoPicture(call, `icons/${icon}`).src
  return {
    __typename: [typeName, 'AbstractLobbyItem'],
    name,
    widgetId,
    titleType,
    widgetOptions: { gridType, swiperRowsNumber, isSwiperBlock, isSwiperAuto: false },
    iconUrl: iconUrl ? { dark: iconUrl, light: iconUrl } : null,
    allButtonText: isSwiperWidget(widgetId) ? 'All' : null,
  }
}

export function games(category: Category, options: GamesOptions = {}): Section {
  const look = lookOf(LobbyItemType.GAMES_CATEGORY, options)
  // An allButtonText of null removes the button, while undefined keeps the default from
  // commonFields. That is why build tests for undefined before it overrides the field.
  const { isEndless, isShownEmpty, isPersonal, removeAllButtonEnabled, allButtonText } = options

  function build(call: Call, { group, excludeGameIds, page = 0 }: LobbyInput): LobbyLayoutItem | undefined {
    // Blocked games, other providers' games and excluded ids go before the list is cut into pages.
    // Filtering afterwards would leave pages short and shift the offsets.
    const listed = withoutBlocked(gamesOfCategory(call, category)).filter(
      ({ id, provider }) => (!group || provider.id === group) && !excludeGameIds?.includes(id),
    )
    // Emptiness is judged on the whole filtered list, not on the requested page.
    if (listed.length === 0 && !isShownEmpty) return undefined
    // A short section gets 12 games for one row and 24 for two; the cap of two keeps it at 24 for
    // three rows or more.
    const limit = isEndless ? useCatalogueSettings(call).pageSize : SHORT_SECTION * Math.min(2, look.swiperRowsNumber)
    // Only an endless grid follows the requested page: with a page size of 20, page 2 starts at
    // offset 40. Other sections start at 0 whatever page is asked for. A short grid also answers
    // null for next, so that it ends where it is cut, while a swiper passes on what pageOf gave.
    const { items, next } = pageOf(listed, limit, isEndless ? page * limit : 0)
    return {
      ...commonFields(call, 'LobbyGamesCategoryItem', look, options.name ?? category.name, category.icon),
      ...(allButtonText !== undefined && { allButtonText }),
      typeId: LobbyItemType.GAMES_CATEGORY,
      removeAllButtonEnabled,
      category: categoryRecord(call, category),
      games: items.map((game) => gameRecord(call, game)),
      next: isEndless || isSwiperWidget(look.widgetId) ? next : null,
    }
  }
  return { look, isPersonal, build }
}

/**
 * Hands the look back to the build function, so a section states its look once and its content
 * cannot drift from its skeleton.
 */
function section(
  look: Look,
  build: (call: Call, input: LobbyInput, look: Look) => LobbyLayoutItem | undefined,
): Section {
  return { look, build: (call, input) => build(call, input, look) }
}

export function winners(category: Category, widgetId: LobbyItemWidget): Section {
  // Every category that is not live counts as slots here.
  const gameType = category.type === LobbyGameType.LIVE ? EgsTopWinnersGameType.LIVE : EgsTopWinnersGameType.SLOTS
  // The same value selects the winners and is sent along with them, so the client can tell which
  // period the list covers.
  const filter = EgsTopWinnersFilter.MONTH
  return section(lookOf(LobbyItemType.TOP_WINNERS, { widgetId }), (call, _, look) => ({
    ...commonFields(call, 'LobbyTopWinnersItem', look, category.name, category.icon),
    ...topWinners(call, { gameType, filter }),
    typeId: LobbyItemType.TOP_WINNERS,
    category: categoryRecord(call, category),
    gameType,
    filter,
  }))
}

/**
 * The lobby's type goes into the match, so the slots and live lobbies can list different providers
 * from this one section.
 */
export const providers = section(lookOf(LobbyItemType.GROUPS), (call, { type }, look) => ({
  ...commonFields(call, 'LobbyGroupsItem', look, 'Providers', 'lantern'),
  typeId: LobbyItemType.GROUPS,
  groups: matchProviders(call, { type })
    .filter(({ isBlocked }) => !isBlocked)
    .map((provider) => groupRecord(call, provider)),
}))

export const promotions = section(lookOf(LobbyItemType.PROMOTIONS), (call, _, look) => ({
  ...commonFields(call, 'LobbyPromotionsItem', look, 'Promotions', 'candy'),
  typeId: LobbyItemType.PROMOTIONS,
  url: '/promo',
  promotions: lobbyPromotions(call),
}))

/**
 * The title is hidden, yet the item still carries a name like the others. No motif is given, so
 * its icon is null.
 */
export const banners = section(
  lookOf(LobbyItemType.BANNERS, { titleType: LobbyTitleType.HIDDEN }),
  (call, _, look) => ({
    ...commonFields(call, 'LobbyBannersItem', look, 'More to play'),
    typeId: LobbyItemType.BANNERS,
    banners: lobbyBanners(call),
  }),
)

export const topMatches = section(lookOf(LobbyItemType.SPORTLINE_TOP_MATCHES), (call, { sportlineFlags }, look) => {
  // The flags arrive as one comma-separated string: 'a,b' becomes two flags for the event records.
  // The answer returns the string as it came.
  const flags = sportlineFlags?.split(',') ?? []
  const events = headlineEvents(call).map((event) => eventRecord(call, event, { flags }))
  // With no headline events the whole section goes, before a version tag is issued for it.
  if (events.length === 0) return undefined
  return {
    ...commonFields(call, 'LobbySportlineTopMatchesItem', look, 'Top matches', 'ball'),
    typeId: LobbyItemType.SPORTLINE_TOP_MATCHES,
    events,
    flags: sportlineFlags,
    ctag: useRootSettings(call).ctag,
    vtag: issueVersionTag(call),
  }
})

/**
 * Casino and sports winners travel together in one item, with the casino tab as the one to open
 * first. The limit of five applies to the casino list.
 */
export const allWinners = section(
  lookOf(LobbyItemType.ALL_TOP_WINNERS, { widgetId: LobbyItemWidget.LIST }),
  (call, _, look) => ({
    ...commonFields(call, 'LobbyAllTopWinnersItem', look, 'Big wins', 'cup'),
    typeId: LobbyItemType.ALL_TOP_WINNERS,
    egsTopWinners: topWinners(call, { limit: 5 }),
    sportTopWinners: { winners: sportWinners(call) },
    primaryTab: TopWinnersTabType.EGS,
  }),
)

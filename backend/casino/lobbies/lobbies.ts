/*
 * Decides which sections make up each casino lobby, category page and provider page, and builds
 * them for a request. The sections are made once, at load, and shared between lobbies; they hold a
 * look and a build function but no customer data. A request picks its list by category first, then
 * provider group, then lobby type, and each section then builds its own content. The skeletons are
 * cut from the same lists, so a change to a list's order or looks changes its skeleton too.
 */
import { mapValues } from 'lodash-es'
import { LobbyGridType, LobbyItemWidget, LobbyTitleType, LobbyType } from '@/api/enums/casino'
import type { LobbyInput, LobbyResult } from '@/api/types/casino/lobby'
import {
  EgsGamesCategoryId,
  isEgsHistoryCategory,
  isEgsTopWinnersCategory,
} from '@/casino/lobby/data/EgsGamesCategoryId'
import { CATEGORIES as C, type Category, findCategory } from '@backend/casino/catalogue/categories'
import type { Call } from '@backend/core/sessions'
import { allWinners, banners, games, promotions, providers, type Section, topMatches, winners } from './sections'

const { LIST, SWIPE_LIST, SQUARE_LIST, JACKPOT_LIST } = LobbyItemWidget
const { SQUARE_SWIPE_LIST, JACKPOT_SWIPE_LIST, BIG_SMALL_ROWS_LIST, SQUARE_ROWS_LIST } = LobbyItemWidget

const endless = (category: Category, widgetId = LIST) => games(category, { widgetId, isEndless: true })
/**
 * Being personal, the strip is left out of the skeletons other than the search's. The slots
 * skeleton therefore starts at the popular games and ends, after four looks, at the new ones.
 */
const recentStrip = (category: Category) => games(category, { gridType: LobbyGridType.SMALL, isPersonal: true })
const jackpots = games(C.jackpots, { widgetId: JACKPOT_SWIPE_LIST })
const newGames = games(C.new, { widgetId: SQUARE_SWIPE_LIST })
const liveTables = games(C.popularLive, { name: 'Live tables' })

const recentGrid = (category: Category) =>
  games(category, { widgetId: LIST, isEndless: true, isShownEmpty: true, removeAllButtonEnabled: true })

/**
 * Both grids are shown even when empty, so a customer without favorites or recent games still gets
 * the page with its two headings.
 */
const myGames = (favorites: Category, recent: Category) => [
  games(favorites, { widgetId: LIST, isEndless: true, isShownEmpty: true }),
  recentGrid(recent),
]

const SLOTS_MY_GAMES = myGames(C.favorites, C.recent)
const LIVE_MY_GAMES = myGames(C.liveFavorites, C.recentLive)
/**
 * The provider lists name no provider. The group in the request reaches each section's build,
 * which keeps that provider's games only.
 */
const SLOTS_PROVIDER = [games(C.popular), newGames, endless(C.allSlots)]
const LIVE_PROVIDER = [games(C.popularLive), endless(C.allLive)]

/**
 * The order here is the order on the page. Where a lobby has an endless grid, it stands last,
 * since a section below it would be hard to reach.
 */
const LOBBIES: Record<LobbyType, readonly Section[]> = {
  [LobbyType.SLOTS]: [
    recentStrip(C.recentSlots),
    games(C.popular, { swiperRowsNumber: 2 }),
    jackpots,
    providers,
    newGames,
    promotions,
    games(C.exclusive, { widgetId: BIG_SMALL_ROWS_LIST }),
    winners(C.slotWinners, SWIPE_LIST),
    games(C.classics, { swiperRowsNumber: 2, isSwiperBlock: true, gridType: LobbyGridType.SMALL }),
    banners,
    endless(C.allSlots),
  ],
  [LobbyType.LIVE_CASINO]: [
    recentStrip(C.recentLive),
    games(C.popularLive, { gridType: LobbyGridType.LARGE }),
    games(C.roulette),
    games(C.blackjack),
    providers,
    games(C.shows, { widgetId: SQUARE_ROWS_LIST }),
    topMatches,
    winners(C.liveWinners, SWIPE_LIST),
    endless(C.allLive),
  ],
  // Their categories have no pages to lead to.
  [LobbyType.FASTGAMES]: [
    games(C.popularQuick, { widgetId: SQUARE_SWIPE_LIST, allButtonText: null }),
    games(C.quickSport, { allButtonText: null }),
    endless(C.allQuick),
  ],
  [LobbyType.HOME]: [
    games(C.popular, { name: 'Popular slots' }),
    topMatches,
    jackpots,
    liveTables,
    banners,
    allWinners,
  ],
  [LobbyType.CUSTOM]: [games(C.popular), liveTables, endless(C.new, SQUARE_LIST)],
  [LobbyType.SEARCH]: [
    games(C.recentOfAll, {
      widgetId: LIST,
      gridType: LobbyGridType.SMALL,
      titleType: LobbyTitleType.SMALL,
      removeAllButtonEnabled: true,
      isPersonal: true,
    }),
    games(C.popular, { widgetId: LIST, gridType: LobbyGridType.SMALL, titleType: LobbyTitleType.SMALL }),
  ],
  [LobbyType.LOYALTY_PROGRAM]: [
    games(C.popular, { name: 'Earn points in', swiperRowsNumber: 2, isSwiperBlock: true, allButtonText: null }),
  ],
  [LobbyType.SLOTS_GAME_PAGE]: [games(C.popular, { name: 'You may also like' }), newGames, jackpots],
  [LobbyType.LIVE_GAME_PAGE]: [games(C.popularLive, { name: 'Other tables' }), games(C.shows)],
}

/**
 * The order of the checks matters. My games and the history categories are answered before the
 * lookup, with lists that depend only on whether the lobby is live. An id that findCategory does
 * not know gives an empty lobby rather than an error.
 */
function sectionsOfCategory(id: string, isLive: boolean): readonly Section[] {
  if (id === EgsGamesCategoryId.MY_GAMES) return isLive ? LIVE_MY_GAMES : SLOTS_MY_GAMES
  if (isEgsHistoryCategory(id)) return [recentGrid(isLive ? C.recentLive : C.recent)]
  const category = findCategory(id, isLive)
  if (!category) return []
  if (isEgsTopWinnersCategory(id)) return [winners(category, LIST)]
  // The jackpots and the new games swipe sideways in the mixed lobbies, but on a page of their own
  // they become endless grids with a widget of their own.
  if (category === C.jackpots) return [endless(category, JACKPOT_LIST)]
  return [endless(category, category === C.new ? SQUARE_LIST : LIST)]
}

function sectionsOf({ type, group, category }: LobbyInput): readonly Section[] {
  const isLive = type === LobbyType.LIVE_CASINO
  // A category wins over a provider group. When both are given, the category's page is chosen, and
  // its games are still narrowed to the group as they are built.
  if (category) return sectionsOfCategory(category, isLive)
  if (group && isLive) return LIVE_PROVIDER
  // Only the slots and live lobbies have a provider version; for other types a group does not
  // change the choice of sections. A type without an entry gives no sections.
  return group && type === LobbyType.SLOTS ? SLOTS_PROVIDER : (LOBBIES[type] ?? [])
}

export function getLobby(input: LobbyInput, call: Call): LobbyResult {
  // A section that returns undefined becomes an empty array, which flatMap drops, so the client
  // gets no gap or null in the items.
  return { items: sectionsOf(input).flatMap(({ build }) => build(call, input) ?? []) }
}

/** Taken from the lobbies themselves, so that nothing jumps when one arrives. */
export const EGS_SKELETONS = mapValues(
  {
    home: LOBBIES.HOME,
    search: LOBBIES.SEARCH,
    loyalty: LOBBIES.LOYALTY_PROGRAM,
    fastGames: LOBBIES.FASTGAMES,
    slotsAllTab: LOBBIES.SLOTS,
    liveAllTab: LOBBIES.LIVE_CASINO,
    slotsProvider: SLOTS_PROVIDER,
    liveProvider: LIVE_PROVIDER,
    slotsMyTab: SLOTS_MY_GAMES,
    liveMyTab: LIVE_MY_GAMES,
    slotsGamePage: LOBBIES.SLOTS_GAME_PAGE,
    liveGamePage: LOBBIES.LIVE_GAME_PAGE,
  },
  // The search itself leaves out its first, the recent games, for a guest.
  (sections, name) =>
    sections.flatMap(({ look, isPersonal }) => (isPersonal && name !== 'search' ? [] : [look])).slice(0, 4),
)

/*
 * Defines the lobby categories and decides which games belong to each. category() joins the check
 * of a game's type with a test of its own into one `has` function, which filters and records then
 * call. CATEGORIES holds them all; GAME_CATEGORIES and TABS choose from it for a game's record and
 * for the lobby tabs. The favourite and recent categories test no more than the type, so the
 * customer's own games must be picked before `has` is applied, as gamesOfCategory does.
 */
import { EgsGameType, LobbyGameType } from '@/api/enums/casino'
import { EgsGamesCategoryId as Id } from '@/casino/lobby/data/EgsGamesCategoryId'
import type { MotifName } from '@backend/casino/pictures/motifs'
import type { Game } from './game'

export interface Category {
  id: string
  name: string
  url: string
  /**
   * With ALL, games of every type may belong to it.
   */
  type: LobbyGameType
  /**
   * The motif drawn as its icon.
   */
  icon: MotifName
  /** Whether a game of its type belongs to it. */
  has(game: Game): boolean
}

const { SLOTS, LIVE, FASTGAMES, ALL } = LobbyGameType

function category(
  id: string,
  name: string,
  url: string,
  type: LobbyGameType,
  icon: MotifName,
  wanted: Category['has'],
) {
  // The type is compared as text, since the lobby's types are matched against String(typeId). It
  // goes before the category's own test: a popular live table is refused by `popular`, which is
  // for slots, and accepted by `popularLive`. As `has` uses no `this`, it can be taken out of its
  // category and passed straight to a filter.
  const has = (game: Game) => (type === ALL || String(game.typeId) === type) && wanted(game)
  return { id, name, url, type, icon, has } satisfies Category
}

/**
 * For categories where the type alone decides.
 */
const any = () => true
const isPopular = (game: Game) => !!game.isPopular
/**
 * Makes a test that accepts a game if its motif is one of those given: showing('cherries',
 * 'seven') takes either.
 */
const showing =
  (...motifs: MotifName[]) =>
  (game: Game) =>
    motifs.includes(game.motif)

/**
 * Addresses repeat from lobby to lobby, 'popular' three times, so a lookup goes by id. A jackpot
 * seed of zero counts as no jackpot. The order of entries matters too, because findCategory takes
 * the first with a given id.
 */
export const CATEGORIES = {
  popular: category('POPULAR', 'Popular', 'popular', SLOTS, 'flame', isPopular),
  new: category('NEW', 'New', 'new', SLOTS, 'star', ({ fields }) => !!fields.isNew),
  jackpots: category('JACKPOTS', 'Jackpots', 'jackpots', SLOTS, 'chest', ({ jackpotSeed }) => !!jackpotSeed),
  exclusive: category('EXCLUSIVE', 'Only at Mirk', 'exclusive', SLOTS, 'crown', ({ fields }) => !!fields.exclusive),
  bonusBuy: category('BONUS_BUY', 'Bonus buy', 'bonus-buy', SLOTS, 'gem', ({ hasBonusBuy }) => !!hasBonusBuy),
  classics: category(
    'CLASSICS',
    'Classics',
    'classics',
    SLOTS,
    'cherries',
    showing('cherries', 'seven', 'bell', 'clover'),
  ),
  slotWinners: category(Id.TOP_WINNERS_SLOTS, 'Top winners', 'top-winners', SLOTS, 'cup', any),
  allSlots: category(Id.ALL_GAMES_SLOTS, 'All games', 'all-games', SLOTS, 'seven', any),

  popularLive: category('POPULAR_LIVE', 'Popular', 'popular', LIVE, 'flame', isPopular),
  roulette: category('ROULETTE', 'Roulette', 'roulette', LIVE, 'roulette', showing('roulette')),
  blackjack: category('BLACKJACK', 'Blackjack', 'blackjack', LIVE, 'cards', showing('cards')),
  baccarat: category('BACCARAT', 'Baccarat', 'baccarat', LIVE, 'chip', showing('chip')),
  shows: category('SHOWS', 'Game shows', 'shows', LIVE, 'wheel', showing('wheel')),
  liveWinners: category(Id.TOP_WINNERS_LIVE, 'Top winners', 'top-winners', LIVE, 'cup', any),
  allLive: category(Id.ALL_GAMES_LIVE, 'All tables', 'all-games', LIVE, 'dice', any),

  popularQuick: category('POPULAR_QUICK', 'Popular', 'popular', FASTGAMES, 'flame', isPopular),
  quickSport: category('QUICK_SPORT', 'Quick sports', 'sport', FASTGAMES, 'ball', showing('ball')),
  allQuick: category('ALL_QUICK', 'All quick games', 'all-games', FASTGAMES, 'rocket', any),

  // These pick from the customer's own games.
  favorites: category(Id.FAVOURITE_GAMES, 'Favourites', 'favorite', ALL, 'heart', any),
  liveFavorites: category(Id.FAVOURITE_GAMES, 'Favourites', 'favorite', LIVE, 'heart', any),
  recent: category(Id.HISTORY_GAMES, 'Recently played', 'recent-games', ALL, 'clock', any),
  recentOfAll: category(Id.HISTORY_GAMES_ALL, 'Recently played', 'recent-games', ALL, 'clock', any),
  recentSlots: category(Id.HISTORY_GAMES_SLOTS, 'Recently played', 'recent-games', SLOTS, 'clock', any),
  recentLive: category(Id.HISTORY_LIVE_GAMES, 'Recently played', 'recent-games', LIVE, 'clock', any),
}

/**
 * A short name for the selections below, which hold the same objects and not copies.
 */
const C = CATEGORIES

/** The categories that a game's record names. */
export const GAME_CATEGORIES: readonly Category[] = [
  C.popular,
  C.new,
  C.jackpots,
  C.exclusive,
  C.bonusBuy,
  C.classics,
  C.roulette,
  C.blackjack,
  C.baccarat,
  C.shows,
  C.quickSport,
]

/** The tabs of each kind of lobby. */
export const TABS: Partial<Record<EgsGameType, readonly Category[]>> = {
  [EgsGameType.SLOTS]: [C.popular, C.new, C.jackpots, C.exclusive, C.bonusBuy, C.classics, C.slotWinners],
  [EgsGameType.LIVE]: [C.popularLive, C.roulette, C.blackjack, C.baccarat, C.shows, C.liveWinners],
  [EgsGameType.FASTGAMES]: [C.popularQuick, C.quickSport],
}

/**
 * The two favourites categories share an id. A live lobby gets the one limited to live games;
 * otherwise the search meets `favorites` first, as it is declared before `liveFavorites`. An id
 * that nobody has gives undefined.
 */
export function findCategory(id: string, isLive = false): Category | undefined {
  if (id === Id.FAVOURITE_GAMES && isLive) return C.liveFavorites
  return Object.values(C).find((candidate) => candidate.id === id)
}

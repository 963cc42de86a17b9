/*
 * Makes the catalogue of games and finds games in it by id or by address. Fixed games stand at
 * both ends, and between them come invented ones, drawn from a random source with a fixed seed, so
 * the same count gives the same games. Finished catalogues are kept by count and shared between
 * worlds. What differs from world to world lives in useCatalogueSettings; its patches are not
 * applied to the games here, but when a record is made.
 */
import { memoize } from 'lodash-es'
import { EgsAvailabilityStatus, EgsGameType } from '@/api/enums/casino'
import type { EgsAvailability } from '@/api/types/casino/games'
import { defineState, type World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { createRandom, type Random } from '@backend/line/random'
import { GAMES, LEADING_GAMES, SPECIAL_GAMES } from './fixtures'
import { createGame, type Game, type GameFields } from './game'
import { ALL_PROVIDERS, type Provider, PROVIDERS } from './providers'
import { FIRST_WORDS, LIVE_THEMES, QUICK_SPORT_THEME, QUICK_THEMES, SLOT_THEMES, type Theme } from './themes'

const FIRST_ID = 1000
const SEATS = 7

/** Of every fifty games two are live tables and one is a quick game. */
function typeAt(index: number): EgsGameType {
  // Indexes 3, 28 and 53 are live tables, 9 and 59 quick games. The two tests cannot meet, since 9
  // leaves 9 when divided by 25.
  if (index % 25 === 3) return EgsGameType.LIVE
  return index % 50 === 9 ? EgsGameType.FASTGAMES : EgsGameType.SLOTS
}

/**
 * Blocked providers are left out, so no game is invented for them.
 */
const providersOf = memoize((typeId: EgsGameType) =>
  ALL_PROVIDERS.filter((provider) => provider.typeId === typeId && !provider.isBlocked),
)

/**
 * Successive looks step through the themes in turn, which keeps neighbouring slots apart in motif.
 * The quick sport provider is tested first, because its type alone would give it the ordinary
 * quick themes.
 */
function themeOf(provider: Provider, look: number): Theme {
  if (provider === PROVIDERS.quickSport) return QUICK_SPORT_THEME
  if (provider.typeId === EgsGameType.SLOTS) return itemAt(SLOT_THEMES, look % SLOT_THEMES.length)
  const themes = provider.typeId === EgsGameType.LIVE ? LIVE_THEMES : QUICK_THEMES
  return itemAt(themes, look % themes.length)
}

/** Deals each theme's names in a shuffled order. Once they run out, they come again as sequels. */
function createNamer(random: Random): (theme: Theme) => string {
  const decks = new Map<Theme, { names: string[]; dealt: number }>()
  return (theme) => {
    // A deck is shuffled when its theme first comes up and is then dealt on. In a deck of 100
    // names, the first 100 deals give plain names; deal 101 has round 1 and repeats the first name
    // with a 2 behind it. The round must be worked out before `dealt` goes up.
    const deck = decks.get(theme) ?? {
      names: random.shuffle(FIRST_WORDS.flatMap((word) => theme.nouns.map((noun) => `${word} ${noun}`))),
      dealt: 0,
    }
    decks.set(theme, deck)
    const round = Math.floor(deck.dealt / deck.names.length)
    const name = itemAt(deck.names, deck.dealt++ % deck.names.length)
    return round > 0 ? `${name} ${round + 1}` : name
  }
}

function seatsOf({ motif }: Theme, random: Random): EgsAvailability {
  if (motif !== 'cards') return { status: EgsAvailabilityStatus.AVAILABLE }
  // Only card tables have counted seats. The draw runs from 0 towards 10 and is capped at 7, so 7,
  // 8 and 9 all mean a full table.
  const current = Math.min(SEATS, Math.floor(random.between(0, SEATS + 3)))
  const whenFull = random.pick([EgsAvailabilityStatus.BET_BEHIND, EgsAvailabilityStatus.NOT_AVAILABLE])
  return { status: current < SEATS ? EgsAvailabilityStatus.AVAILABLE : whenFull, players: { current, total: SEATS } }
}

/** A longer catalogue begins with the games of a shorter one. */
function inventGames(count: number): Game[] {
  const random = createRandom(25)
  const nameFor = createNamer(random)
  const looks = new Map<EgsGameType, number>()

  return Array.from({ length: count }, (_, index) => {
    const typeId = typeAt(index)
    // Counted within the type: the next slot after look 2 gets 3, even if a live table stands
    // between them.
    const look = looks.get(typeId) ?? 0
    looks.set(typeId, look + 1)
    const provider = random.pick(providersOf(typeId))
    const theme = themeOf(provider, look)
    const isSlot = typeId === EgsGameType.SLOTS
    const isLive = typeId === EgsGameType.LIVE
    // Each draw moves the random source on, so adding, removing or reordering draws changes this
    // game and those after it. Draws behind `isSlot &&` or `!isLive &&` are skipped for other
    // types. The exponent puts jackpot seeds between about 3,200 and 794,000, with small ones more
    // common than large.
    return createGame({
      id: String(FIRST_ID + index),
      name: nameFor(theme),
      provider,
      motif: theme.motif,
      look,
      isPopular: random.chance(isSlot ? 0.1 : 0.3),
      hasBonusBuy: isSlot && random.chance(0.12),
      jackpotSeed: isSlot && random.chance(0.03) ? Math.round(10 ** random.between(3.5, 5.9)) : undefined,
      fields: {
        isNew: random.chance(0.08),
        exclusive: random.chance(0.03),
        hasDemo: !isLive && random.chance(0.96),
        availability: isLive ? seatsOf(theme, random) : undefined,
      },
    })
  })
}

/** No world changes a catalogue, so they share it. */
const catalogueOf = memoize((count: number) => {
  // The fixed games are part of the count: 5,000 leaves 4,982 to invent beside the 18 fixtures. A
  // count below 18 still returns all the fixtures.
  const invented = inventGames(Math.max(0, count - Object.keys(GAMES).length))
  const games: readonly Game[] = [...Object.values(LEADING_GAMES), ...invented, ...Object.values(SPECIAL_GAMES)]
  return { games, byId: new Map(games.map((game) => [game.id, game])) }
})

export const useCatalogueSettings = defineState(() => ({
  gameCount: 5000,
  pageSize: 24,
  /** What tests have changed, by game id. */
  patches: new Map<string, GameFields>(),
}))

export const allGames = (world: World) => catalogueOf(useCatalogueSettings(world).gameCount).games

export function findGame(world: World, id: string): Game | undefined {
  return catalogueOf(useCatalogueSettings(world).gameCount).byId.get(id)
}

/**
 * Both parts must match, so a game's address under another provider finds nothing. This walks the
 * list, while findGame uses the map.
 */
export function findGameByUrl(world: World, groupUrl: string, gameUrl: string): Game | undefined {
  return allGames(world).find(({ url, provider }) => url === gameUrl && provider.url === groupUrl)
}

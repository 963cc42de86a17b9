/*
 * Declares the games that stand in every catalogue, under keys by which other code can name them.
 * The helper fills in what an entry leaves out, and createGame derives the address from the name
 * and the type from the provider. The catalogue puts LEADING_GAMES before the invented games and
 * SPECIAL_GAMES after them, so the order of entries here shows in the lists.
 */
import { EgsAvailabilityStatus, EgsGameType, GameOpenMethod } from '@/api/enums/casino'
import type { MotifName } from '@backend/casino/pictures/motifs'
import { createGame, type Game } from './game'
import { type Provider, PROVIDERS } from './providers'

const { lantern, owlglass, live, quick, quickSport, poker, blocked } = PROVIDERS

/**
 * The number serves as id and, unless `more` replaces it, as look: the first slot has id '101' but
 * look 6, while game 105 keeps look 105. `more` is spread last and can override any field. Keep
 * the numbers unique and below 1000, where the invented ids begin.
 */
function game(id: number, name: string, provider: Provider, motif: MotifName, more: Partial<Game> = {}): Game {
  return createGame({ id: String(id), name, provider, motif, look: id, ...more })
}

/** Ordinary games, with which their lists begin. */
export const LEADING_GAMES = {
  slot: game(101, 'Moonlit Reels', lantern, 'moon', { isPopular: true, look: 6 }),
  jackpot: game(102, 'Lamplighter Vault', lantern, 'chest', { isPopular: true, look: 1, jackpotSeed: 248_310 }),
  secondSlot: game(103, 'Night Roulette', lantern, 'roulette', { isPopular: true, look: 2 }),
  live: game(104, 'Candlehall Blackjack', live, 'cards', {
    isPopular: true,
    fields: {
      hasDemo: false,
      availability: { status: EgsAvailabilityStatus.AVAILABLE, players: { current: 3, total: 7 } },
    },
  }),
  quick: game(105, 'Paper Comet', quick, 'rocket', { isPopular: true }),
  quickSport: game(106, 'Terrace Kicks', quickSport, 'ball', { isPopular: true }),
  poker: game(107, 'Riverlamp Tables', poker, 'cards'),
}

/** Games that start in a way of their own, or not at all. They end their lists, where nobody meets them by chance. */
export const SPECIAL_GAMES = {
  noDemo: game(111, 'Members Salon', lantern, 'crown', { fields: { hasDemo: false } }),
  window: game(112, 'Casement Bells', owlglass, 'bell', { fields: { openMethod: GameOpenMethod.WINDOW } }),
  vpn: game(113, 'Smugglers Tunnel', owlglass, 'anchor', { fields: { isVpnAllowed: true } }),
  geoBlocked: game(114, 'Borderland Dunes', owlglass, 'pyramid', { fields: { blockType: 'GEO' } }),
  unavailable: game(115, 'Shuttered Arcade', owlglass, 'seven', { fields: { isUnavailable: true } }),
  injected: game(116, 'Inkwell Gems', owlglass, 'gem'),
  winRake: game(117, 'Tollgate Clover', owlglass, 'clover'),
  tournament: game(118, 'Champions Forge', lantern, 'flame'),
  betgames: game(119, 'Studio Numbers', live, 'wheel', { fields: { providerId: 'EGS_MS_SOFTGAMINGS_BETGAMES' } }),
  /** Stands at the address that a bench of the developer tools begins with. */
  ofBench: game(121, 'Workbench Gems', { ...lantern, url: 'microgaming-games' }, 'gem', { url: 'book-of-oz' }),
  ofBlockedProvider: game(120, 'Distant Lighthouse', blocked, 'lantern'),
}

/**
 * The keys of the two groups must differ. A shared key would hide one game here, and the
 * catalogue, which counts these keys, would then invent one game too many.
 */
export const GAMES = { ...LEADING_GAMES, ...SPECIAL_GAMES }

/** The game's address in the application. */
export function gamePathOf({ typeId, provider, url }: Game): string {
  // Poker has no branch of its own and falls to 'casino' together with slots. The provider's
  // address comes before /play/ and the game's after it, the same pair that findGameByUrl looks
  // for.
  const lobby = typeId === EgsGameType.LIVE ? 'live-casino' : typeId === EgsGameType.FASTGAMES ? 'quick-bets' : 'casino'
  return `/${lobby}/${provider.url}/play/${url}`
}

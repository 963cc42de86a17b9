/*
 * Turns catalogue objects into the records that the client receives. gameRecord joins the
 * provider's and the categories' records with texts, pictures and money. Details such as payback,
 * lines and table limits are worked out from the game's look, so they stay the same from one
 * request to the next. Jackpots follow the world's clock, currency and favourites follow the
 * customer, and the world's patches are laid over the finished record.
 */
import { EgsGameType, GameOpenMethod, LobbyGameType } from '@/api/enums/casino'
import type { EgsCategory, EgsGame, EgsGroup, EgsMoney } from '@/api/types/casino/games'
import { currentCustomer } from '@backend/accounts/customers'
import { myGamesOf } from '@backend/casino/myGames'
import { casinoPicture } from '@backend/casino/pictures/addresses'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { useCatalogueSettings } from './catalogue'
import { type Category, GAME_CATEGORIES } from './categories'
import type { Game } from './game'
import type { Provider } from './providers'

/**
 * Comes to 252 in an hour.
 */
const JACKPOT_GROWTH_A_SECOND = 0.07
const VOLATILITIES = ['Low', 'Medium', 'High']
const TABLE_LIMITS = [
  [1, 500],
  [2, 250],
  [5, 750],
  [1, 100],
  [25, 900],
] as const

/**
 * Slots are missing on purpose of the fallback in groupRecord, which gives SLOTS for any type not
 * listed.
 */
const LOBBY_GAME_TYPES: Partial<Record<EgsGameType, LobbyGameType>> = {
  [EgsGameType.LIVE]: LobbyGameType.LIVE,
  [EgsGameType.FASTGAMES]: LobbyGameType.FASTGAMES,
  [EgsGameType.POKER]: LobbyGameType.POKER,
}

const useOpeningTime = defineState((world) => world.now())

/** In the visitor's currency, with no exchange. */
export function moneyOf(asker: World | Call, value: number): EgsMoney {
  // Only a call has a session. A bare world, or a call without a customer, gets USD. The value is
  // rounded to two decimals, 3.14159 to 3.14.
  const customer = 'session' in asker ? currentCustomer(asker) : undefined
  return { currency: customer?.wallet.currency ?? 'USD', value: Math.round(value * 100) / 100 }
}

/** What a jackpot has grown to by the server's clock. */
export function jackpotValue(world: World, seed: number): number {
  // All jackpots of a world grow from the same moment. A seed of 248,310 stands at 248,562 after
  // an hour. The sum is not rounded here; moneyOf does that.
  const openedAt = useOpeningTime(world)
  return seed + ((world.now() - openedAt) / 1000) * JACKPOT_GROWTH_A_SECOND
}

export function categoryRecord(world: World, { id, name, url, type, icon }: Category): EgsCategory {
  return { id, name, nameEn: name, url, type, iconUrl: casinoPicture(world, `icons/${icon}`).src }
}

export function groupRecord(world: World, { id, name, url, typeId, labels = [], isBlocked }: Provider): EgsGroup {
  // Providers have two wordmarks, one for each theme, found by id: `providers/dark/twain-sport`.
  const wordmark = (theme: string) => casinoPicture(world, `providers/${theme}/${id}`).src
  return {
    id,
    name,
    url,
    labels,
    type: LOBBY_GAME_TYPES[typeId] ?? LobbyGameType.SLOTS,
    iconUrls: { dark: wordmark('dark'), light: wordmark('light') },
    metaDescription: `All the games of ${name} at Mirk.`,
    blockType: isBlocked ? 'GEO' : null,
  }
}

function describe({ name, typeId, provider, look, hasBonusBuy }: Game) {
  // The remainder keeps the payback between 95.0 and 97.6 percent. Look 6 gives 95.6%.
  const payback = { name: 'Return to player', value: `${(95 + (look % 27) / 10).toFixed(1)}%` }
  if (typeId === EgsGameType.SLOTS) {
    // For look 6 the remainder of 4 is 2, which means 25 lines; the top win is (1 + 6) * 500, or
    // 3500x, and the volatility is Low.
    const lines = itemAt([10, 20, 25, 40], look % 4)
    return {
      shortDescription: `${lines} lines, wins up to ${(1 + (look % 9)) * 500}x`,
      description: `<p>${name} is a slot by ${provider.name} with ${lines} lines. Three of a kind pay from left to right, and
        three scatters start ten free spins with a rising multiplier${hasBonusBuy ? ', which can also be bought' : ''}.</p>
        <p>Choose a stake that suits you, and take a break whenever you like: every spin stands on its own, and the game
        is as you left it when you come back.</p>`,
      statistics: [
        payback,
        { name: 'Volatility', value: itemAt(VOLATILITIES, look % 3) },
        { name: 'Lines', value: String(lines) },
      ],
    }
  }
  const shortDescription = typeId === EgsGameType.LIVE ? 'With a host, day and night' : 'A round takes seconds'
  return {
    shortDescription,
    description: `<p>${name} comes from ${provider.name}. ${shortDescription}. Place your stake before the round closes.</p>`,
    statistics: [payback],
  }
}

export function gameRecord(call: Call, game: Game): EgsGame {
  const { id, name, url, typeId, provider, jackpotSeed, look } = game
  const picture = (shape: string) => casinoPicture(call, `games/${shape}/${id}`)
  // Read for each game but sent only for live tables. Look 104 leaves 4 and so gets limits of 25
  // and 900.
  const [min, max] = itemAt(TABLE_LIMITS, look % TABLE_LIMITS.length)
  // Order matters: the plain defaults come first, then the game's own fields, then the world's
  // patches, and the later one wins. A game with hasDemo false in its fields thus replaces the
  // default true, and a patch can turn it back. A game without a patch spreads undefined, which
  // adds nothing. Categories are tested on the game itself, so patching isNew changes the flag but
  // not the categories listed.
  return {
    id,
    name,
    url,
    typeId,
    group: groupRecord(call, provider),
    providerId: provider.id,
    ...describe(game),
    metaDescription: `Play ${name} by ${provider.name} at Mirk.`,
    categories: GAME_CATEGORIES.filter(({ has }) => has(game)).map((category) => categoryRecord(call, category)),
    images: {
      preview: picture('preview'),
      squareImage: picture('square'),
      phoneGamePage: picture('wide'),
      background: picture('background'),
      jackpot: jackpotSeed ? picture('jackpot') : null,
    },
    jackpot: jackpotSeed ? { amount: moneyOf(call, jackpotValue(call, jackpotSeed)) } : null,
    limits: typeId === EgsGameType.LIVE ? { min: moneyOf(call, min), max: moneyOf(call, max) } : null,
    isFavorite: myGamesOf(call).favorites.includes(id),
    blockType: provider.isBlocked ? 'GEO' : null,
    openMethod: GameOpenMethod.IFRAME,
    hasDemo: true,
    isOneWalletSystem: true,
    isNew: false,
    exclusive: false,
    isUnavailable: false,
    isVpnAllowed: false,
    ...game.fields,
    ...useCatalogueSettings(call).patches.get(id),
  }
}

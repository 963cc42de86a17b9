/*
 * Lists the game providers with their addresses and the type of their games. Those that other code
 * needs by name stand in PROVIDERS, and ALL_PROVIDERS begins with them and adds the rest. The
 * objects are made once and shared, and other code compares them by identity, so pass them on
 * instead of copying them.
 */
import { EgsGameType } from '@/api/enums/casino'
import { toUrlName } from '@backend/line/fixtures'

export interface Provider {
  id: string
  name: string
  url: string
  /** Of all its games. */
  typeId: EgsGameType
  /**
   * When missing, groupRecord sends an empty list.
   */
  labels?: string[]
  /** Closed to the visitor's country; its games are in no list. */
  isBlocked?: boolean
}

/**
 * Id and address both come from the name. `more` is spread last, so the quick sport provider can
 * have another id while its address still follows its name.
 */
function provider(name: string, typeId: EgsGameType, more: Partial<Provider> = {}): Provider {
  return { id: toUrlName(name), name, url: toUrlName(name), typeId, ...more }
}

const { SLOTS, LIVE, FASTGAMES, POKER } = EgsGameType

/** Those that tests name. */
export const PROVIDERS = {
  lantern: provider('Lantern Games', SLOTS, { labels: ['TOP'] }),
  owlglass: provider('Owlglass', SLOTS, { labels: ['NEW'] }),
  blocked: provider('Farshore Reels', SLOTS, { isBlocked: true }),
  live: provider('Candlehall', LIVE, { labels: ['TOP'] }),
  quick: provider('Hastewell', FASTGAMES),
  /** The client knows this id: its games speak the scroll protocol. */
  quickSport: provider('Pocket Terrace', FASTGAMES, { id: 'twain-sport' }),
  poker: provider('Riverlamp Poker', POKER),
}

const FURTHER_STUDIOS = [
  'Nightjar Works',
  'Tallow & Wick',
  'Fennmoor',
  'Quillspin',
  'Duskwater',
  'Brindle Play',
  'Mothlamp',
  'Saltmarsh Reels',
  'Ember Loft',
  'Pinwhistle',
  'Larkhollow',
  'Copperwren',
  'Gloamworks',
  'Thimblewood',
]

/**
 * Of the further studios, indexes 2 and 8 get the TOP label: Fennmoor and Ember Loft. Invented
 * games draw their provider from this list, so adding or moving an unblocked entry changes which
 * games are invented.
 */
export const ALL_PROVIDERS: readonly Provider[] = [
  ...Object.values(PROVIDERS),
  ...FURTHER_STUDIOS.map((name, index) => provider(name, SLOTS, { labels: index % 6 === 2 ? ['TOP'] : [] })),
  provider('Velvet Hour', LIVE, { labels: ['NEW'] }),
  provider('Marrowgate Live', LIVE),
  provider('Eventide Tables', LIVE),
  provider('Tickwhirl', FASTGAMES),
]

export const findProvider = (id?: string) => ALL_PROVIDERS.find((candidate) => candidate.id === id)

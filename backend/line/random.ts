import { itemAt } from './itemAt'

export interface Random {
  /** From 0 up to, but without, 1. */
  next(): number
  chance(probability: number): boolean
  between(low: number, high: number): number
  pick<Item>(items: readonly Item[]): Item
  shuffle<Item>(items: readonly Item[]): Item[]
  /** Goes on with the same numbers, apart from this one. */
  copy(): Random
}

function startRandom(counter: number): Random {
  function next(): number {
    counter = (counter + 0x9e3779b9) | 0
    let bits = Math.imul(counter ^ (counter >>> 16), 0x21f0aaad)
    bits = Math.imul(bits ^ (bits >>> 15), 0x735a2d97)
    return ((bits ^ (bits >>> 15)) >>> 0) / 2 ** 32
  }

  return {
    next,
    chance: (probability) => next() < probability,
    between: (low, high) => low + next() * (high - low),
    pick: (items) => itemAt(items, Math.floor(next() * items.length)),
    shuffle: (items) =>
      items
        .map((item) => ({ item, place: next() }))
        .sort((a, b) => a.place - b.place)
        .map(({ item }) => item),
    copy: () => startRandom(counter),
  }
}

/** The same seed gives the same numbers on every machine. */
export const createRandom = (seed: number): Random => startRandom(Math.imul(seed, 0x2c1b3c6d))

import { EgsGameType } from '@/api/enums/casino'
import type { EgsGame, EgsLimits } from '@/api/types/casino/games'
import { getCurrencySymbol } from '@/stores/money/getCurrencySymbol'

export function isLiveGameType(typeId?: EgsGameType | null): boolean {
  return typeId === EgsGameType.LIVE
}

/** Such as "$0.1 - 100". */
export function geEgstBetRange(limits?: EgsLimits | null): string | undefined {
  return limits ? `${getCurrencySymbol(limits.min.currency)}${limits.min.value} - ${limits.max.value}` : undefined
}

/** The same record when the flag is right already, so that its tile is not drawn again. */
export function withFavorite(game: EgsGame, isFavorite: boolean): EgsGame {
  return !!game.isFavorite === isFavorite ? game : { ...game, isFavorite }
}

/** `first`, and then those of `rest` that are not among them. */
export function joinGames(first: readonly EgsGame[], rest: readonly EgsGame[]): EgsGame[] {
  const ids = new Set(first.map(({ id }) => id))
  return first.concat(rest.filter(({ id }) => !ids.has(id)))
}

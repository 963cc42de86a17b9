/*
 * Injection helpers for where a bet is added: one reads the surface with a fallback, the other
 * provides a position to descendants.
 */
import { type InjectionKey, provide, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { type Provided, positionKey, injectOr } from '@/sportline/presentation/analytics/betSource'

/** The surface that a runner sits on. */
export enum BetAddSurface {
  LISTING = 'Listing',
  EVENT = 'Event',
}

const surfaceKey: InjectionKey<Provided<BetAddSurface>> = Symbol('sportline-gtm-bet-add-surface')

export const useInjectBetAddSurface = (fallback = BetAddSurface.LISTING) => injectOr(surfaceKey, fallback)

export function useProvideTopLeagueEventPosition(position: OptionalSource<number>): void {
  // The ref runs its getter on each read, so it follows the source. Null becomes undefined, while
  // position 0 is kept.
  provide(
    positionKey,
    toRef(() => toValue(position) ?? undefined),
  )
}

import { computed, inject, type InjectionKey, type MaybeRefOrGetter, provide, toValue } from 'vue'
import type { MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'

const availabilityKey: InjectionKey<MaybeRefOrGetter<boolean>> = Symbol('is-early-payout-shown-for-user')

export function useProvideIsEarlyPayoutShownForUser(isAvailable: MaybeRefOrGetter<boolean> = true): void {
  provide(availabilityKey, isAvailable)
}

/** Early payout is available unless a page says otherwise. */
export function useInjectIsEarlyPayoutShownForUser(): MaybeRefOrGetter<boolean> {
  return inject(availabilityKey, true)
}

/** A subtype group shows no badge itself: its cells do. */
export function useIsMarketEarlyPayoutShown(cell: MaybeRefOrGetter<MarketsGridCell>) {
  const isAvailable = useInjectIsEarlyPayoutShownForUser()
  return computed(() => {
    const current = toValue(cell)
    return current.type === 'simple' && current.isEarlyPayoutShown && toValue(isAvailable)
  })
}

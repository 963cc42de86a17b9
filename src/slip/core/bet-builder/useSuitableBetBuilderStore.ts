import { defineStore } from 'pinia'
import { computed, type ComputedRef, shallowRef } from 'vue'
import type { BetBuilderSelection } from '@/api/types/bets/slip'
import { isSamePlainObject } from '@/kernel/values/equality'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'

/** The selections of one bet in the slip, and those of the line that would form a bet builder with them. */
export interface BetBuilderInfo {
  selectedSelections: readonly BetBuilderSelection[]
  suitableSelections: readonly BetBuilderSelection[]
}

/** The same as sets of slip entry ids. */
export type BetBuilderInfoSet = Record<keyof BetBuilderInfo, ReadonlySet<string>>

export function createBetBuilderSelectionTriplet({ eventId, marketId, selectionId }: BetBuilderSelection): string {
  return getSlipEntryId({ event: eventId, market: marketId, runner: selectionId })
}

export const useSuitableBetBuilderStore = defineStore('suitable-bet-builder', () => {
  const betBuilderInfo = shallowRef<readonly BetBuilderInfo[]>([])

  const betBuilderInfoSet = computed((): readonly BetBuilderInfoSet[] =>
    betBuilderInfo.value.map(({ selectedSelections, suitableSelections }) => ({
      selectedSelections: new Set(selectedSelections.map(createBetBuilderSelectionTriplet)),
      suitableSelections: new Set(suitableSelections.map(createBetBuilderSelectionTriplet)),
    })),
  )

  function setSuitableBetBuilderInfo(list: readonly BetBuilderInfo[]) {
    // Every re-sync brings the list again, and every runner of the event page follows it.
    if (!isSamePlainObject(list, betBuilderInfo.value)) betBuilderInfo.value = list
  }

  return { betBuilderInfo, betBuilderInfoSet, setSuitableBetBuilderInfo }
})

export function useBetBuilderInfoSet(): ComputedRef<readonly BetBuilderInfoSet[]> {
  const store = useSuitableBetBuilderStore()
  return computed(() => store.betBuilderInfoSet)
}

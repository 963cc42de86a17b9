import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipEntryKey } from '@/sportline/data/broadcast/runnerChanges'
import { useSuitableBetBuilderStore } from './useSuitableBetBuilderStore'

/** Whether a runner is marked as fitting a bet builder with what is in the slip. */
export function useBetBuilderBadge(props: {
  canShowBetBuilderBadge: MaybeRefOrGetter<boolean | undefined>
  slipInfo: MaybeRefOrGetter<SlipEntryKey | null | undefined>
}) {
  const store = useSuitableBetBuilderStore()

  const doShowBetBuilderBadge = computed(() => {
    if (!toValue(props.canShowBetBuilderBadge) || store.betBuilderInfoSet.length === 0) return false
    const entry = toValue(props.slipInfo)
    if (!entry) return false
    const id = getSlipEntryId(entry)
    const selected = store.betBuilderInfoSet.find(({ suitableSelections }) =>
      suitableSelections.has(id),
    )?.selectedSelections
    // A selection that stands alone is not a bet builder yet.
    return !!selected && (!selected.has(id) || selected.size > 1)
  })

  return { doShowBetBuilderBadge }
}

/*
 * Derives from the current record and the number of entries which modes can be offered, and
 * whether the chosen one still suits the slip. The availability flags combine the size limits with
 * `isCombiningAllowed`, while `isBetModeMatchesSlipTypes` only compares the mode with the count.
 * That count includes entries without an answer; the size limits look at answered ones.
 */
import { computed } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { useIsMultiSinglesEnabled } from '@/slip/core/multi-singles/useIsMultiSinglesEnabled'
import { MIN_SYSTEM_SIZE } from '@/slip/core/slip-info/slipTypeRules'
import type { SlipState } from './slipState'

/** Which kinds of bet the entries allow. */
export function deriveSlipModes(state: SlipState) {
  const { betMode, slipEntries, slipEventsCount, combiOrFirstSlip: record } = state
  const { isMultiSinglesEnabled } = useIsMultiSinglesEnabled()

  const maxSlipSize = computed(() => record.value?.maxSlipSize ?? null)
  const maxSystemSize = computed(() => record.value?.maxSystemSize ?? null)
  // A limit of null or 0 means none. With a limit of 20, 20 entries fit and 21 do not.
  const fitsInto = (limit: number | null) => !limit || slipEntries.value.length <= limit
  // `combiAvailable` is consulted only in single mode; in the others combining counts as allowed,
  // as it does before the first answer.
  const isCombiningAllowed = computed(
    () => betMode.value !== SlipTypeId.SINGLE || (state.batchedSlipInfo.value?.combiAvailable ?? true),
  )

  // Several singles match only where that feature is on; a mode outside these three never matches.
  const isBetModeMatchesSlipTypes = computed(() => {
    switch (betMode.value) {
      case SlipTypeId.SINGLE:
        return isMultiSinglesEnabled.value || slipEventsCount.value === 1
      case SlipTypeId.EXPRESS:
        return slipEventsCount.value >= 2
      case SlipTypeId.SYSTEM:
        return slipEventsCount.value >= MIN_SYSTEM_SIZE
      default:
        return false
    }
  })

  // The code doubles as the label when there is no short name.
  const systemOptions = computed(() =>
    (record.value?.slipTypes ?? [])
      .filter(({ typeId }) => typeId === SlipTypeId.SYSTEM)
      .map(({ code, shortName }) => ({ value: code, label: shortName || code })),
  )

  return {
    maxSlipSize,
    maxSystemSize,
    isCombiningAllowed,
    isBetModeMatchesSlipTypes,
    systemOptions,
    /** Such as "2 of 4". */
    systemName: computed(
      () => systemOptions.value.find(({ value }) => value === state.selectedSystemValue.value)?.label,
    ),
    singleModeAvailable: computed(() =>
      isMultiSinglesEnabled.value ? fitsInto(maxSlipSize.value) : state.selectedIds.value.length <= 1,
    ),
    expressModeAvailable: computed(() => isCombiningAllowed.value && fitsInto(maxSlipSize.value)),
    systemModeAvailable: computed(
      () => isCombiningAllowed.value && !state.haveBetBuilderItems.value && fitsInto(maxSystemSize.value),
    ),
    bankersAvailable: computed(() => betMode.value === SlipTypeId.SYSTEM && slipEntries.value.length > MIN_SYSTEM_SIZE),
    bankerCount: computed(() => slipEntries.value.filter(({ banker }) => banker).length),
  }
}

/*
 * Picks a flag's size: an explicit one first, then the one listed for the icon size, else SIZE_0.
 * An icon of SIZE_24 thus gets a flag of SIZE_12.
 */
import { computed } from 'vue'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { VCountryFlagSize } from './VCountryFlagSize'

const FLAG_SIZES: Partial<Record<IconSize, VCountryFlagSize>> = {
  [IconSize.SIZE_20]: VCountryFlagSize.SIZE_10,
  [IconSize.SIZE_24]: VCountryFlagSize.SIZE_12,
  [IconSize.SIZE_28]: VCountryFlagSize.SIZE_16,
}

export function useFlagIconSize(props: { size: IconSize; flagSize?: VCountryFlagSize }) {
  return { finalFlagSize: computed(() => props.flagSize ?? FLAG_SIZES[props.size] ?? VCountryFlagSize.SIZE_0) }
}

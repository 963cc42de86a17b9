import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { countryToFlagCode, FlagCode, getFlagAssetKey } from './FlagCode'

export function useVCountryFlag({ countryCode }: { countryCode: MaybeRefOrGetter<string | null | undefined> }) {
  const imageUrl = computed(() => {
    const file = getFlagAssetKey(countryToFlagCode[toValue(countryCode) ?? ''] ?? FlagCode.DEFAULT)
    // Only the app's own page maps static files to their host.
    return typeof __staticToCdn === 'function' ? __staticToCdn(file) : file
  })

  return { imageUrl }
}

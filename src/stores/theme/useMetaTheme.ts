import { computed } from 'vue'
import { useTheme } from './useTheme'

/** The page's theme colour, for the document head. */
export function useMetaTheme() {
  const { isLight } = useTheme()
  return { themeColor: computed(() => (isLight.value ? 'rgba(254, 254, 254, 1)' : 'rgba(28, 30, 39, 1)')) }
}

/*
 * Offers one fixed destination, the sports page narrowed by the zero-margin filter, in the forms a
 * link or a button needs.
 */
import { computed } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { resolveSportsPageLink } from './pageLinks'

/** The way to the events with the highest odds. */
export function useZeroMarginPageNavigation() {
  const router = useAppRouter()
  // Built once, as the filter is constant; the resolved location and navigate both start from it.
  const locationRaw = resolveSportsPageLink({ urlName: CustomFilter.ZeroMargin })
  const location = computed(() => router.resolve(locationRaw))

  return { locationRaw, location, href: computed(() => location.value.href), navigate: () => router.push(locationRaw) }
}

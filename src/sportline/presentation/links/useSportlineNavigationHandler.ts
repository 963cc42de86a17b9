import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { resolveHeaderBarsSportlinePageLink } from './pageLinks'

/** For menus: a section of the line reopens where the customer left it. */
export function useSportlineNavigationHandler() {
  const { persistLocation } = useSportlinePersistLocation()
  return {
    resolveSportlinePersistPageLink: (routeName?: string | null) =>
      resolveHeaderBarsSportlinePageLink(routeName, persistLocation.value),
  }
}

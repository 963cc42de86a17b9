/*
 * Picks the access options to offer out of a navigation menu and tells whether there are any. The
 * menu, the feature flag and the customer's link are read inside computed values, so the list
 * follows their changes.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export const ACCESS_OPTIONS_ROW_ID = 'profile-access-options'

/** The further ways to reach the site, which the server lists under one row of the given menu. */
export function useAccessOptions(navigation: MaybeRefOrGetter<readonly NavigationItem[]>) {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()

  function isOffered({ props }: NavigationItem): boolean {
    // The flag must be exactly true: the string 'true' drops the row, and so does an empty
    // personal link.
    if (props?.isPersonalLink) return props.isPersonalLink === true && customer.personalLink !== ''
    return !props?.isAndroidAppLink || props.isAndroidAppLink === true
  }

  const filteredNavItems = computed(() => {
    if (!siteConfig.isAccessOptionsV1Enabled) return []
    const rows = toValue(navigation).flatMap(({ children }) => children ?? [])
    // The row is sought among the children of the top items. A missing row, or one without
    // children, gives an empty list.
    return rows.find(({ id }) => id === ACCESS_OPTIONS_ROW_ID)?.children?.filter(isOffered) ?? []
  })

  return {
    filteredNavItems,
    personalLink: computed(() => customer.personalLink),
    isAccessOptionsAvailable: computed(() => filteredNavItems.value.length > 0),
  }
}

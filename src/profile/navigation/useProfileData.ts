import { computed } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The picture that stands for the customer, and the colour behind it; empty texts when there is none. */
export function useProfileData() {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()

  const profileData = computed(() => {
    const avatar = siteConfig.isAvatarsEnabled ? customer.customerData?.avatar : undefined
    return { src: avatar?.image?.src ?? '', bgc: avatar?.background ?? '' }
  })

  return { profileData }
}

import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Boards show nicknames, so a customer without one is offered one before joining. */
export function usePromotionNicknameRequest(isLeaderBoardPromo: MaybeRefOrGetter<boolean>) {
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  return {
    isNicknameRequestNeeded: computed(
      () => !customer.nickname && toValue(isLeaderBoardPromo) && !!siteConfig.isPromotionsRequestNicknameEnabled,
    ),
  }
}

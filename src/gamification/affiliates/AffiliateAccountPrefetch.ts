import { AffiliatePartnerStatus } from '@/api/enums/referral'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Only a partner has codes and lists. Anybody else is led to the page that offers the account. */
export default class AffiliateAccountPrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const customer = useCustomerDataStore()
    if (!customer.isLoaded) await useUserStore().loadCustomerData(true).catch(reportQuietly)
    const isPartner = !customer.isLoaded || customer.affiliatePartnerStatus === AffiliatePartnerStatus.YES
    return isPartner || { name: RouteName.AFFILIATE_PROFILE }
  }
}

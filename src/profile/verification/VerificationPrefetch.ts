import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCustomerVerifyData, getVerificationReasons } from '@/api/operations/customer/verification'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import { useUserStore } from '@/stores/user/useUserStore'

/** The page is chosen by the customer's status, so that must be fresh. After a failure the held one serves. */
export default class VerificationPrefetch extends AbstractPrefetch {
  prefetch(): Promise<void> {
    const client = useGraphqlClient()
    client?.preload(() => [getCustomerVerifyData(client, {}), getVerificationReasons(client, { options: {} })])
    return useUserStore().loadCustomerData(true).catch(reportQuietly)
  }
}

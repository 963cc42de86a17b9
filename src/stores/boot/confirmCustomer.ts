import { useGraphqlClient } from '@/api/connection/apiClients'
import { getUserData } from '@/api/operations/customer/customerData'
import { readRecord } from '@/kernel/guards/readAnswer'
import { recogniseCustomer } from '@/stores/auth/phoneOwner'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** Asks the server whose the session is by now. When it is another customer's, the one on the screen leaves it. */
export async function confirmCustomer(): Promise<void> {
  const { customerData } = await getUserData(useGraphqlClient(), { options: {} })
  const record = readRecord(customerData)
  const { login } = useCustomerDataStore()
  if (login && login !== record.customerLogin) useAuthStore().leaveSession()
  else await recogniseCustomer(record)
}

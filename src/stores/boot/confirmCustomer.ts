import { useGraphqlClient } from '@/api/connection/apiClients'
import { getUserData } from '@/api/operations/customer/customerData'
import { readRecord } from '@/kernel/guards/readAnswer'
import { getUuid } from '@/kernel/values/identifiers'
import { isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import { isLoginAwaited } from '@/native/sessions/sessionEvents'
import { recogniseCustomer } from '@/stores/auth/phoneOwner'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askFirst } from '@/stores/press/askFirst'

/**
 * For a change that waits to be sent: asks the server whose the session is by now. When it is another customer's, the one
 * on the screen leaves it.
 */
export async function confirmCustomer(): Promise<void> {
  // Under an id of its own the call shares no answer, which could be from before the newcomer's login.
  const record = await askFirst(async () =>
    readRecord((await getUserData(useGraphqlClient(), { options: {} }, { id: getUuid() })).customerData),
  )
  const { login } = useCustomerDataStore()
  // While another tab logs somebody in, the session may be theirs before anything else gets there.
  const isPassingOn = isLoginAwaited() && !isLoginUnderWay()
  if (isPassingOn || (login && login !== record.customerLogin)) useAuthStore().leaveSession()
  else await recogniseCustomer(record)
}

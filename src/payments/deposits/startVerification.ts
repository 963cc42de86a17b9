import { CustomerVerificationType } from '@/api/enums/verification'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Sends the customer to the outside service, whichever verification they would get otherwise. */
export function startVerification(): void {
  useCustomerDataStore().setForcedVerificationType(CustomerVerificationType.CUSTOMER_VERIFICATION_SERVICE)
  void useAppRouter().push({ name: RouteName.CUSTOMER_VERIFICATION })
}

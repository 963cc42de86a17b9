/*
 * Loads the reasons for a verification and requests the verification itself, both through one
 * GraphQL client taken when the store is set up. The loaded list goes through `getOfferedReasons`
 * on its way out, so users of the store do not see the raw answer.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getVerificationReasons, makeCustomerVerification } from '@/api/operations/customer/verification'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { getOfferedReasons } from './documents/documentReasons'

/** The start of a verification through the outside service. */
export const useVerificationDefaultStore = defineStore('verification-default', () => {
  const client = useGraphqlClient()
  const reasons = useCustomerLoad(
    async () => readNullableList((await getVerificationReasons(client, { options: {} }))?.reasons),
    { initial: [] },
  )

  return {
    reasons: computed(() => getOfferedReasons(reasons.data.value)),
    status: reasons.status,
    fetchReasons: reasons.refresh,
    // Does not check that the reason is among the offered ones.
    makeVerification: (options: { reasonId: string }) => makeCustomerVerification(client, { options }),
  }
})

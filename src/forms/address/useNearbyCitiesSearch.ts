/*
 * Loads nearby cities from the server and holds them as address options for the composable's user.
 */
import { shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getNearbyCities } from '@/api/operations/auth/formOptions'
import { logger } from '@/kernel/logging/logger'
import { mapAddressPredictionToAddressOption, type AddressOption } from './AddressOption'

export function useNearbyCitiesSearch() {
  const nearbyCities = shallowRef<readonly AddressOption[]>([])
  let isLoading = false

  /** Asks only while none are held. They are a convenience, so a failure is only logged. */
  async function loadNearbyCities() {
    // The flag covers the time before the answer, when the list is still empty. An empty answer
    // leaves the next call free to ask again.
    if (isLoading || nearbyCities.value.length > 0) return
    isLoading = true
    try {
      const answer = await getNearbyCities(useGraphqlClient(), undefined, { silent: true })
      nearbyCities.value = answer?.items?.map(mapAddressPredictionToAddressOption) ?? []
    } catch (error) {
      logger.error('The nearby cities could not be loaded', error)
    } finally {
      // Reset after a failure too, or no later call could try again.
      isLoading = false
    }
  }

  return { nearbyCities, loadNearbyCities }
}

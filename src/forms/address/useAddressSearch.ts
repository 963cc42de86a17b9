/*
 * Turns a typed address into options: the text is stripped of tags, sent with a country and place
 * types, and the predictions are mapped one by one. Problems end in the log and an empty list, so
 * callers need no catch of their own.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { autocompleteAddress } from '@/api/operations/auth/formOptions'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { sanitize } from '@/kernel/html/sanitize'
import { logger } from '@/kernel/logging/logger'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { mapAddressPredictionToAddressOption, type AddressOption } from './AddressOption'

export interface AddressQuery {
  address: string
  /** The customer's country when absent. */
  countryCode?: string
  /**
   * Sent as one text joined by commas; an empty list is sent as undefined.
   */
  types?: readonly string[]
}

export function useAddressSearch() {
  const countryStore = useCountryStore()

  /** Never fails: a failed search finds nothing. */
  async function findAddressByQuery(query: AddressQuery): Promise<AddressOption[]> {
    try {
      // The sanitiser answers with HTML, but the server searches for text: "&" must not become "&amp;".
      const address = decodeHtmlEntities(sanitize(query.address, { ALLOWED_TAGS: [] }))
      // A text of nothing but tags ends up empty, and then the server is not asked.
      if (!address) return []
      // An empty code, too, falls back to the store's country.
      const countryCode = query.countryCode || countryStore.countryCode.toLowerCase()
      const options = { address, countryCode, types: query.types?.join(',') || undefined }
      const answer = await autocompleteAddress(useGraphqlClient(), { options }, { silent: true })
      // An answer without predictions counts as nothing found.
      return answer?.predictions?.map(mapAddressPredictionToAddressOption) ?? []
    } catch (error) {
      logger.error('The address search failed', normalizeError(error))
      return []
    }
  }

  return { findAddressByQuery }
}

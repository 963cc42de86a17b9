import { ref, shallowRef, watch } from 'vue'
import { useDebounce } from '@/kernel/async/useDebounce'
import type { AddressOption } from './AddressOption'
import { useAddressSearch } from './useAddressSearch'

const TYPING_PAUSE_MS = 500

export interface AddressScope {
  /** Searches for cities instead of addresses. */
  isCityType?: boolean
  /** The country to search in. */
  countryCode?: string
  /** The city that the address must lie in. */
  selectedCity?: string
}

/** The suggestions for the latest text; an answer to anything earlier is dropped. */
export function useAddressSuggestions(scope: AddressScope) {
  const { findAddressByQuery } = useAddressSearch()
  const suggestions = shallowRef<readonly AddressOption[]>([])
  const preselectedIndex = ref(-1)
  const isPending = ref(false)
  let latestSearch = 0

  const searchAfterPause = useDebounce(search, TYPING_PAUSE_MS)

  function dropEarlierSearches() {
    searchAfterPause.cancel()
    return ++latestSearch
  }

  async function search(text: string) {
    const { isCityType, countryCode, selectedCity } = scope
    const ownSearch = dropEarlierSearches()
    isPending.value = true
    const address = text && selectedCity ? `${selectedCity}, ${text}` : text
    const found = await findAddressByQuery({ address, countryCode, types: [isCityType ? '(cities)' : 'address'] })
    if (ownSearch !== latestSearch) return
    suggestions.value = found
    preselectedIndex.value = -1
    isPending.value = false
  }

  function scheduleSearch(text: string) {
    dropEarlierSearches()
    // The pause counts as searching, or "nothing found" would show before anything was looked for.
    isPending.value = !!text
    void searchAfterPause(text)
  }

  function clearSuggestions() {
    dropEarlierSearches()
    suggestions.value = []
    preselectedIndex.value = -1
    isPending.value = false
  }

  watch([() => scope.countryCode, () => scope.selectedCity], clearSuggestions)

  return { suggestions, preselectedIndex, isPending, search, scheduleSearch, clearSuggestions }
}

/*
 * Holds the text that a list is filtered by, and the input element that an opener can focus.
 */
import { ref, shallowRef } from 'vue'

export function useDropdownSearch() {
  const searchQuery = ref('')
  const searchField = shallowRef<HTMLInputElement | null>()

  function handleSearchInput(text: string) {
    searchQuery.value = text
  }

  return { searchQuery, searchField, handleSearchInput, clearSearchQuery: () => handleSearchInput('') }
}

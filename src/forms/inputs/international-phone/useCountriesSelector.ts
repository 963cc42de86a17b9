/*
 * Prepares the lists from which a country is chosen: the popular ones, the others in pages, and
 * those that match the search. Typed text passes through a debounced ref into `searchValue`, from
 * which `foundCountries` follows. A choice only leaves as an event; the ticked country stays with
 * the owner.
 */
import { computed, ref, type EmitFn } from 'vue'
import type { Country } from '@/api/operations/system/system'
import { usePagedList } from '@/forms/selects/usePagedList'
import { useDebouncedRef } from '@/kernel/lifecycle/timedRefs'
import type { DefaultModalProps } from '@/ui-kit/modals/window/modalProps'

const SEARCH_DELAY_MS = 300
const DEFAULT_PAGE_SIZE = 30

/**
 * `select` takes the code with its plus, as the lists hold it, and emits it without.
 */
export interface CountryChoice {
  prefix: string
  code: string
}

export interface CountriesSelectorProps {
  /** The countries to offer. */
  countriesList: readonly Country[]
  /** The country that is ticked. */
  selectedCountryCode?: string
  /** How many of the other countries are rendered at a time. */
  lazyRenderCount?: number
  /** Further properties of the modal. */
  modalProperties?: DefaultModalProps
}

export interface CountriesSelectorEvents {
  /** The dialling code comes without its plus. */
  'on-country-select': [choice: CountryChoice]
  'clear-text': []
  'close-filter': []
}

export function useCountriesSelector(props: CountriesSelectorProps, emit: EmitFn<CountriesSelectorEvents>) {
  const searchText = useDebouncedRef('', SEARCH_DELAY_MS)
  // A lone plus is the start of every dialling code.
  const searchValue = computed(() => (searchText.value === '+' ? '' : searchText.value.trim()))
  const isOthersOpen = ref(false)

  // The plus is added here so that a search for "+49" matches as well as one for "49".
  const countries = computed(() =>
    props.countriesList.map(({ code, name, phonePrefix, popular }) => ({
      code,
      name,
      popular,
      prefix: `+${phonePrefix}`,
    })),
  )
  const otherCountries = computed(() => countries.value.filter(({ popular }) => !popular))
  // A count of 0 falls back to the default too.
  const others = usePagedList(otherCountries, () => props.lazyRenderCount || DEFAULT_PAGE_SIZE)

  const foundCountries = computed(() => {
    if (/[$.@|]/.test(searchValue.value)) return []
    const term = searchValue.value.toLowerCase()
    // An empty term is part of every name, so it finds all countries. Digits match anywhere in the
    // code: "44" finds +44 and would find +244.
    return countries.value.filter(({ name, prefix }) => name.toLowerCase().includes(term) || prefix.includes(term))
  })

  function setSearchText(text: string) {
    searchText.value = text
  }

  function clearSearchText() {
    setSearchText('')
    emit('clear-text')
  }

  return {
    searchValue,
    isOthersOpen,
    foundCountries,
    popularCountries: computed(() => countries.value.filter(({ popular }) => popular)),
    visibleOtherCountries: others.renderedItems,
    setSearchText,
    clearSearchText,
    // Scrolling loads more only while the list of others is open.
    onReachedBottom: () => isOthersOpen.value && others.renderMoreItems(),
    select: ({ code, prefix }: CountryChoice) => emit('on-country-select', { code, prefix: prefix.replace('+', '') }),
  }
}

/*
 * Keeps the visitor's choice on the sports page and moves the date filter to and from local
 * storage. Only a logged-in customer's filter is written or read; a guest's lives in memory alone.
 * Loading merges the stored filter with the current one instead of simply replacing it, so it can
 * run again at every first load of the page.
 */
import { computed, ref } from 'vue'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { localStorageCustomerDateTimeFilterKey } from '@/sportline/data/date-filter/filterValues'
import { useSportsListDateFilterStoreComposable } from '@/sportline/data/date-filter/useSportsListDateFilterStoreComposable'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { isSportDateTimeFilterGuard, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import { useResetPersistLocation } from '@/sportline/data/navigation/useResetPersistLocation'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** What the visitor has chosen on the sports page: an entry, and a date filter that a customer finds again. */
export function useSportlineSportsFilterComposable() {
  const settings = useSportlineSettingsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { handlePersistLocationReset } = useResetPersistLocation()
  const { dateTimeFilter, dateTimeFilterInterval, dateTimeFilterAbsoluteInterval, setDateTimeFilter } =
    useSportsListDateFilterStoreComposable()

  /** As the address has it, in lower case; it may be a custom filter. */
  const selectedSportFamily = ref<string | null>(null)

  // Follows the login and the settings, so an entry appears or goes without a reload of the page.
  const customFilters = computed((): readonly string[] => [
    ...(isLoggedIn.value ? [CustomFilter.Favorites] : []),
    ...(settings.isZeroMarginEnabled ? [CustomFilter.ZeroMargin] : []),
  ])

  function saveCustomerFilter(): void {
    if (isLoggedIn.value) writeStored(localStorageCustomerDateTimeFilterKey, dateTimeFilter.value)
  }

  /** A period that has been chosen since wins over the saved one. */
  function loadCustomerFilter(): void {
    // False for a guest, and empty when nothing stored passes the guard; either way the current
    // filter stays as it is.
    const saved = isLoggedIn.value && readStored(localStorageCustomerDateTimeFilterKey, isSportDateTimeFilterGuard)
    if (!saved) return
    const period = dateTimeFilter.value.activeKickoffPeriod
    // Only the period is kept from the current filter. With TODAY saved and ONEHOUR chosen, the
    // result is ONEHOUR together with the other saved fields, such as the type.
    setDateTimeFilter(period === SportlineFilterKickoffPeriod.ALL ? saved : { ...saved, activeKickoffPeriod: period })
  }

  function resetFilterOnLeavingPage(): void {
    handlePersistLocationReset('sports')
    selectedSportFamily.value = null
  }

  return {
    selectedSportFamily,
    sportsListFilter: dateTimeFilter,
    filterDateTimeInterval: dateTimeFilterInterval,
    absoluteFilterDateTimeInterval: dateTimeFilterAbsoluteInterval,
    allowedSportFamily: computed(() => settings.allowedSportFamily),
    customFilters,
    // Stores the value as given, without changing its case or checking that such an entry exists;
    // the caller must have done both.
    setSelectedSportFamily: (family: string | null) => void (selectedSportFamily.value = family),
    setSportsListFilter: setDateTimeFilter,
    saveCustomerFilter,
    loadCustomerFilter,
    resetFilterOnLeavingPage,
  }
}

export type SportsFilterPart = ReturnType<typeof useSportlineSportsFilterComposable>

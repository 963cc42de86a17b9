/*
 * Reads the slip preferences from the customer store and sends changes of them to the server as
 * one complete set. A save writes the set into the local customer data, sends it, and then reloads
 * the customer, so the server has the last word. The standard stake is edited as text beside this:
 * input checks it, and leaving the field turns it into a number and saves it through the same
 * path.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PriceChangePolicy } from '@/api/enums/bets'
import { saveBetSlipConfiguration as requestSave } from '@/api/operations/bets/bettingSettings'
import type { BetSlipConfiguration } from '@/api/types/bets/bettingSettings'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { SettingsTabs } from '@/slip/core/view/slipTabs'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { BetInputErrorKind, getFastBetInputError } from './getFastBetInputError'

/** The customer's slip preferences, which live on the server, and the editing of the standard stake. */
export const useSlipUserSettings = defineStore('slip-user-settings', () => {
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { currency } = useCurrency()
  const saves = createLatestGuard()

  const activeSettingsTabId = ref(SettingsTabs.COMMON_SETTINGS)
  /** What the switch that accepts changed odds brings back. */
  const acceptedPolicy = ref(PriceChangePolicy.ALLOW_CHANGES)
  const standardBetAmountIsSaved = ref(false)
  const standardBetAmountValue = ref('')
  const standardBetInputErrorKind = ref(BetInputErrorKind.NONE)

  // Undefined when the site has no entry for the currency; the amount is then only checked for
  // being a whole number.
  const standardBetLimitations = computed(() => {
    const limits = siteConfig.slipBlock?.standardBetLimits?.find((each) => each.currency === currency.value)
    return limits && { min: limits.min, max: limits.max }
  })

  /** The change shows at once; whatever the answer, the server's values are then loaded. */
  async function saveBetSlipConfiguration(change: Partial<BetSlipConfiguration>): Promise<void> {
    // The request carries all four preferences, so without loaded customer data it would send
    // values the customer never chose.
    if (!isLoggedIn.value || !customer.isLoaded) return
    // Only null or undefined falls back to the current value, so false and 0 count as changes.
    const options: BetSlipConfiguration = {
      showSlipOnFirstAdded: change.showSlipOnFirstAdded ?? customer.showSlipOnFirstAdded,
      sameStakeForSingleByDefault: change.sameStakeForSingleByDefault ?? customer.sameStakeForSingleByDefault,
      useStandardBet: change.useStandardBet ?? customer.useStandardBet,
      standardBetAmount: change.standardBetAmount ?? customer.standardBetAmount,
    }
    // Must be read before the local update below, after which both amounts would be equal. It
    // keeps a saved switch from being shown as a saved amount.
    const isAmountChanged = options.standardBetAmount !== customer.standardBetAmount
    const isStillWanted = saves.start()
    customer.updateLocalCustomerData(options)
    try {
      const answer = await requestSave(useGraphqlClient(), { options }, { isStillWanted })
      if (isAmountChanged && answer?.result === 'OK') standardBetAmountIsSaved.value = true
    } finally {
      // Runs after a failure too, so a change that was shown but not taken gives way to the
      // server's values. After a logout there is no customer to load.
      if (isLoggedIn.value) await user.loadCustomerData()
    }
  }

  function checkStandardBet(input: string): boolean {
    // An empty text passes here because the amount is not required, unlike in the fast bets.
    const error = getFastBetInputError({ input, isRequired: false, ...standardBetLimitations.value })
    standardBetInputErrorKind.value = error
    return error === BetInputErrorKind.NONE
  }

  function onStandardBetFocus() {
    // A saved amount of 0 or null leaves the text as it is instead of showing a 0.
    if (customer.standardBetAmount) standardBetAmountValue.value = String(customer.standardBetAmount)
    standardBetAmountIsSaved.value = false
  }

  function onStandardBetInput(text: string) {
    standardBetAmountIsSaved.value = false
    checkStandardBet(text)
    // The text is kept even when invalid, so the customer sees what the error refers to.
    standardBetAmountValue.value = text
  }

  /** An emptied input saves 0, which brings the site's default stake back. */
  async function onStandardBetBlur(): Promise<void> {
    // The check comes first, so an invalid text gets its error even while the standard stake is
    // switched off. Nothing is sent in either case.
    if (!checkStandardBet(standardBetAmountValue.value) || !customer.useStandardBet) return
    const standardBetAmount = Number(standardBetAmountValue.value)
    // An empty text becomes 0. With no amount saved, 0 equals the fallback and nothing is sent;
    // with 20 saved, 0 is sent.
    if (standardBetAmount !== (customer.standardBetAmount ?? 0)) await saveBetSlipConfiguration({ standardBetAmount })
  }

  function clearEditStandardBet() {
    standardBetInputErrorKind.value = BetInputErrorKind.NONE
    standardBetAmountValue.value = ''
  }

  onLogout(() => {
    clearEditStandardBet()
    standardBetAmountIsSaved.value = false
    acceptedPolicy.value = PriceChangePolicy.ALLOW_CHANGES
  })

  return {
    activeSettingsTabId,
    acceptedPolicy,
    standardBetAmountIsSaved,
    standardBetAmountValue,
    standardBetInputErrorKind,
    standardBetLimitations,
    useStandardBet: computed(() => customer.useStandardBet),
    standardBetAmount: computed(() => customer.standardBetAmount),
    showSlipOnFirstAdded: computed(() => customer.showSlipOnFirstAdded),
    selectSettingsTab: (tab: SettingsTabs) => void (activeSettingsTabId.value = tab),
    onStandardBetFocus,
    onStandardBetInput,
    onStandardBetBlur,
    clearEditStandardBet,
    saveBetSlipConfiguration,
  }
})

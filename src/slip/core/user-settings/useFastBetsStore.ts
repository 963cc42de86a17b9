/*
 * Works out which fast bet amounts apply and lets the customer edit them as text. Typing only
 * checks the inputs; leaving a field turns the valid ones into amounts and saves the list if it
 * differs from the one in force. Changes are written into the local customer data before the
 * server answers, so the computed settings and the offered options follow at once, and they are
 * taken back if the save fails. Inputs have to be filled by initFastBetInputValues first, since
 * the checks only go over items that exist.
 */
import isEqual from 'lodash-es/isEqual'
import { defineStore, storeToRefs } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSaveFastBets, doSaveShowMaxFastBet } from '@/api/operations/bets/bettingSettings'
import type { FastBets } from '@/api/types/customer/customerData'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { BetInputErrorKind, getFastBetInputError } from './getFastBetInputError'

export interface FastBetInputItem {
  value: string
  error: BetInputErrorKind
  /** Valid, and not the amount that was saved at this place when it was last checked. */
  changed: boolean
}

export interface FastBetOption {
  label: string
  value: number
}

/** The amounts offered as one-tap stakes, and their editing in the slip's settings. */
export const useFastBetsStore = defineStore('fastBets', () => {
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  const { currency } = useCurrency()
  const formatMoney = useFormatMoney()
  const unlessLoggedOut = useUnlessLoggedOut()

  // Replaced as a whole on each change, since a shallowRef does not notice a write inside an item.
  const fastBetInputItems = shallowRef<readonly FastBetInputItem[]>([])
  const fastBetsSaved = ref(false)
  const saves = createLatestGuard()
  /** What the server holds while other amounts are being saved. */
  let accepted: number[] | undefined

  // The customer's own settings win. Otherwise the site's entry for the currency supplies a copied
  // list, and without an entry there are no amounts and fast bets are off.
  const settings = computed((): FastBets => {
    if (customer.fastBets) return customer.fastBets
    const entry = siteConfig.slipBlock?.fastBets?.values?.find((each) => each.currency === currency.value)
    const values = [...(entry?.values ?? [])]
    return { enabled: values.length > 0, values, minValue: 0, maxValue: 0, showMax: false }
  })
  const maxAvailableFastBet = computed(() => settings.value.maxValue || undefined)
  // A minimum of 0 counts as 1, so an amount of 0 is refused.
  const minAvailableFastBet = computed(() => settings.value.minValue || 1)
  const fastBetsOptions = computed((): FastBetOption[] =>
    settings.value.values.map((value) => ({ label: formatMoney(value, { useGrouping: false }), value })),
  )

  // Merges into the settings in force, so new amounts leave showMax as it is, and the other way
  // round.
  function showSettings(change: Partial<FastBets>) {
    customer.updateLocalCustomerData({ fastBets: { ...settings.value, ...change } })
  }

  const toInput = (amount: number): FastBetInputItem => ({
    value: String(amount),
    error: BetInputErrorKind.NONE,
    changed: false,
  })

  function initFastBetInputValues() {
    fastBetInputItems.value = settings.value.values.map(toInput)
  }

  /** Where the customer has typed on meanwhile, the text is theirs. */
  function takeBackInputs(refused: readonly number[]) {
    // The amounts in force must be restored before this runs. With [50, 10, 25] refused and [5,
    // 10, 25] back, a field still reading 50 turns to 5, while one retyped meanwhile stays.
    const { values } = settings.value
    fastBetInputItems.value = fastBetInputItems.value.map((item, index) => {
      const saved = values[index]
      return saved !== undefined && Number(item.value) === refused[index] ? toInput(saved) : item
    })
  }

  function clearFastBetInputValues() {
    fastBetInputItems.value = []
  }

  function checkInputs(texts: readonly string[] = []) {
    const limits = { min: minAvailableFastBet.value, max: maxAvailableFastBet.value }
    fastBetInputItems.value = fastBetInputItems.value.map((item, index) => {
      // Leaving a field passes no texts, so each item's own text is checked again. An emptied
      // field is an empty string and not a missing one, so it is checked as typed and found
      // invalid.
      const value = texts[index] ?? item.value
      const error = getFastBetInputError({ input: value, isRequired: true, ...limits })
      const changed = error === BetInputErrorKind.NONE && value !== String(settings.value.values[index])
      return { value, error, changed }
    })
  }

  function handleFastBetValuesChange(texts: readonly string[]) {
    fastBetsSaved.value = false
    checkInputs(texts)
  }

  /** The amounts show at once. If the latest save fails, those return that the server took last. */
  async function saveAmounts(values: number[]) {
    // Has to run before the new amounts are shown. A save that starts while another is under way
    // finds this set and keeps it, so the fallback is never a list that was only shown.
    accepted ??= settings.value.values
    const isLatest = saves.start()
    showSettings({ values })
    try {
      const answer = await doSaveFastBets(useGraphqlClient(), { options: values })
      if (answer?.result === 'OK') accepted = values
    } finally {
      // A save overtaken by a later one changes nothing on show. An error still reaches the caller
      // after this block.
      if (isLatest()) {
        showSettings({ values: accepted })
        // Compares the arrays by identity, so it is true only if this very save was accepted.
        fastBetsSaved.value = accepted === values
        if (accepted !== values) takeBackInputs(values)
        accepted = undefined
      }
    }
  }

  async function handleFastBetValuesBlur(): Promise<void> {
    checkInputs()
    const saved = settings.value.values
    // A place with an invalid or missing input keeps its saved amount. With [5, 10, 25] saved, the
    // texts 007, x and 25 give [7, 10, 25].
    const values = saved.map((amount, index) => {
      const item = fastBetInputItems.value[index]
      return item?.error === BetInputErrorKind.NONE ? Number(item.value) : amount
    })
    if (!isEqual(values, saved)) await saveAmounts(values)
  }

  async function handleFastBetMaxSwitch(): Promise<void> {
    const showMax = !settings.value.showMax
    showSettings({ showMax })
    try {
      const answer = await unlessLoggedOut(doSaveShowMaxFastBet(useGraphqlClient(), { options: { showMax } }))
      // An undefined answer leaves the switch as it is; null or a result other than OK turns it
      // back.
      if (answer !== undefined && answer?.result !== 'OK') showSettings({ showMax: !showMax })
    } catch (error) {
      showSettings({ showMax: !showMax })
      throw error
    }
  }

  onLogout(() => {
    saves.cancel()
    accepted = undefined
    fastBetsSaved.value = false
    clearFastBetInputValues()
  })

  return {
    fastBetInputItems,
    fastBetsSaved,
    fastBetsOptions,
    isFastBetsEnabled: computed(() => !!settings.value.enabled),
    fastBetsShowMax: computed(() => !!settings.value.showMax),
    maxAvailableFastBet,
    minAvailableFastBet,
    initFastBetInputValues,
    clearFastBetInputValues,
    handleFastBetValuesChange,
    handleFastBetValuesBlur,
    handleFastBetMaxSwitch,
  }
})

/** What the views that offer the fast bets need of them. */
export function useFastBetsValues() {
  // storeToRefs keeps these reactive; taken straight from the store they would be plain values
  // read once.
  const { isFastBetsEnabled, fastBetsShowMax, fastBetsOptions } = storeToRefs(useFastBetsStore())
  return { isFastBetsEnabled, fastBetsShowMax, fastBetsOptions }
}

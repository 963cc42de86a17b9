/*
 * Decides which currency and which number locale amounts are shown in. Login state picks between
 * the customer's own currency and the site's, and a locale set for money goes before the interface
 * language. Everything is computed, so a login, a logout or a change of language reaches readers
 * by itself.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { defaultCurrency } from './Currency'
import { getCurrencySymbol } from './getCurrencySymbol'

const DEFAULT_LANGUAGE = 'en'

function toNumberLocale(language: string): string {
  if (!language) return DEFAULT_LANGUAGE
  try {
    // Called for its RangeError alone: a malformed tag such as "en_US" throws and ends as "en",
    // while a well-formed tag passes even if the platform has no data for it.
    Intl.NumberFormat.supportedLocalesOf(language)
    return language.toLowerCase()
  } catch {
    logger.error('Not supported locale, check formatMoneyLocale settings in language configuration.')
    return DEFAULT_LANGUAGE
  }
}

export const useCurrencyStore = defineStore('currency', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const root = useRootStore()
  const i18n = useI18nStore()
  const customerCurrency = ref('')

  /** The customer's currency, or the site's for a guest. Empty until the server has named the customer's. */
  const knownCurrency = computed((): string =>
    isLoggedIn.value ? customerCurrency.value : root.defaultUICurrency || defaultCurrency,
  )
  const currency = computed((): string => knownCurrency.value || defaultCurrency)
  /** The currency's sign. */
  const formattedCurrency = computed(() => getCurrencySymbol(currency.value))
  const currencyLocale = computed(() => root.formatMoneyLocale || toNumberLocale(i18n.lang))

  /** An answer that lacks the currency must not turn the customer's money into dollars. */
  function setCurrency(code?: string | null) {
    if (code) customerCurrency.value = code
  }

  // Without this, the next customer would see the previous one's currency until their own is set.
  onLogout(() => (customerCurrency.value = ''))

  return { currency, knownCurrency, formattedCurrency, currencyLocale, setCurrency }
})

export function useCurrency() {
  // Wrapped in a computed so that callers can destructure the result and still follow changes.
  const store = useCurrencyStore()
  return { currency: computed(() => store.currency) }
}

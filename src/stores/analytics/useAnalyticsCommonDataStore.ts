/*
 * Holds the values that describe the customer, the route and the site for analytics, each as a ref
 * with its own setter. The field helper makes both, and its setters put a default in place of a
 * missing value. The login flag is also fed from here, by a watcher on the auth flag; the rest
 * keep their defaults until somebody calls a setter.
 */
import { defineStore } from 'pinia'
import { shallowRef, watch } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { CustomerBetType } from '@/vocabulary/customerBetType'

const NO_RETENTION_ID = 'no active retention id'

/** Each field lists the values of all the customer's experiments. */
export interface AbTestExperimentData {
  experiment_id: string
  experiment_split: string
  experiment_name: string
  experiment_status: string
}

/** The marketing segments that the server assigns. A missing one is the text "undefined". */
export interface CustomerDataLayer {
  ps: string
  rn: string
  pa: string
  tpmt: string
}

/** A value and its setter, which stores `fallback` for a missing value. */
function field<Value>(initial: Value, fallback = initial) {
  const held = shallowRef<Value>(initial)
  // Only null and undefined count as missing: false and 0 are stored as they are. The ref is
  // shallow, so an object must be replaced as a whole; a change inside it notifies nobody.
  return [held, (value?: Value | null) => void (held.value = value ?? fallback)] as const
}

/** The context that goes out with every analytics event. Other stores and the router write it as it changes. */
export const useAnalyticsCommonDataStore = defineStore('analytics-common-data', () => {
  const [customerId, setCustomerId] = field('')
  const [isLoggedIn, setIsLoggedIn] = field(false)
  const [isVip, setIsVip] = field(false)
  // Starts as RU, but a missing country later does not bring RU back: the second argument is
  // stored instead.
  const [country, setCountry] = field<string>('RU', '')
  const [customerBetType, setCustomerBetType] = field<CustomerBetType>(CustomerBetType.UNDEFINED)
  const [customerVipStatus, setCustomerVipStatus] = field(0)
  const [currentRouteName, setCurrentRouteText] = field('')
  const [previousRouteUrl, setPreviousRouteUrl] = field('')
  const [previousRouteName, setPreviousRouteText] = field('')
  const [mainDomain, setMainDomain] = field('')
  const [currentFullUrl, setCurrentFullUrl] = field('')
  const [registrationCountryCode, setRegistrationCountryCode] = field('')
  const [customerLabel, setCustomerLabel] = field<string | undefined>(undefined)
  const [theme, setTheme] = field<Theme>(Theme.DARK)
  const [firstTheme, setFirstTheme] = field<Theme>(Theme.DARK)
  const [locale, setLocale] = field('en_US')
  const [abTestExperimentData, setUserAbTestExperimentData] = field<AbTestExperimentData | undefined>(undefined)
  const [customerDataLayerData, setCustomerDataLayer] = field<CustomerDataLayer | undefined>(undefined)
  const [retentionId, setRetentionText] = field<string>(NO_RETENTION_ID)

  // Copied at once and then synchronously, so an event sent right after the flag turns already
  // carries the new value.
  watch(useIsLoggedIn().isLoggedIn, (value) => setIsLoggedIn(value), { immediate: true, flush: 'sync' })

  return {
    customerId,
    isLoggedIn,
    isVip,
    country,
    customerBetType,
    customerVipStatus,
    currentRouteName,
    previousRouteUrl,
    previousRouteName,
    mainDomain,
    currentFullUrl,
    registrationCountryCode,
    customerLabel,
    theme,
    firstTheme,
    locale,
    abTestExperimentData,
    customerDataLayerData,
    retentionId,
    setCustomerId,
    setIsLoggedIn,
    setIsVip,
    setCountry,
    setCustomerBetType,
    setCustomerVipStatus,
    // A route name may be a symbol, which is stored as text such as Symbol(home). A missing name
    // stays undefined and ends in the default.
    setCurrentRouteName: (name?: string | symbol | null) => setCurrentRouteText(name?.toString()),
    setPreviousRouteUrl,
    setPreviousRouteName: (name?: string | symbol | null) => setPreviousRouteText(name?.toString()),
    setMainDomain,
    setCurrentFullUrl,
    setRegistrationCountryCode,
    setCustomerLabel,
    setTheme,
    setFirstTheme,
    setLocale,
    setUserAbTestExperimentData,
    setCustomerDataLayer,
    // An empty id must become undefined first, since the setter's ?? would keep it and the
    // fallback text would not appear.
    setRetentionId: (id?: string | null) => setRetentionText(id || undefined),
  }
})

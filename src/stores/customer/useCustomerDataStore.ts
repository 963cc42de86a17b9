/*
 * Holds the logged-in customer's record and configuration, and spreads the values derived from
 * them into one store. A loaded record enters through setupCustomerData, which fills the record,
 * then the configuration, then the login flag. Later local edits merge into the record through a
 * change log, which a running load can use to keep them. Replacing the record also passes its
 * values on to analytics, and a logout empties both the record and the log.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerConfig, type ResponsibleGamingLimitType } from '@/api/enums/customer'
import type { CustomerVerificationType } from '@/api/enums/verification'
import { doUpdateCustomerData, getUserDataPhone } from '@/api/operations/customer/customerData'
import type {
  CustomerConfigEntries,
  CustomerConfigValue,
  CustomerData,
  UpdateCustomerDataInput,
} from '@/api/types/customer/customerData'
import { isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { noop } from '@/kernel/values/functions'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { deriveCustomerPreferences } from './deriveCustomerPreferences'
import { deriveCustomerProfile } from './deriveCustomerProfile'
import { deriveCustomerSecurity } from './deriveCustomerSecurity'
import { isCustomerBetType, useCustomerBetTypeStore } from './useCustomerBetTypeStore'
import { usePolicySaving } from './usePolicySaving'

/** Local storage: the `CustomerConfig` key of the odds format in use. */
export const ODDS_TYPE_STORAGE_KEY = 'odd-type'

/**
 * Keyed by the enum, unlike the record's own customerConfig, whose camel-case names lead to
 * entries with a key and a value.
 */
export type CustomerConfigMap = Partial<Record<CustomerConfig, CustomerConfigValue>>

/** Few customers have one. What fails now is told again at the next start. */
const rememberDomain = (personalDomain: string) =>
  import('@/native/backup-domains/handleDomainUpdates')
    .then(({ handleDomainUpdates }) => handleDomainUpdates({ personalDomain }))
    .catch(noop)

/** The logged-in customer's record, offered as values with defaults. The user store loads it. */
export const useCustomerDataStore = defineStore('customer-data', () => {
  const auth = useAuthStore()
  const analyticsData = useAnalyticsCommonDataStore()
  const betTypeStore = useCustomerBetTypeStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const changes = createChangeLog()

  // A shallowRef notices a replacement but not a change inside the object, so edits must put a new
  // object here.
  const customerData = shallowRef<CustomerData | null>(null)
  /** Shows a changed setting at once; the values derived from the record show it only after the next load. */
  const customerConfig = shallowRef<CustomerConfigMap | null>(null)
  const customerOddTypeConfig = ref<CustomerConfig>()
  const forcedVerificationType = ref<CustomerVerificationType | null>(null)
  const isShowTurnOnTfaStep = ref(true)

  // Even an empty record counts as loaded; null alone means that there is none.
  const isLoaded = computed(() => customerData.value !== null)
  const profile = deriveCustomerProfile(customerData)
  const preferences = deriveCustomerPreferences(customerData)

  function setCustomerData(record: CustomerData | null) {
    // Must come first: the profile and preference values below are computed from this ref and
    // would otherwise hand the previous customer's data to analytics. With null they pass on the
    // defaults, such as an empty customer id.
    customerData.value = record
    analyticsData.setCustomerId(profile.login.value)
    analyticsData.setIsVip(profile.isVip.value)
    analyticsData.setCustomerBetType(preferences.customerBetType.value)
    analyticsData.setCustomerVipStatus(profile.vipStatus.value)
    analyticsData.setCustomerLabel(record?.analyticsTag)
    analyticsData.setCustomerDataLayer(profile.customerDataLayer.value)
    analyticsData.setRegistrationCountryCode(profile.country.value)
  }

  function applyConfig(entries: CustomerConfigEntries) {
    // Rekeys the entries by their enum key and drops empty ones: `{ isOddsTypeAmerican: { key:
    // IS_ODDS_TYPE_AMERICAN, value: true } }` becomes `{ IS_ODDS_TYPE_AMERICAN: true }`.
    customerConfig.value = Object.fromEntries(
      Object.values(entries).flatMap((entry) => (entry ? [[entry.key, entry.value]] : [])),
    )
    const { isOddsTypeAmerican: american, isOddsTypeClassic: classic } = entries
    // American odds win when their value is true. Otherwise the classic key is taken whatever its
    // value, and is undefined without such an entry, while local storage still gets the classic
    // key.
    customerOddTypeConfig.value = american?.value ? american.key : classic?.key
    useLocalStorageManager().setItem(
      ODDS_TYPE_STORAGE_KEY,
      american?.value ? CustomerConfig.IS_ODDS_TYPE_AMERICAN : CustomerConfig.IS_ODDS_TYPE_CLASSIC,
    )
  }

  /** Takes a freshly loaded record. A record proves a session, so this also sets the login flag. */
  function setupCustomerData(record: CustomerData) {
    const personalDomain = record.personalAppDomain
    // Not awaited, so the record does not wait for the import; rememberDomain swallows its own
    // failure.
    if (personalDomain && isDomainBackupEnabled()) void rememberDomain(personalDomain)
    setCustomerData(record)
    applyConfig(record.customerConfig ?? {})
    // Comes last, so that whatever reacts to the login flag finds the record and the configuration
    // in place.
    auth.setLoggedIn(true)
  }

  function updateLocalCustomerData(fields: CustomerData) {
    changes.change(() => {
      // The check runs when the change is applied. Without a record nothing is written, because a
      // few fields alone would make isLoaded true. The merge is shallow: a nested value in
      // `fields` replaces the old one whole.
      if (auth.isLoggedIn && customerData.value) setCustomerData({ ...customerData.value, ...fields })
    })
  }

  /** Changes nothing here: the caller loads the record again. */
  function updateCustomerData(fields: UpdateCustomerDataInput) {
    // Fields that the caller leaves out are sent with their present values, and the caller's own
    // come last to win. The phone goes as its prefix and suffix pair, and a subscription of 1 as
    // the text "1".
    const options = {
      address: profile.address.value,
      city: profile.city.value,
      phone: profile.phone.value,
      subscribe: String(profile.emailSubscription.value),
      nickname: profile.nickname.value,
      ...fields,
    }
    return doUpdateCustomerData(useGraphqlClient(), { options })
  }

  async function loadCustomerPhone({ silent }: { silent?: boolean } = {}) {
    const answer = await unlessLoggedOut(getUserDataPhone(useGraphqlClient(), { options: {} }, { silent }))
    // The answer may be empty, and then the record stays as it is. Otherwise its fields are merged
    // like a local edit.
    if (answer?.customerData) updateLocalCustomerData(answer.customerData)
  }

  // The same function shows a new choice and puts back the accepted one. Reading the normalized
  // values means that a policy missing from the record is sent as DENY_CHANGES when just the other
  // one is changed.
  const savePriceChangePolicy = usePolicySaving({
    isLoaded: () => isLoaded.value,
    read: () => ({
      priceChangePolicy: preferences.priceChangePolicy.value,
      totalHandicapPriceChangePolicy: preferences.totalHandicapPriceChangePolicy.value,
    }),
    show: updateLocalCustomerData,
  })

  function setCustomerConfigCache(key: CustomerConfig, value: CustomerConfigValue) {
    changes.change(() => {
      // Does nothing before the configuration is loaded, so a single key is never taken for the
      // whole of it.
      if (customerConfig.value) customerConfig.value = { ...customerConfig.value, [key]: value }
    })
  }

  function setResponsibleGamingLimits(type: ResponsibleGamingLimitType, isSet: boolean) {
    const limits = profile.responsibleGamingLimits.value
    const changed = limits.find((limit) => limit.type === type)
    // A type that is not in the list is not added, and without a record the list is empty, so
    // nothing happens then either.
    if (!changed) return
    // Builds a new list in the same order, with a new object for the changed limit, and leaves the
    // record's own list untouched.
    const responsibleGamingLimits = limits.map((limit) => (limit === changed ? { type, isSet } : limit))
    updateLocalCustomerData({ responsibleGamingLimits })
  }

  watch(
    preferences.customerBetType,
    (betType) => {
      // The check keeps undefined out of the device's memory. A logout makes the record's bet type
      // undefined, and so the last known one survives it.
      if (isCustomerBetType(betType)) betTypeStore.setBetType(betType)
    },
    { immediate: true },
  )

  onLogout(() => {
    // The noted edits belong to the customer who leaves, so they go together with the record.
    changes.forget()
    setCustomerData(null)
    customerConfig.value = null
    forcedVerificationType.value = null
  })

  return {
    customerData,
    customerConfig,
    customerOddTypeConfig,
    forcedVerificationType,
    isShowTurnOnTfaStep,
    isLoaded,
    ...profile,
    ...preferences,
    ...deriveCustomerSecurity(customerData),
    setCustomerData,
    setupCustomerData,
    /** For a load of the record: a price-change policy chosen meanwhile must hold for the next bet. */
    keepChangesThrough: changes.keepThrough,
    updateLocalCustomerData,
    updateCustomerData,
    loadCustomerPhone,
    savePriceChangePolicy,
    setCustomerConfigCache,
    setResponsibleGamingLimits,
    // `void` discards the result of the assignment, so the setter returns nothing.
    setForcedVerificationType: (type: CustomerVerificationType | null) => void (forcedVerificationType.value = type),
    setIsShowTurnOnTfaStep: (isShown: boolean) => void (isShowTurnOnTfaStep.value = isShown),
    setUserAbTestExperimentData: analyticsData.setUserAbTestExperimentData,
  }
})

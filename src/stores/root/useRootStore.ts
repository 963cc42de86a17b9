import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { setApiClientsCustomHeaders, useGraphqlClient } from '@/api/connection/apiClients'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { doSaveLog, type Language, type RootSettings } from '@/api/operations/system/system'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import {
  getBuiltinConfig,
  getEnvironmentOnlineStatus,
  getLocationHref,
  getQueryParams,
} from '@/kernel/environment/environment'
import type { RemoteLogRecord } from '@/kernel/logging/logger'
import { LogLevel } from '@/kernel/logging/LogLevel'
import { noop } from '@/kernel/values/functions'
import { setterOf } from '@/kernel/values/setterOf'
import { isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import { isSessionUpdateRequired } from '@/native/sessions/sessions'
import { onLogout } from '@/stores/auth/logoutHooks'
import { judgeSession } from '@/stores/auth/serverSession'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useSyncState } from '@/stores/sync/useSyncState'
import { restoreApiBaseUrls, updateApiBaseUrls } from './apiBaseUrls'
import { fetchRootSettings } from './doRootSettingsRequest'
import { useCountryStore } from './useCountryStore'
import { useLanguageList } from './useLanguageList'

/** What the server says about itself and the visitor, and the flags of the page as a whole. */
export const useRootStore = defineStore('root', () => {
  const auth = useAuthStore()
  const i18n = useI18nStore()
  const country = useCountryStore()

  /** The change tag of the sports catalogue. */
  const cTag = ref('')
  const slipDefaultAmount = ref(0)
  const imageCdnUrl = ref('')
  const defaultUICurrency = ref('')
  const ssoServerUrl = ref('')
  const oauthServerUrl = ref('')
  const isDevIP = ref(getBuiltinConfig().isNT)
  const formatMoneyLocale = ref('')
  const desktopScreenMinWidth = ref(0)
  const referralDomain = ref('')
  const mainDomain = ref('')
  const retentionId = ref<string | null>(null)
  const qtag = ref<string | null>(null)
  const languages = shallowRef<readonly Language[]>([])

  const initUrl = ref(getLocationHref())
  const runtimePlatform = getQueryParams()[QueryParameterName.PLATFORM] || null
  const isContentSelectionDisabled = ref(false)
  /** The visitor is still on the page that was opened first. */
  const isDirectLink = ref(true)
  const isAppMainContentLoaded = ref(false)

  function handleData(settings: RootSettings) {
    cTag.value = settings.ctag
    slipDefaultAmount.value = settings.slipDefaultAmount ?? 0
    imageCdnUrl.value = settings.imageCdnUrl
    ssoServerUrl.value = settings.ssoServerUrl ?? ''
    oauthServerUrl.value = settings.oauthServerUrl ?? ''
    isDevIP.value = settings.isNT
    formatMoneyLocale.value = settings.formatMoneyLocale ?? ''
    desktopScreenMinWidth.value = settings.desktopScreenMinWidth ?? 0
    retentionId.value = settings.retentionId || null
    qtag.value = settings.qtag || null
    mainDomain.value = settings.mainDomain ?? ''

    const { countryCode, countriesData } = settings
    if (countryCode && countriesData?.length) country.setInitialCountryModuleData({ countryCode, countriesData })
    if (settings.referralDomain) referralDomain.value = settings.referralDomain
    i18n.setUrlPrefixes({ currentPrefix: settings.urlLocale ?? '', replacedPrefix: settings.replacedUrlPart ?? '' })
    if (settings.currentLanguageTag) i18n.setLocale(settings.currentLanguageTag)
    languages.value = settings.availableLanguages ?? []
    if (settings.defaultUICurrency) defaultUICurrency.value = settings.defaultUICurrency
    // A login that is under way will tell who is in.
    if (auth.isTemporarySession || isLoginUnderWay()) return auth.setLoggedIn(auth.isLoggedIn, true)
    const isLoggedIn = judgeSession(settings.isCustomerLoggedIn)
    if (auth.isLoggedIn && !isLoggedIn) auth.leaveWithoutLogout()
    auth.setLoggedIn(isLoggedIn, true)
    // Last, since what was meant for the session before must not go out in the next.
    if (!isLoggedIn && isSessionUpdateRequired()) void useGraphqlClient()?.updateSession()
  }

  async function fetchData(silent?: boolean) {
    const wasLoggedIn = auth.isLoggedIn
    const settings = await fetchRootSettings(silent)
    // An answer from before a login or logout would undo it. That change has asked for a newer one.
    if (auth.isLoggedIn === wasLoggedIn) handleData(settings)
  }

  /** The texts of records that could not be saved, until another one can. */
  const unsavedErrors = new Set<string>()

  /** Saves a record in the server's log when the page is idle. Never fails, so that logging cannot feed on itself. */
  async function log(record: RemoteLogRecord) {
    if (!getEnvironmentOnlineStatus() || (record.level === LogLevel.DEBUG && !isDevIP.value)) return
    const client = useGraphqlClient()
    requestIdleCallback(() => {
      // The transport logs its own failures: while it fails, each lost record would bring the next.
      if (unsavedErrors.has(record.error)) return
      const travel = { silent: true, priority: RequestOptionsPriority.LOW }
      doSaveLog(client, { options: record }, travel).then(
        () => unsavedErrors.clear(),
        () => unsavedErrors.add(record.error),
      )
    })
  }

  restoreApiBaseUrls()
  // Cached answers know nothing of customers. A device without an indexed database has none.
  onLogout(() => void useGraphqlClient()?.clearCache().catch(noop))
  useSyncState(fetchData, 'root')

  return {
    cTag,
    slipDefaultAmount,
    imageCdnUrl,
    defaultUICurrency,
    ssoServerUrl,
    oauthServerUrl,
    isDevIP,
    formatMoneyLocale,
    desktopScreenMinWidth,
    referralDomain,
    mainDomain,
    retentionId,
    qtag,
    initUrl,
    isContentSelectionDisabled,
    runtimePlatform: computed(() => runtimePlatform),
    isDirectLink: computed(() => isDirectLink.value),
    isAppMainContentLoaded: computed(() => isAppMainContentLoaded.value),
    ...useLanguageList(languages),

    handleData,
    fetchData,
    log,
    updateApiSettings: updateApiBaseUrls,
    setAppAdHeader: (value: string) => setApiClientsCustomHeaders({ 'x-app-ad': value }),
    setCTag: setterOf(cTag),
    setImageCdnUrl: setterOf(imageCdnUrl),
    setDefaultUICurrency: setterOf(defaultUICurrency),
    setSsoUrl: (value?: string | null) => void (ssoServerUrl.value = value ?? ''),
    setOAuthServerUrl: (value?: string | null) => void (oauthServerUrl.value = value ?? ''),
    setDevIP: setterOf(isDevIP),
    setIsContentSelectionDisabled: setterOf(isContentSelectionDisabled),
    setDirectLinkState: setterOf(isDirectLink),
    setAppMainContentLoaded: () => void (isAppMainContentLoaded.value = true),
  }
})

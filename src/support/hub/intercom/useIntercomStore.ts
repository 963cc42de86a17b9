/*
 * Connects the outside messenger for the current user and opens what was asked for. Each
 * connection goes through connect: prepare, register, then serve the pending requests, while start
 * holds its promise so that parallel requests share it. A logout or a new user id begins another
 * connection, and the latest guard keeps an outdated one from finishing. Watchers boot the
 * messenger when its settings change and report the page on each move.
 */
import { defineStore } from 'pinia'
import { IntercomShowSpace, useIntercomEvents } from './useIntercomEvents'
import { useRouterStore } from '@/routing/useRouterStore'
import { useIsIntercomNeeded } from './useIsIntercomNeeded'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerLogin } from '@/stores/customer/useCustomerLogin'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, ref, shallowRef, watch } from 'vue'
import type { IntercomConfig } from '@/api/types/support/support'
import { getIntercomUserHash } from '@/api/operations/support/support'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readRecord } from '@/kernel/guards/readAnswer'
import { findPlugin } from '@/platform/shellPlugins'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { sleep } from '@/kernel/async/sleep'
import { maskAnalyticsUrl } from '@/kernel/url/analyticsMasking'
import { whenClientNetworkIdle } from '@/kernel/idle/whenClientNetworkIdle'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { onLogout } from '@/stores/auth/logoutHooks'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { whenever } from '@vueuse/core'
import { setterOf } from '@/kernel/values/setterOf'

const START_DELAY = 2000
const QUIET_INTERVAL = 1000
const LAUNCHER_PLACE = { alignment: 'right', horizontal_padding: 20, vertical_padding: 80 }

/** Identifies the customer to the outside messenger, and holds requests to open it until it is ready. */
export const useIntercomStore = defineStore('intercom', () => {
  const events = useIntercomEvents()
  const routerStore = useRouterStore()
  const isNeeded = useIsIntercomNeeded()
  const { isIntercomAvailable } = useSupportSettings()
  const { isLoggedIn } = useIsLoggedIn()
  const { login } = useCustomerLogin()
  const { locale } = useI18nLocale()
  const companyId = getNativeAppConfig().support.messengerCompanyId
  const latest = createLatestGuard()

  const config = shallowRef<IntercomConfig>({})
  const isIntercomStarted = ref(false)
  const isIntercomReady = ref(false)
  const isCustomButtonVisible = ref(true)
  let pendingSpace: IntercomShowSpace | undefined
  let isMessengerPending = false
  /** The start that is under way or has succeeded. */
  let start: Promise<void> | undefined

  // Undefined for a visitor and also while the login is still unknown, so the whenever below fires
  // once the customer's id is there.
  const userId = computed(() => (isLoggedIn.value && login.value) || undefined)
  const userHash = computed(() => config.value.userHash || undefined)
  // The user id goes out only together with its hash: without a hash both are undefined, even for
  // a logged-in customer.
  const bootSettings = computed(() => ({
    api_base: config.value.apiUrl || undefined,
    app_id: config.value.appId || undefined,
    user_id: userHash.value && userId.value,
    user_hash: userHash.value,
    ...LAUNCHER_PLACE,
    company_id: companyId,
    language_override: locale.value,
    hide_default_launcher: true,
  }))

  function reportPage() {
    // The time goes out in whole seconds: 1700000000999 milliseconds become 1700000000.
    events.onUpdate({
      // The messenger is an outside service, and the address may hold the token of a link that somebody was sent.
      location: maskAnalyticsUrl(routerStore.currentRoute?.fullPath ?? ''),
      last_request_at: Math.floor(Date.now() / 1000),
    })
  }

  async function fetchConfig(isLatest: () => boolean) {
    if (!isNeeded.value) return
    const answer = await getIntercomUserHash(useGraphqlClient(), { options: {} }, { silent: true })
    // A late answer for an earlier customer must not overwrite the config of the current one.
    if (isLatest()) config.value = readRecord(answer)
  }

  async function register() {
    try {
      // Where the shell has no plugin there is nothing to await, and the registration counts as
      // done.
      await findPlugin('intercom')?.registerUser({
        isLoggedIn: isLoggedIn.value,
        userId: userId.value,
        userHash: userHash.value,
        custom_attributes: { language_override: locale.value, company_id: companyId },
      })
    } catch (cause) {
      throw new Error(`Error loading Intercom script: ${normalizeError(cause).message}`, { cause })
    }
  }

  // Both kinds of request may be pending, and then the space opens first. Dropping them at the end
  // keeps a later connection from opening anything a second time.
  function servePendingRequests() {
    if (pendingSpace) events.showSpace(pendingSpace)
    if (isMessengerPending) events.openIntercomMessenger()
    dropPendingRequests()
  }

  function dropPendingRequests() {
    pendingSpace = undefined
    isMessengerPending = false
  }

  /** Makes the messenger ready for whoever uses the app now. After a failure the next request starts anew. */
  async function connect(prepare: (isLatest: () => boolean) => Promise<unknown>) {
    // A new run outdates the earlier ones, which then stop at their next check.
    const isLatest = latest.start()
    isIntercomReady.value = false
    try {
      await prepare(isLatest)
      if (!isLatest() || !config.value.appId) return
      // Runs for the first usable config only. The flag stays true even if the registration below
      // fails, so a logout knows that there is a messenger to leave.
      if (!isIntercomStarted.value) {
        isIntercomStarted.value = true
        reportPage()
        events.hideIntercomLauncher()
      }
      await register()
      // The customer may have changed during the registration; the newer run then sets the
      // readiness and serves the requests.
      if (!isLatest()) return
      isIntercomReady.value = true
      servePendingRequests()
    } catch (error) {
      // Only the latest run may clear start. An older failure would otherwise discard the promise
      // of the run that replaced it.
      if (isLatest()) start = undefined
      throw error
    }
  }

  // Calls connect only while start is undefined, which is at first or after a failure; otherwise
  // the caller joins the existing run.
  const ensureStarted = () => (start ??= connect(fetchConfig))

  // The start that nobody asked for waits for the delay and then for a quiet network. If a request
  // has started the messenger meanwhile, this joins that start.
  async function initIntercom(): Promise<void> {
    await sleep(START_DELAY)
    await whenClientNetworkIdle({ interval: QUIET_INTERVAL })
    await ensureStarted()
  }

  // When the messenger is not ready, the pending values wait for connect to serve them. Callers
  // get no promise, so a failure is passed on as a bus event.
  function request() {
    if (isIntercomReady.value) servePendingRequests()
    else
      ensureStarted().catch((error: unknown) =>
        useEventsBus().emit(BusEvent.HANDLE_ERROR, { error: normalizeError(error) }),
      )
  }

  function openSpaceWhenReady(space: IntercomShowSpace) {
    // A later call replaces the space: MESSAGES followed by HELP opens only HELP.
    pendingSpace = space
    request()
  }

  function openMessengerWhenReady() {
    isMessengerPending = true
    request()
  }

  // Keeps no request: before the messenger has started, the call does nothing.
  function openIntercom() {
    if (isIntercomStarted.value) events.openIntercomMessenger()
  }

  // Serves as the preparation step of connect, so the former customer's session is closed before
  // the visitor is registered.
  async function leaveMessenger() {
    events.resetIntercom()
    events.hideIntercomLauncher()
    await findPlugin('intercom')?.logout()
  }

  onLogout(() => {
    // Whatever the leaving customer asked for must not open for the next one.
    dropPendingRequests()
    latest.cancel()
    // The copy keeps the app id, which connect needs below, since leaveMessenger fetches no
    // config.
    config.value = { ...config.value, userHash: '' }
    if (isIntercomStarted.value) (start = connect(leaveMessenger)).catch(reportQuietly)
    // A start that was under way asked for the customer who has left.
    else if (start) (start = connect(fetchConfig)).catch(reportQuietly)
  })
  // Once a start exists, a new id needs a new config with its own hash. Before that nothing has to
  // be redone, as the first start reads the id that is current then.
  whenever(userId, () => start && (start = connect(fetchConfig)).catch(reportQuietly))

  // Any change of the settings boots the messenger again, a switch of language for example, but
  // not before an app id is known.
  watch(bootSettings, (settings) => settings.app_id && events.bootIntercomUser(settings))
  watch(() => routerStore.currentRoute?.fullPath, reportPage)
  useEventsBus().on(BusEvent.OPEN_CHAT, () => isIntercomAvailable.value && openIntercom())

  return {
    userHash,
    isIntercomStarted,
    isIntercomReady,
    isCustomButtonVisible,
    initIntercom,
    openIntercom,
    openSpaceWhenReady,
    openMessengerWhenReady,
    setCustomButtonVisibility: setterOf(isCustomButtonVisible),
  }
})

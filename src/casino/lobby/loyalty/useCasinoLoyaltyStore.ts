/*
 * Holds the customer's loyalty status in one shallow ref, whose object is replaced as a whole and
 * never changed in place. A fetch fills it in full, a balance event overwrites just its points,
 * and a login empties it. Fetches come from polling, from socket events other than balance
 * changes, and from the watcher that sees the points reach the next level. `useLoyaltyProgress`
 * derives the display values from the ref, and `useLoyaltyAnalytics` reads the level name back
 * from those, so the progress has to be set up first.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { LoyaltyCustomerLevelType } from '@/api/enums/accountEvents'
import { ApiError } from '@/api/errors/ApiError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { getCasinoLoyaltyStatus } from '@/api/operations/bonuses/loyalty'
import type { SubscriptionData } from '@/api/types/subscriptions'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { getUuid } from '@/kernel/values/identifiers'
import { onLogin, onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { readPoints, readStatus } from './loyaltyStatus'
import { useLoyaltyAnalytics } from './useLoyaltyAnalytics'
import { cutToCents, useLoyaltyProgress } from './useLoyaltyProgress'

export const LOYALTY_STATUS_POLLING_INTERVAL = 20_000

/** The customer's level in the casino's programme. After a logout it stands until the next login. */
export const useCasinoLoyaltyStore = defineStore('casino-loyalty-store', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const latest = createLatestGuard()

  const status = shallowRef(readStatus({}))
  const hideCasinoLoyaltyOnboardingPage = ref(false)
  const isShowLevelDoneModal = ref(false)

  // `currentIndex` and `sendLevelUpdate` are taken out here because the rest of both objects is
  // spread into the store's public result.
  const { currentIndex, ...progress } = useLoyaltyProgress(status)
  const { sendLevelUpdate, ...analytics } = useLoyaltyAnalytics(() => progress.currentLevelData.value?.name)
  // The step counts from one: the third of five levels gives "3/5". When no level matches, the
  // index is -1 and the step reads "0/5".
  const reportLevel = () => sendLevelUpdate(`${currentIndex.value + 1}/${status.value.levelSettings.length}`)

  async function fetchCasinoLoyaltyStatus(silent = false): Promise<void> {
    if (!siteConfig.isEgsLoyaltyEnabled) return
    // Kept for an identity check after the wait. Another object in `status` by then means that an
    // event has replaced it.
    const before = status.value
    try {
      // With an `id` of its own, the request gets no answer that was asked for earlier.
      const answer = await latest.wait(getCasinoLoyaltyStatus(useGraphqlClient(), {}, { silent, id: getUuid() }))
      // Leaves the status, the onboarding flag and the analytics as they were.
      if (answer === undefined) return
      if (isRecord(answer)) {
        // The points of an event that has come meanwhile are newer.
        const newer = status.value === before ? {} : readPoints(status.value)
        status.value = { ...readStatus(answer), ...newer }
        // An answer can raise this flag but not lower it. Once it is true, the setter or the next
        // login takes it back.
        hideCasinoLoyaltyOnboardingPage.value ||= !!answer.hideEgsLoyaltyOnboardingPage
      } else logger.error(`Wrong data type in getCasinoLoyaltyStatus. Data = ${Json.stringify(answer)}`)
      // Also reached after an answer of the wrong type, hence the optional access to `name`.
      useAnalyticsService().push(YandexEvent.Z_PROGRESS_LOYALTY_PROGRAM, {
        levelLoyaltyProgram: { progress: answer?.name },
      })
    } catch (error) {
      // A technical API error is swallowed and the last status stays on screen. Any other failure
      // rejects, and so reaches whoever awaits the fetch.
      if (!(error instanceof ApiError && error.code.equals(ApiErrorCode.API_TECH))) throw error
    }
  }

  // A balance change carries its points with it and needs no request. Any other message, even one
  // without an event, loads the whole status again, and a level upgrade then opens the modal as
  // well.
  async function onLevelEvent({ onLoyaltyCustomerLevel: event }: SubscriptionData<'onLoyaltyCustomerLevel'>) {
    if (event?.type === LoyaltyCustomerLevelType.BALANCE_CHANGE) {
      // A new object is needed twice over: a shallow ref does not notice a changed field, and a
      // running fetch tells by the identity that newer points have come.
      status.value = { ...status.value, ...readPoints(event) }
      return
    }
    // The fetch itself resolves to nothing, so it is mapped to `true` to tell a finished load from
    // a logout. Waiting for it lets `reportLevel` read the reloaded levels instead of the old
    // ones.
    const isStillHere = await unlessLoggedOut(fetchCasinoLoyaltyStatus().then(() => true))
    if (!isStillHere || event?.type !== LoyaltyCustomerLevelType.CUSTOMER_LEVEL_UPGRADE) return
    isShowLevelDoneModal.value = true
    reportLevel()
  }

  // Watches the formatted text, so a change too small to show does not count. With 100 points
  // required, 99.999 is cut to 99.99 and asks for nothing, while 100 loads the status. Where there
  // is no next level the threshold is 0.
  watch(progress.currentPointsToString, () => {
    const { currentPoints, levelSettings } = status.value
    const isNextReached = cutToCents(currentPoints) >= (progress.nextLevelData.value?.requiredPoints ?? 0)
    // Without levels the status is yet to come, and has been asked for.
    if (isNextReached && isLoggedIn.value && levelSettings.length > 0) void fetchCasinoLoyaltyStatus()
  })

  onLogout(latest.cancel)
  // Level, points and both flags belong to one customer, so a login starts from the empty status
  // instead of what the previous customer left.
  onLogin(() => {
    latest.cancel()
    status.value = readStatus({})
    hideCasinoLoyaltyOnboardingPage.value = isShowLevelDoneModal.value = false
  })

  useWebSockets().subscribeAuthorized({
    method: 'onLoyaltyCustomerLevel',
    onMessage: onLevelEvent,
    isEnabled: useWebSocketsConfig().isLoyaltyProgramEnabled,
    polling: { timeout: LOYALTY_STATUS_POLLING_INTERVAL, callback: fetchCasinoLoyaltyStatus, callOnLogin: true },
  })
  useEventsBus().on(BusEvent.LOYALTY_SHOP_BONUSES_CLICK, analytics.sendAnalyticsLoyaltyShopBonusesClick)
  if (useRegistrationComplete().value) reportLevel()

  return {
    name: computed(() => status.value.name),
    currentLevelId: computed(() => status.value.currentLevelId),
    currentPoints: computed(() => status.value.currentPoints),
    levelSettings: computed(() => status.value.levelSettings),
    hideCasinoLoyaltyOnboardingPage,
    isShowLevelDoneModal,
    ...progress,
    ...analytics,
    fetchCasinoLoyaltyStatus,
    setHideCasinoLoyaltyOnBoardingPageState: (isHidden: boolean) =>
      void (hideCasinoLoyaltyOnboardingPage.value = isHidden),
    // Flips the flag whatever it is, so a caller that means to close the modal has to know that it
    // is open. A level upgrade sets it to `true` directly.
    toggleShowLevelDoneModal: () => void (isShowLevelDoneModal.value = !isShowLevelDoneModal.value),
  }
})

export const getEgsLoyaltyStore = () => useCasinoLoyaltyStore()

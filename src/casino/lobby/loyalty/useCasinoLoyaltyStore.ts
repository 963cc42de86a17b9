import { defineStore } from 'pinia'
import { ref, shallowRef, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { LoyaltyCustomerLevelType } from '@/api/enums/accountEvents'
import { ApiError } from '@/api/errors/ApiError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { getCasinoLoyaltyStatus } from '@/api/operations/bonuses/loyalty'
import type { CasinoLoyaltyLevel, CasinoLoyaltyStatusResult } from '@/api/types/casino/loyalty'
import type { SubscriptionData } from '@/api/types/subscriptions'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isRecord, isString } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { Json } from '@/kernel/json/Json'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { getUuid } from '@/kernel/values/identifiers'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { useLoyaltyAnalytics } from './useLoyaltyAnalytics'
import { cutToCents, useLoyaltyProgress } from './useLoyaltyProgress'

export const LOYALTY_STATUS_POLLING_INTERVAL = 20_000
const LEVEL_DONE_MODAL_MS = 3000

/** The socket sends a level's id as text. */
const toNumber = (value: unknown) => Number(value) || 0
const toText = (value: unknown) => (isString(value) ? value : undefined)

/** A field that cannot be shown counts as absent. */
function readLevel(level: CasinoLoyaltyLevel): CasinoLoyaltyLevel {
  return {
    ...level,
    id: toNumber(level.id),
    name: toText(level.name),
    imageUrl: toText(level.imageUrl),
    settingsBackground: toText(level.settingsBackground),
    requiredPoints: toNumber(level.requiredPoints),
    multiplier: toNumber(level.multiplier),
    bonusAmount: toNumber(level.bonusAmount),
    bonusPointsCount: toNumber(level.bonusPointsCount),
    freespinCount: toNumber(level.freespinCount),
  }
}

/** The customer's level in the casino's programme. After a logout it stands until the next login. */
export const useCasinoLoyaltyStore = defineStore('casino-loyalty-store', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()
  const { change, keepThrough, forget } = createChangeLog()

  const name = ref('')
  const currentLevelId = ref(0)
  const currentPoints = ref(0)
  const multiplier = ref(0)
  const levelSettings = shallowRef<readonly CasinoLoyaltyLevel[]>([])
  const hideCasinoLoyaltyOnboardingPage = ref(false)
  const isShowLevelDoneModal = ref(false)
  let modalTimer: number | undefined

  const { currentIndex, ...progress } = useLoyaltyProgress({ currentLevelId, currentPoints, multiplier, levelSettings })
  const { sendLevelUpdate, ...analytics } = useLoyaltyAnalytics(() => progress.currentLevelData.value?.name)
  const reportLevel = () => sendLevelUpdate(`${currentIndex.value + 1}/${levelSettings.value.length}`)

  function hold(status: CasinoLoyaltyStatusResult): void {
    name.value = toText(status.name) ?? ''
    currentLevelId.value = toNumber(status.id)
    currentPoints.value = toNumber(status.currentPoints)
    multiplier.value = toNumber(status.multiplier)
    levelSettings.value = keepReadable(status.levelSettings).map(readLevel)
    hideCasinoLoyaltyOnboardingPage.value ||= !!status.hideEgsLoyaltyOnboardingPage
  }

  /**
   * Tells whether there was an answer, and it was still wanted. With an `id` of its own, the request gets none that was
   * asked for earlier.
   */
  async function loadStatus(options: { silent?: boolean; id?: string }): Promise<boolean> {
    if (!siteConfig.isEgsLoyaltyEnabled) return false
    try {
      const status = await unlessLoggedOut(unlessOvertaken(getCasinoLoyaltyStatus(useGraphqlClient(), {}, options)))
      if (status === undefined) return false
      if (isRecord(status)) hold(status)
      else logger.error(`Wrong data type in getCasinoLoyaltyStatus. Data = ${Json.stringify(status)}`)
      useAnalyticsService().push(YandexEvent.Z_PROGRESS_LOYALTY_PROGRAM, {
        levelLoyaltyProgram: { progress: status?.name },
      })
      return true
    } catch (error) {
      if (!(error instanceof ApiError && error.code.equals(ApiErrorCode.API_TECH))) throw error
      return false
    }
  }

  // The points of an event are newer than those of an answer that was on its way.
  const fetchCasinoLoyaltyStatus = (silent = false) => keepThrough(loadStatus({ silent }))

  function setLevelDoneModal(isShown: boolean): void {
    Timer.clearTimeout(modalTimer)
    modalTimer = undefined
    isShowLevelDoneModal.value = isShown
  }

  /** For the modal as it opens. Its code is loaded only then, and may come late. */
  function startLevelDoneTimer(): void {
    modalTimer ??= Timer.setTimeout(() => setLevelDoneModal(false), LEVEL_DONE_MODAL_MS)
  }

  async function onLevelEvent({ onLoyaltyCustomerLevel: event }: SubscriptionData<'onLoyaltyCustomerLevel'>) {
    if (event?.type === LoyaltyCustomerLevelType.BALANCE_CHANGE) {
      return change(() => {
        currentPoints.value = toNumber(event.currentPoints)
        currentLevelId.value = toNumber(event.currentLevelId)
        multiplier.value = toNumber(event.multiplier)
      })
    }
    const hasLoaded = await unlessLoggedOut(keepThrough(loadStatus({ id: getUuid() })))
    // Without a result the customer has gone, and another may have come.
    if (hasLoaded === undefined || event?.type !== LoyaltyCustomerLevelType.CUSTOMER_LEVEL_UPGRADE) return
    isShowLevelDoneModal.value = true
    reportLevel()
  }

  watch(progress.currentPointsToString, () => {
    const isNextReached = cutToCents(currentPoints.value) >= (progress.nextLevelData.value?.requiredPoints ?? 0)
    // Without levels the status is yet to come, and has been asked for.
    if (isNextReached && isLoggedIn.value && levelSettings.value.length > 0) void fetchCasinoLoyaltyStatus()
  })

  onLogin(() => {
    forget()
    hideCasinoLoyaltyOnboardingPage.value = false
    hold({})
    setLevelDoneModal(false)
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
    name,
    currentLevelId,
    currentPoints,
    levelSettings,
    hideCasinoLoyaltyOnboardingPage,
    isShowLevelDoneModal,
    ...progress,
    ...analytics,
    fetchCasinoLoyaltyStatus,
    setHideCasinoLoyaltyOnBoardingPageState: (isHidden: boolean) =>
      void (hideCasinoLoyaltyOnboardingPage.value = isHidden),
    startLevelDoneTimer,
    toggleShowLevelDoneModal: () => setLevelDoneModal(!isShowLevelDoneModal.value),
  }
})

export const getEgsLoyaltyStore = () => useCasinoLoyaltyStore()

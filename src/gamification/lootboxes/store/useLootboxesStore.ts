import { defineStore } from 'pinia'
import { computed, readonly, ref, shallowRef, watch } from 'vue'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ShopOrderStatus } from '@/api/enums/loyalty'
import type { OpenLootboxResult } from '@/api/types/gamification/lootboxes'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isArrayOfNumbers } from '@/kernel/guards/listGuards'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useSoundSwitch } from '@/kernel/media/useSoundSwitch'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { Timer } from '@/kernel/time/Timer'
import { setterOf } from '@/kernel/values/setterOf'
import { useAppRouter } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CLOSED_BOXES_KEY } from '@/stores/storage/customerKeys'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { LootboxesRouteStep } from './LootboxesRouteStep'
import { requestOrder, requestPrize } from './lootboxRequests'

export const LOOTBOX_NOT_FOUND = 'LOOTBOX_NOT_FOUND'
const CANCELLED = 'canceled'

/** The box of one order, from its purchase to its prize. */
export const useLootboxesStore = defineStore('lootboxes-store', () => {
  const siteConfig = useSiteConfigStore()
  const step = ref(LootboxesRouteStep.LOADING)
  /** Known before the answer when the box was just bought, which is when its opening is animated. */
  const type = ref<string | null>(null)
  const data = shallowRef<OpenLootboxResult | null>(null)
  /** Only analytics reads it. */
  const errorCode = ref<string | null>(null)
  const isOpening = ref(false)
  /**
   * The orders whose prize the customer has yet to see. The server does not say whether a box has been opened, so the
   * phone remembers those that were bought on it.
   */
  const closedBoxes = shallowRef<readonly number[]>([])
  const visit = createLatestGuard()
  let visitedOrder: number | undefined
  let retryTimer: number | undefined

  function showPrize(prize: OpenLootboxResult) {
    data.value = prize
    // With a known type, the page shows the prize when its animation has ended.
    if (type.value) return
    type.value = prize.lootboxType
    step.value = LootboxesRouteStep.PRIZE
  }

  function showError(code: string) {
    errorCode.value = code
    step.value = LootboxesRouteStep.ERROR
  }

  function showFailure(failure: unknown) {
    const code = toAbstractError(failure).code.toString()
    if (code === LOOTBOX_NOT_FOUND) step.value = LootboxesRouteStep.ABSENT
    else showError(code)
    if (failure instanceof GqlApiSessionExpiredError) reportQuietly(failure)
  }

  async function pursue(orderId: number): Promise<void> {
    const isCurrent = visit.start()
    visitedOrder = orderId
    isOpening.value = true
    try {
      const order = await requestOrder(orderId)
      // A customer who has left would not see the prize, so the box stays closed.
      if (!isCurrent()) return
      const lootboxId = order?.lootboxDetails?.customerLootboxId
      if (order?.status === ShopOrderStatus.CANCELLED) showError(CANCELLED)
      else if (lootboxId) {
        const prize = await requestPrize(Number(lootboxId))
        if (!isCurrent()) return
        showPrize(prize)
      } else if (siteConfig.retryDelay) {
        retryTimer = Timer.setTimeout(() => void pursue(orderId), siteConfig.retryDelay)
        return
      } else showError('not-ready')
    } catch (failure) {
      if (!isCurrent()) return
      showFailure(failure)
    }
    isOpening.value = false
  }

  /** Never rejects: every outcome lands in the state. Ignored while the order's box is being opened. */
  async function openLootbox(orderId?: string): Promise<void> {
    if (!orderId) return void (await useAppRouter().replace({ name: RouteName.LOYALTY_PROGRAM }))
    if (isOpening.value) return
    if (Number.isSafeInteger(Number(orderId))) await pursue(Number(orderId))
    else step.value = LootboxesRouteStep.ABSENT
  }

  function setClosedBoxes(orderIds: readonly number[]) {
    closedBoxes.value = orderIds
    writeStored(CLOSED_BOXES_KEY, orderIds)
  }

  const keepBox = (orderId: number) => setClosedBoxes([...closedBoxes.value, orderId])

  /** To be called when the customer has seen the step: with its prize on the screen, a box waits no longer. */
  function noteSeen() {
    const isCancelled = step.value === LootboxesRouteStep.ERROR && errorCode.value === CANCELLED
    const hasEnded = isCancelled || [LootboxesRouteStep.PRIZE, LootboxesRouteStep.ABSENT].includes(step.value)
    if (hasEnded) setClosedBoxes(closedBoxes.value.filter((id) => id !== visitedOrder))
  }

  /** Ends the visit of one order: nothing that is still under way shows for the next. */
  function leave() {
    noteSeen()
    visitedOrder = undefined
    visit.cancel()
    Timer.clearTimeout(retryTimer)
    isOpening.value = false
    step.value = LootboxesRouteStep.LOADING
    type.value = data.value = null
  }

  onLogout(() => {
    leave()
    errorCode.value = null
  })
  watch(
    useIsLoggedIn().isLoggedIn,
    (isIn) => (closedBoxes.value = (isIn && readStored(CLOSED_BOXES_KEY, isArrayOfNumbers)) || []),
    { immediate: true, flush: 'sync' },
  )

  return {
    ...useSoundSwitch('lootboxesSoundState'),
    step,
    type,
    data,
    errorCode,
    closedBoxes,
    isOpening: readonly(isOpening),
    enabled: computed(() => siteConfig.lootboxesEnabled),
    openingAnimationDurationMs: computed(() => siteConfig.lootboxesOpeningAnimationDurationMs),
    openingAnimationSkipThresholdMs: computed(() => siteConfig.openingAnimationSkipThresholdMs),
    setStep: setterOf(step),
    setType: setterOf(type),
    openLootbox,
    keepBox,
    noteSeen,
    leave,
  }
})

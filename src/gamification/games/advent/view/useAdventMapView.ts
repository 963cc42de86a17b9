/*
 * Holds the state of the advent map page: which modal is open, which prize's terms are shown and
 * when the prize modal must close. Clicks come in through the returned handlers, which report them
 * to analytics, change the local refs and emit events for the parent, and the parent's answers
 * come back as props. The computed objects in the result are ready-made props for the child
 * components. A click on the action panel may first scroll the map, in which case the prize modal
 * opens from a timer that other actions can cancel.
 */
import { computed, type EmitFn, onBeforeUnmount, ref, shallowRef, useTemplateRef, watch } from 'vue'
import type { AdventPack } from '@/api/types/gamification/packs'
import { useAdventMapAssets } from '@/gamification/games/advent/assets/useAdventMapAssets'
import type { AdventMapCanvasHandle } from '@/gamification/games/advent/canvas/useAdventMapCanvas'
import type { AdventMapTermsRequest } from '@/gamification/games/advent/page/useAdventMapTerms'
import { getAdventMapGiftState, getAdventMapProgress, isActivePack } from '@/gamification/games/advent/store/dayStates'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { AdventMapReceiveGiftSource, useAdventMapAnalytics } from './useAdventMapAnalytics'
import { type AdventMapPrize, useAdventMapPrizes } from './useAdventMapPrizes'

export interface AdventMapViewProps {
  /** The calendar's days. */
  items: readonly AdventPack[]
  /** The panel then leads to the bonuses. */
  isFestivalEnded: boolean
  /** Short pauses in the mini-game. */
  isGameFast: boolean
  /** Today's prizes are being drawn or loaded. */
  prizesLoading: boolean
  /** The terms of the promotion. Like the next, they are empty when there are none, and absent until loaded. */
  infoHtml?: string
  /** The terms of the prize that was asked for. */
  termsHtml?: string
  /** Either terms are being loaded. */
  infoLoading: boolean
}

export type AdventMapViewEvents = {
  'home-click': []
  /** Also when the prizes are asked for again. */
  'prize-modal-opened': []
  'prize-modal-closed': []
  'info-modal-opened': []
  'terms-modal-opened': [request: AdventMapTermsRequest]
  'terms-prefetch': [requests: AdventMapTermsRequest[]]
  collect: [rewardId: number]
  'timer-ended': []
}

/**
 * The wait between starting the scroll to today's gift and opening the prize modal.
 */
const CLAIM_AFTER_SCROLL_DELAY_MS = 520

const toTermsRequest = ({ termsKey, campaignId, campaignType }: AdventMapPrize) => ({
  termsKey,
  campaignId,
  campaignType,
})

export function useAdventMapView(props: AdventMapViewProps, emit: EmitFn<AdventMapViewEvents>) {
  const canvas = useTemplateRef<AdventMapCanvasHandle>('canvas')
  const siteConfig = useSiteConfigStore()
  const analytics = useAdventMapAnalytics()
  const { $t } = useI18n()
  const { mapAssets } = useAdventMapAssets()
  const { prizes, dayLabel, dayEndTimestamp, isDayDone, findPrize, refreshDay, collectPrize, goToBonus } =
    useAdventMapPrizes()

  const isPrizeModalOpen = ref(false)
  const isInfoModalOpen = ref(false)
  const selectedPrize = shallowRef<AdventMapPrize>()
  // Kept up to date by onTodayVisibilityChange. It is a plain variable because it is read on a
  // click and nothing is rendered from it.
  let isTodayVisible = true
  // Fixed when the modal opens, so a later change of the active pack does not move the moment at
  // which the modal closes.
  let prizeModalDeadline = 0
  let claimTimer = 0

  const progress = computed(() => getAdventMapProgress(props.items))

  function stopClaim() {
    Timer.clearTimeout(claimTimer)
    // Zero means that no opening is pending. Without this reset onActionClick would take later
    // taps for the second of a double tap.
    claimTimer = 0
  }

  function openPrizeModal() {
    stopClaim()
    isPrizeModalOpen.value = true
    // Has to come before the deadline is read, because dayEndTimestamp may fall back on the day
    // end that this sets.
    refreshDay()
    prizeModalDeadline = dayEndTimestamp.value
    emit('prize-modal-opened')
  }

  function closePrizeModal() {
    isPrizeModalOpen.value = false
    emit('prize-modal-closed')
  }

  function onGiftClick() {
    analytics.pushReceiveGift(AdventMapReceiveGiftSource.GIFT)
    openPrizeModal()
  }

  function onActionClick() {
    // The map is still on its way to the gift: this is the second of a double tap.
    if (claimTimer) return
    analytics.pushReceiveGift(AdventMapReceiveGiftSource.ACTION_PANEL)
    const map = canvas.value
    const { todayDay } = progress.value
    // Opens at once when there is no day to claim, no canvas, or nothing to gain from scrolling. A
    // visible gift is enough on a narrow layout, whereas in desktop mode the map still scrolls
    // unless it is visible as a whole.
    if (!todayDay || !map || map.isMapFullyVisible() || (isTodayVisible && !map.isDesktopMode()))
      return openPrizeModal()
    map.scrollToDay(todayDay)
    claimTimer = Timer.setTimeout(openPrizeModal, CLAIM_AFTER_SCROLL_DELAY_MS)
  }

  async function onCollect(rewardId: number) {
    const prize = findPrize(rewardId)
    // Started but not awaited yet, so the prize is already marked as being collected when the
    // parent hears of it. The event goes out even if collectPrize turns the call down because
    // another one is running.
    const collecting = collectPrize(rewardId)
    emit('collect', rewardId)
    // Reported only if the prize ended up collected. The card was taken before the request, as it
    // was when the customer clicked.
    if ((await collecting) && prize) analytics.pushObtainReward(prize)
  }

  // Without a matching prize nothing is reported, but the customer is still taken to the bonuses.
  function onBonusClick(rewardId?: number) {
    const prize = findPrize(rewardId)
    if (prize) analytics.pushAppliedReward(prize)
    return goToBonus(prize?.campaignType)
  }

  // Also handed to the page, so that the same terms can be asked for again: selectedPrize still
  // tells which ones.
  function requestTerms() {
    if (selectedPrize.value) emit('terms-modal-opened', toTermsRequest(selectedPrize.value))
    else emit('info-modal-opened')
  }

  function openInfoModal(prize?: AdventMapPrize) {
    // Set before requestTerms, which reads it to choose the event. Undefined stands for the terms
    // of the promotion itself.
    selectedPrize.value = prize
    isInfoModalOpen.value = true
    requestTerms()
  }

  function onOpenTerms(rewardId: number) {
    const prize = findPrize(rewardId)
    if (!prize) return
    analytics.pushRewardInfoClick(prize)
    openInfoModal(prize)
  }

  function onInfoClick() {
    analytics.pushPromoDetailsClick()
    // A pending claim would otherwise open the prize modal over the terms.
    stopClaim()
    openInfoModal()
  }

  const termsRequests = computed(() =>
    isPrizeModalOpen.value ? prizes.value.filter(({ termsKey }) => termsKey).map(toTermsRequest) : [],
  )
  // Compares the joined keys, not the list, which is rebuilt whenever a card's loading flag
  // changes. Keys a and b give 'a,b' before and after such a change, so nothing is emitted twice.
  // Closing the modal gives an empty signature and no event, and opening it again asks once more.
  watch(
    () => termsRequests.value.map(({ termsKey }) => termsKey).join(),
    (signature) => signature && emit('terms-prefetch', termsRequests.value),
  )

  // By the server's clock: a device whose own runs ahead would close the gift before its prizes are collected.
  watch(useServerClock(), (now) => isPrizeModalOpen.value && now >= prizeModalDeadline && closePrizeModal())
  // Otherwise the timer could still open the modal and emit after the page is gone.
  onBeforeUnmount(stopClaim)

  return {
    progress,
    giftStates: computed(() => props.items.map(getAdventMapGiftState)),
    gameAssets: computed(() => (siteConfig.isAdventGameEnabled ? mapAssets.value.game : null)),
    isAnyModalOpen: computed(() => isPrizeModalOpen.value || isInfoModalOpen.value),
    statsWidgetProps: computed(() => {
      // Packs without rewards add nothing: one pack with three rewards and one with none give a
      // giftsTotal of 3 and a daysTotal of 2.
      const rewards = props.items.flatMap((pack) => pack.rewards ?? [])
      return {
        currentDay: props.items.find(isActivePack)?.dayNumber ?? 0,
        daysTotal: props.items.length,
        giftsCollected: rewards.filter(({ collected }) => collected).length,
        giftsTotal: rewards.length,
      }
    }),
    actionPanelProps: computed(() => ({
      isDayDone: isDayDone.value || props.isFestivalEnded || progress.value.todayDay === 0,
    })),
    prizeModalProps: computed(() => ({
      opened: isPrizeModalOpen.value,
      dateLabel: dayLabel.value,
      timestamp: dayEndTimestamp.value,
      isDone: isDayDone.value,
      loading: props.prizesLoading,
      prizes: prizes.value,
    })),
    infoModalProps: computed(() => {
      const prize = selectedPrize.value
      // Undefined counts as failed, an empty text does not. It is undefined during the first load
      // too, which is why loading is passed along with isFailed.
      const html = prize ? props.termsHtml : props.infoHtml
      return {
        opened: isInfoModalOpen.value,
        title: prize?.title ?? $t('TOVU_LANDING_ADVENT_MAP_PROMO_ABOUT'),
        html,
        loading: props.infoLoading,
        isFailed: html === undefined,
      }
    }),
    onTodayVisibilityChange: (isVisible: boolean) => void (isTodayVisible = isVisible),
    onGiftClick,
    onActionClick,
    onInfoClick,
    onCollect,
    onBonusClick,
    onOpenTerms,
    requestTerms,
    closePrizeModal,
    // selectedPrize is kept, so the title and text do not switch to those of the promotion when
    // the modal closes.
    closeInfoModal: () => void (isInfoModalOpen.value = false),
  }
}

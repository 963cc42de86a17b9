/*
 * Holds the wheel's shared state: the loaded round, whether the wheel is available, the last prize
 * and whether it has been told. Loads run through useCustomerLoad, whose data and error are
 * watched and copied into the flags; spins run through usePress, whose callbacks record the prize
 * or the failure. A round must be loaded before a spin, because the spin sends the stored
 * campaignId and looks up its prize among that round's rewards. Callers learn the outcome from the
 * flags and from the boolean of doSpinRound.
 */
import { until } from '@vueuse/core'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { FortuneWheelReward, FortuneWheelRoundState } from '@/api/types/gamification/fortuneWheels'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useSoundSwitch } from '@/kernel/media/useSoundSwitch'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { timeToEnd } from './timeToEnd'
import { showProblemSnackbar, showUnavailableDialog } from './wheelNotices'
import { requestRound, requestSpin } from './wheelRequests'

export const fortuneWheelAvailability = 'Promo fortune wheel availability'

/** The wheel of six wedges. The server decides every spin, and no action here rejects. */
export const useFortuneWheelV2Store = defineStore('fortune-wheel-v2', () => {
  const { pushDL } = useAnalyticsService()
  const load = useCustomerLoad(requestRound, { initial: null })
  const round = computed(() => load.data.value?.round)

  // Starts false, so the wheel counts as unavailable until a first answer has been adopted.
  const isFortuneWheelAvailable = ref(false)
  // These two outlast an answer that has no round.
  const campaignId = ref(0)
  const termsKey = ref('')
  /** The place of the won reward in the round, from 0; -1 when the round has no such reward. */
  const roundWinIndex = ref(0)
  const roundWinDetails = shallowRef<FortuneWheelReward>()
  /** No page has shown the last prize yet: the customer left before the wheel stopped. */
  const isWinUntold = ref(false)
  const hasErrorForNotification = ref(false)
  const isGetBonusButtonClicked = ref(false)

  // A campaignId of 0, as before the first round or after a logout, is reported as 'No
  // campaignId'.
  function sendErrorMetrics(code: string, message: string) {
    pushDL(MarketingEvent.PROMO_FORTUNE_WHEEL_ERROR, {
      event_action: fortuneWheelAvailability,
      event_label: `Fortune wheel modal | ${campaignId.value || 'No campaignId'}`,
      status: 'Unavailable',
      error_code: code,
      message,
    })
  }

  // Leaves isFortuneWheelAvailable alone, so a wheel whose reload failed can still be spun with
  // the round it has.
  function noteFailure(failure: unknown) {
    const { code, message } = toAbstractError(failure)
    sendErrorMetrics(String(code), message)
    hasErrorForNotification.value = true
  }

  // The wheel stays unavailable until the next good answer is adopted, which is why the page
  // reloads after a failed spin.
  function noteFailedSpin(failure: unknown) {
    noteFailure(failure)
    isFortuneWheelAvailable.value = false
  }

  // Any good answer lowers the error flag, even one raised by a spin. The problem of a spin must
  // therefore be shown before the reload that follows it.
  function adopt(answer: FortuneWheelRoundState) {
    isFortuneWheelAvailable.value = answer.available
    hasErrorForNotification.value = false
    if (!answer.round) return
    campaignId.value = answer.round.campaignId
    termsKey.value = answer.round.terms ?? ''
  }

  async function fetchRound(): Promise<void> {
    await load.refresh()
    // A caller whose load was overtaken waits for the newer one, or it would judge the wheel by no answer at all.
    await until(load.isPending).toBe(false)
  }

  // campaignId is read at the press, not when the store is created. waitForPageChange is called
  // after a success and after a failure alike, and a promise it returns holds back the outcome.
  const spin = usePress(() => requestSpin(campaignId.value).finally(waitForPageChange), {
    onDone(wonId) {
      const rewards = round.value?.rewards ?? []
      // With reward ids 11, 12 and 13 and a won id of 13, the index is 2, and the page's rewardId
      // becomes 3. An id that is not listed gives -1, so the details are undefined, yet the spin
      // still counts as won.
      roundWinIndex.value = rewards.findIndex(({ rewardId }) => rewardId === wonId)
      roundWinDetails.value = rewards[roundWinIndex.value]
      // Raised for each won spin, also while the page is open; the page lowers it when it shows
      // the prize. If the page is left first, the flag stays up for the next visit.
      isWinUntold.value = true
    },
    onRefused(failure) {
      const { code, message } = toAbstractError(failure)
      // Self-exclusion leaves both flags as they were, so the page finds no error to show a
      // problem snackbar for.
      if (!code.equals('BETS_SELF_EXCLUSION_ERROR')) return noteFailedSpin(failure)
      // The wheel is not stuck, and another try would not help.
      sendErrorMetrics(String(code), message)
      useErrorHandler().handleError(failure)
    },
    onUnknown: noteFailedSpin,
  })

  // Synchronous, so that the flags already match the answer when a caller goes on after
  // fetchRound; with the default flush it could still read the old ones.
  watch(load.data, (answer) => answer && adopt(answer), { flush: 'sync' })
  watch(load.error, (failure) => failure && noteFailure(failure), { flush: 'sync' })

  // The prize must go as well: with isWinUntold left up, the next customer to open the page would
  // be shown the prize of the one before.
  onLogout(() => {
    isFortuneWheelAvailable.value = hasErrorForNotification.value = isGetBonusButtonClicked.value = false
    campaignId.value = roundWinIndex.value = 0
    termsKey.value = ''
    roundWinDetails.value = undefined
    isWinUntold.value = false
  })

  // Runs once, when the store is first created, and is not awaited: users of the store must cope
  // with an undefined round until the answer arrives.
  if (useIsLoggedIn().isLoggedIn.value && useSiteConfigStore().isFortuneWheelEnabled) void fetchRound()

  return {
    ...useSoundSwitch('soundState'),
    roundState: load.data,
    round,
    status: load.status,
    isFortuneWheelAvailable,
    campaignId,
    termsKey,
    roundWinIndex,
    roundWinDetails,
    isWinUntold,
    isSpinning: spin.isPending,
    hasErrorForNotification,
    isGetBonusButtonClicked,
    fetchRound,
    /** Answers whether this call won a prize. */
    doSpinRound: async () => (await spin.press())?.status === 'done',
    timeToEnd,
    showNotificationWithError: showProblemSnackbar,
    // Each call sends the metric again, while the dialog replaces one that is already open.
    showDialogWithError() {
      sendErrorMetrics('unavailable campaign', 'Directly visited campaign is unavailable to a user')
      showUnavailableDialog()
    },
    sendMetricsFortuneWheelLaunchClick(label: string, clickText: string) {
      pushDL(CommonEvent.CTA_BUTTON, {
        event_action: 'Promo fortune wheel launch click',
        event_label: label,
        click_text: clickText,
        time_to_end: timeToEnd(round.value?.spinDeadline),
      })
    },
    setErrorForNotificationStatus: (value: boolean) => void (hasErrorForNotification.value = value),
    setGetBonusButtonStatus: (value: boolean) => void (isGetBonusButtonClicked.value = value),
  }
})

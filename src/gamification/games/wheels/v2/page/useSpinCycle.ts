import { until } from '@vueuse/core'
import { onBeforeUnmount, onMounted, ref } from 'vue'
import { useRewardTexts } from '@/gamification/games/wheels/v2/prize/useRewardTexts'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { PROBLEM_SNACKBAR_ID } from '@/gamification/games/wheels/v2/store/wheelNotices'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { useWheelAnalytics } from './useWheelAnalytics'
import { useWheelSounds } from './useWheelSounds'

/** From the press, through the turn and the prize, to the reload that tells whether the wheel now rests. */
export function useSpinCycle() {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const store = useFortuneWheelV2Store()
  const snackbars = useSnackbarsStore()
  const analytics = useWheelAnalytics()
  const sounds = useWheelSounds()
  const getTexts = useRewardTexts()

  /** The place of the won reward, from 1. */
  const rewardId = ref(0)
  const isDataLoaded = ref(false)
  const isLoading = ref(false)
  const isPrizeModalShown = ref(false)
  const isSpinButtonDisabled = ref(!!store.round?.nextRoundStartAt)
  let restingSnackbarId: string | undefined
  let hasLeft = false

  const hideRestingSnackbar = () => restingSnackbarId && void snackbars.hide(restingSnackbarId)

  function applyRestingState() {
    isSpinButtonDisabled.value = !!store.round?.nextRoundStartAt
    if (!isSpinButtonDisabled.value) hideRestingSnackbar()
  }

  /** Answers whether there is still someone on the page to tell the outcome to. */
  async function reload(): Promise<boolean> {
    await store.fetchRound()
    applyRestingState()
    return !hasLeft && isLoggedIn.value
  }

  function showLoadProblems() {
    // Without any round, the page itself says so and offers another try.
    if (store.status === 'failed') return
    // A wheel that can be spun is not stuck because it could not be loaded again.
    const canSpin = store.isFortuneWheelAvailable && !isSpinButtonDisabled.value
    if (store.hasErrorForNotification && !canSpin) store.showNotificationWithError('load')
    if (!store.isFortuneWheelAvailable) store.showDialogWithError()
  }

  function tellOfRest() {
    if (restingSnackbarId) return
    restingSnackbarId = String(rewardId.value)
    snackbars.show({
      id: restingSnackbarId,
      type: SnackBarType.DEFAULT,
      title: $t('TOVU_FORTUNE_WHEEL_IS_RESTING_TITLE'),
      text: $t('TOVU_FORTUNE_WHEEL_IS_RESTING_TEXT'),
      iconName: CommonIconName.INFO,
      cancel: {},
      onHide: () => (restingSnackbarId = undefined),
    })
    analytics.reportSpinClick(true)
  }

  /** The reload at the countdown's end may have failed, or still have brought the old round. */
  async function wake() {
    isLoading.value = true
    const canTell = await reload()
    isLoading.value = false
    if (canTell) showLoadProblems()
    return canTell && store.isFortuneWheelAvailable && !store.hasErrorForNotification
  }

  async function onButtonWheelClick() {
    if (isLoading.value) return
    const nextRoundStartAt = store.round?.nextRoundStartAt
    if (nextRoundStartAt && nextRoundStartAt <= ServerDate.now() && !(await wake())) return
    if (isSpinButtonDisabled.value) return tellOfRest()
    isLoading.value = true
    void snackbars.hide(PROBLEM_SNACKBAR_ID)
    sounds.playSpinSound()

    if (await store.doSpinRound()) {
      rewardId.value = store.roundWinIndex + 1
      isDataLoaded.value = true
      sounds.fadeOutSpinSound()
      analytics.reportSpinClick(false)
      if (hasLeft) await reload()
      return
    }
    if (store.hasErrorForNotification) store.showNotificationWithError('spin')
    // The server may have counted the spin, or closed the wheel.
    const canTell = isLoggedIn.value && (await reload())
    if (canTell && !store.hasErrorForNotification && !store.isFortuneWheelAvailable) store.showDialogWithError()
    isLoading.value = false
  }

  function tellWin() {
    isPrizeModalShown.value = true
    store.isWinUntold = false
    sounds.playWinSound()
    analytics.reportWinView(isSpinButtonDisabled.value, getTexts(store.roundWinDetails).description)
  }

  function onWheelStopped() {
    isDataLoaded.value = false
    sounds.resetSpinSound()
    tellWin()
  }

  /** The last visit may have ended while a spin was under way, or while the wheel still turned. */
  async function tellMissedWin() {
    isLoading.value = true
    await until(() => store.isSpinning).toBe(false)
    if (hasLeft) return
    if (store.isWinUntold) tellWin()
    else isLoading.value = false
  }

  async function closePrizeModal() {
    isPrizeModalShown.value = false
    sounds.resetWinSound()
    if ((await reload()) && !store.isGetBonusButtonClicked) showLoadProblems()
    // Not before the reload: that may have been the last spin.
    isLoading.value = false
    store.setGetBonusButtonStatus(false)
  }

  onMounted(() => void ((store.isSpinning || store.isWinUntold) && tellMissedWin()))
  onBeforeUnmount(() => {
    hasLeft = true
    hideRestingSnackbar()
    // It would lie over the buttons of the pages that follow. One about a spin that is still under way comes later.
    void snackbars.hide(PROBLEM_SNACKBAR_ID)
    // The banners must learn of a spin that was left in mid-turn.
    if (isLoggedIn.value && (isDataLoaded.value || isPrizeModalShown.value)) void store.fetchRound()
  })

  return {
    rewardId,
    isDataLoaded,
    isLoading,
    isPrizeModalShown,
    isSpinButtonDisabled,
    reload,
    showLoadProblems,
    onButtonWheelClick,
    onWheelStopped,
    closePrizeModal,
  }
}

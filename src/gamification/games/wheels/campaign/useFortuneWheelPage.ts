/*
 * Runs the campaign wheel's page: it loads the campaign and its round, sends the spin, and tells
 * the prize in a modal once the wheel has stopped. A won press sets `isDataLoaded`, on which the
 * view turns the wheel, and the view must then call `onWheelStopped`. A press without a win loads
 * the round again, since that may name the prize. The prize and its untold mark live in the store
 * and so outlast the page, while the button and modal flags start afresh with each visit.
 */
import { until } from '@vueuse/core'
import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import type { LocationQueryRaw } from 'vue-router'
import { BonusGameRewardType } from '@/api/enums/bonusGames'
import { getRewardCategory } from '@/bonuses/my-bonuses/getRewardCategory'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { hash } from './hash'
import { useCampaignRewardText } from './useCampaignRewardText'
import { useFortuneWheelStore } from './useFortuneWheelStore'

interface Place {
  name: string
  query?: LocationQueryRaw
}

/** Where a prize is used. */
function getPlaceOfReward(type?: BonusGameRewardType | null): Place {
  if (type === BonusGameRewardType.BONUS || type === BonusGameRewardType.FREEBET)
    return { name: RouteName.BONUSES, query: { category: getRewardCategory(type) } }
  // A missing type, like any type not named here, leads to withdrawals.
  const isForCasino = type === BonusGameRewardType.MULTIPLIER || type === BonusGameRewardType.FREESPIN
  return { name: isForCasino ? CasinoRouteName.CASINO_LOBBY : RouteName.WITHDRAWALS }
}

export function useFortuneWheelPage() {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const router = useAppRouter()
  const store = useFortuneWheelStore()
  const getRewardText = useCampaignRewardText()

  /** The place of the won reward, from 1. */
  const rewardId = ref(0)
  const isAvailableClick = ref(true)
  const isInitialDataLoaded = ref(false)
  /** From the press until the stop or the failure. */
  const isPlaying = ref(false)
  // On from a won answer until the wheel stops. It is the change to true that starts a turn, so it
  // must fall back to false before the next win.
  const isDataLoaded = ref(false)
  const isModalWanted = ref(false)
  // Keeps an answer that arrives after the page has gone from marking the prize as told or from
  // redirecting the customer.
  let hasLeft = false

  const round = computed(() => store.roundState?.round)
  const hasDeposit = computed(() => !!round.value?.deposit)
  const actualRoundStartDate = computed(() => round.value?.actualRoundStartDate ?? 0)
  // The answer to the spin comes first, so the modal keeps its prize even when a later load has
  // replaced the round.
  const result = computed(() => store.roundWinDetails ?? round.value?.calculatedResult?.details)

  const orHome = (place: Place): Place => (isRouteRegistered(place.name) ? place : { name: RouteName.HOME })

  async function goTo(place: Place) {
    isModalWanted.value = false
    await router.push(orHome(place))
  }

  /** A result waits to be told, unless the wheel is still on its way to it. */
  function showResult() {
    if (hasLeft || !result.value || isDataLoaded.value) return
    isModalWanted.value = true
    store.isWinUntold = false
  }

  async function loadRound(): Promise<boolean> {
    // An id of 0 means that there is no campaign to ask about. On this and on a failed load, the
    // button and modal flags stay as they were.
    if (!store.fortuneWheelId || !(await store.fetchRounds(store.fortuneWheelId))) return false
    // A start of 0 stands for an unknown date. Without the first check it would count as long past
    // and open the button.
    const hasStarted = actualRoundStartDate.value !== 0 && ServerDate.now() > actualRoundStartDate.value
    isAvailableClick.value = hasStarted || store.showSpinButton
    isInitialDataLoaded.value = true
    if (!hasDeposit.value && round.value?.calculatedResult) showResult()
    return true
  }

  async function onButtonWheelClick() {
    // `isPlaying` covers the whole turn and not just the request, so a second press is ignored
    // until the wheel has stopped or the spin has failed.
    if (isPlaying.value) return
    isPlaying.value = true
    const hasWon = await store.calculateRound(store.fortuneWheelId, hash(store.roundKey))
    if (hasWon) {
      store.setShowSpinButton(false)
      // The store counts places from 0 and the wheel from 1: index 5 becomes 6, and -1, for a
      // reward not in the round, becomes 0.
      rewardId.value = store.roundWinIndex + 1
      isDataLoaded.value = true
      return
    }
    // The server may have counted the spin, and then only the round names its prize.
    await loadRound()
    isPlaying.value = false
    // After an unknown outcome the store has cleared these details. Any still held belong to an
    // earlier win, which must not be told again.
    if (!store.roundWinDetails) showResult()
  }

  async function onWheelStopped() {
    // `isDataLoaded` has to fall before `showResult`, which refuses to tell anything while it is
    // on. The round is loaded again only now, so the rewards do not change under a turning wheel.
    isAvailableClick.value = isDataLoaded.value = isPlaying.value = false
    showResult()
    await loadRound()
  }

  async function onCounterEnd() {
    // The countdown does not end twice, so after a failed load only a press can ask for the round again.
    if (!(await loadRound())) isAvailableClick.value = true
  }

  async function onModalClose() {
    isModalWanted.value = false
    if (!store.isFortuneWheelAvailable) await goTo({ name: RouteName.PROMOTIONS })
  }

  onMounted(async () => {
    // The last visit may have ended while the wheel turned, or before the server had answered.
    await until(() => store.isCalculating).toBe(false)
    // Since then, a round may have been played on another device.
    if (!store.isWinUntold) store.roundWinDetails = null
    // The campaigns come first because they supply the wheel's id, without which `loadRound` gives
    // up at once.
    await store.fetchActiveOrAvailableCampaigns()
    const isLoaded = await loadRound()
    // `loadRound` itself tells a prize only when no deposit has been made. A prize already paid is
    // still untold at this point, and it keeps the page open even if the wheel is no longer
    // available.
    if (isLoaded && store.isWinUntold) return showResult()
    const isOpen = isLoaded && store.isFortuneWheelAvailable
    // In place of this page, to which Back would only lead again.
    if (!isOpen && !hasLeft && isLoggedIn.value) await router.replace(orHome({ name: RouteName.PROMOTIONS }))
  })
  onBeforeUnmount(() => (hasLeft = true))

  // A granted additional spin may arrive while the page is open, and the new load then opens the
  // button. The reset after a win also triggers this watch but loads nothing.
  watch(
    () => store.showSpinButton,
    (isGranted) => isGranted && loadRound(),
  )
  watch(hasDeposit, (isMade) => isMade || showResult())

  return {
    wheel: computed(() => {
      // Before a round is held, the view gets no rewards and a visible counter. With five rounds
      // the counter shows on days 1 to 4 and is gone on day 5, after which no round follows.
      const { rewards, dayNumber, roundsCount, canPurchaseAdditionalRound } = round.value ?? {}
      return {
        rewardId: rewardId.value,
        rewards: rewards ?? [],
        isAvailableClick: isAvailableClick.value || isPlaying.value,
        isInitialDataLoaded: isInitialDataLoaded.value,
        isPlaying: isPlaying.value,
        isDataLoaded: isDataLoaded.value,
        isButtonForDepositEnabled: !!canPurchaseAdditionalRound,
        hasDeposit: hasDeposit.value,
        showCounter: !dayNumber || dayNumber < (roundsCount ?? 0),
        timestamp: actualRoundStartDate.value,
      }
    }),
    days: computed(() =>
      $t('TOVU_PROMOTIONS_FORTUNE_WHEEL_DAYS_SHORT', {
        currentDay: String(round.value?.dayNumber || 1),
        totalDays: String(round.value?.roundsCount || 1),
      }),
    ),
    isModalShown: computed(() => isModalWanted.value && !!result.value),
    rewardText: computed(() => (result.value ? getRewardText(result.value) : '')),
    onButtonWheelClick,
    onWheelStopped,
    onModalClose,
    onCounterEnd,
    // Until a deposit is made the prize cannot be used, so the button leads to the deposits first.
    onTakeButtonClick: () =>
      goTo(hasDeposit.value ? getPlaceOfReward(result.value?.rewardType) : { name: RouteName.DEPOSITS }),
    onButtonDepositToSpinClick: () => goTo({ name: RouteName.DEPOSITS }),
    onHomeButtonClick: () => goTo({ name: RouteName.HOME }),
  }
}

import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getPendingBets } from '@/api/operations/bets/bet'
import type { PendingBet, PendingBetsResult } from '@/api/types/bets/pendingBets'
import { debounce } from '@/kernel/async/debounce'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber, isString, isTimestamp } from '@/kernel/guards/guards'
import { listOf, optional, readList, readRecord, type Shape } from '@/kernel/guards/readAnswer'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { BetCashoutMode } from '@/slip/core/cash-out/cashoutTypes'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { mapPendingBetToSlipListHistoryItemData } from './myBetItem'
import { usePendingBetsSettings } from './usePendingBetsSettings'

const BET_SHAPE: Shape<PendingBet> = {
  betId: isNumber,
  stake: optional(isNumber),
  odds: optional(isNumber),
  oddsType: optional(isString),
  acceptDate: optional(isTimestamp),
  eventNameParts: optional(listOf(isString)),
}

function readPage(answer: PendingBetsResult | null) {
  const { bets, totalCount } = readRecord(answer, { totalCount: optional(isNumber) })
  return { page: bets === null ? null : readList(bets, BET_SHAPE), totalCount }
}

const SETTLING_MS = 5 * SECOND_MS

/** The customer's unsettled bets, a page at a time. It loads the first page as soon as there is a customer. */
export const usePendingBetsStore = defineStore('pending-bets', () => {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { myBetsPaginationCount, pendingBetsUpdateInterval, isOutrightNameSplittingEnabled } = usePendingBetsSettings()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()
  const { balance } = useBalance()
  const view = useSlipViewSettingsStore()
  const formatMoney = useFormatMoney()
  const unlessLoggedOut = useUnlessLoggedOut()

  const bets = shallowRef<readonly PendingBet[]>([])
  const pendingBetsCount = ref(0)
  const isLoaded = ref(false)
  /** The latest load. An empty list then says nothing: a bet may have been placed since the last answer. */
  const hasFailed = ref(false)
  const nextPageRequest = shallowRef<Promise<unknown>>()
  const loads = createLatestGuard()
  let refreshTimer: number | undefined

  const myBets = computed(() =>
    bets.value.map((bet) =>
      mapPendingBetToSlipListHistoryItemData(bet, {
        expressTitle: $t('JAVA_ACCHITEM_COMBI'),
        systemTitle: $t('JAVA_ACCHITEM_SYSTEM'),
        isOutrightNameSplittingEnabled: isOutrightNameSplittingEnabled.value,
        isBetBuilderUiEnabled: isBetBuilderUiEnabled.value,
        formatMoney,
      }),
    ),
  )

  function fetchPage(from: number, count: number, silent = false) {
    const options = { count, from, splitEventName: true }
    return unlessLoggedOut(getPendingBets(useGraphqlClient(), { options }, { silent }).then(readPage))
  }

  function applyPage(earlier: readonly PendingBet[], { page, totalCount }: ReturnType<typeof readPage>) {
    // A bet placed meanwhile pushes the last row of one page onto the next.
    const known = new Set(earlier.map(({ betId }) => betId))
    if (page) bets.value = [...earlier, ...page.filter(({ betId }) => !known.has(betId))]
    pendingBetsCount.value = totalCount ?? pendingBetsCount.value
    hasFailed.value = false
  }

  function stopRefresh() {
    Timer.clearInterval(refreshTimer)
    refreshTimer = undefined
  }

  async function loadPendingBets(silent = false): Promise<void> {
    if (!isLoggedIn.value || (silent && nextPageRequest.value)) return
    if (!silent) stopRefresh()
    // A refresh must not shorten the list under the customer's finger.
    const shownCount = silent && view.activeTopTabId === TopLevelTabs.MY_BETS ? bets.value.length : 0
    const isLatest = loads.start()
    try {
      const answer = await fetchPage(0, shownCount || myBetsPaginationCount.value, silent)
      if (answer && isLatest()) applyPage([], answer)
    } catch (error) {
      if (isLatest()) hasFailed.value = true
      if (bets.value.length > 0) throw error
      // The screen says so in place of the list.
      reportQuietly(error)
    } finally {
      if (isLatest()) {
        isLoaded.value = true
        if (pendingBetsCount.value > 0)
          refreshTimer ??= Timer.setInterval(() => void loadPendingBets(true), pendingBetsUpdateInterval.value)
      }
    }
  }

  async function loadMorePendingBets(): Promise<void> {
    const earlier = bets.value
    if (nextPageRequest.value || earlier.length >= pendingBetsCount.value) return
    const request = (nextPageRequest.value = fetchPage(earlier.length, myBetsPaginationCount.value))
    try {
      const answer = await request
      // The page continues only a list that ends where the earlier one did. It may have been refreshed meanwhile.
      const isExpected = nextPageRequest.value === request && bets.value.length === earlier.length
      if (answer && isExpected) applyPage(bets.value, answer)
    } finally {
      if (nextPageRequest.value === request) nextPageRequest.value = undefined
    }
  }

  function clearPendingBets() {
    loads.cancel()
    nextPageRequest.value = undefined
    bets.value = []
    pendingBetsCount.value = 0
    isLoaded.value = false
    hasFailed.value = false
  }

  /** Any result but success withdraws the bet's cash-out until the next load. */
  function updatePendingBetsOnCashout({ betId, result }: { betId?: number | null; result: BetCashoutMode }) {
    if (!betId || bets.value.length === 0) return
    if (result === BetCashoutMode.SUCCESS) {
      bets.value = bets.value.filter((bet) => bet.betId !== betId)
      pendingBetsCount.value -= 1
    } else {
      bets.value = bets.value.map((bet) => (bet.betId === betId ? { ...bet, isEnabledForCashout: false } : bet))
    }
  }

  /** Waits until the balance rests: a casino game moves it every few seconds. */
  const refreshSettled = debounce(() => pendingBetsCount.value > 0 && void loadPendingBets(true), SETTLING_MS)

  onLogout(clearPendingBets)
  // A bet that was settled or sold elsewhere has paid. The first balance of all tells of no such thing.
  watch(balance, (_now, before) => before && refreshSettled())
  onScopeDispose(() => {
    stopRefresh()
    refreshSettled.cancel()
  })
  watch(isLoggedIn, () => void loadPendingBets(), { immediate: true })
  // The server writes the odds in the customer's format.
  watch(useOddsSettings().currentOddsType, () => {
    if (!isLoaded.value || pendingBetsCount.value === 0) return
    clearPendingBets()
    void loadPendingBets()
  })

  return {
    myBets,
    myBetsPaginationCount,
    pendingBetsCount,
    isLoaded,
    hasLoadFailed: computed(() => isLoaded.value && hasFailed.value && bets.value.length === 0),
    isLoadingMore: computed(() => !!nextPageRequest.value),
    setIsLoaded: (value: boolean) => void (isLoaded.value = value),
    loadPendingBets,
    loadMorePendingBets,
    clearPendingBets,
    updatePendingBetsOnCashout,
  }
})

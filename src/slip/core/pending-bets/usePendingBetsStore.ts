import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getPendingBets } from '@/api/operations/bets/bet'
import type { PendingBet } from '@/api/types/bets/pendingBets'
import { debounce } from '@/kernel/async/debounce'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber, isString, isTimestamp } from '@/kernel/guards/guards'
import { listOf, optional, readList, readRecord, type Shape } from '@/kernel/guards/readAnswer'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { usePagedLoad } from '@/kernel/load/usePagedLoad'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { BetCashoutMode } from '@/slip/core/cash-out/cashoutTypes'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { onLogout } from '@/stores/auth/logoutHooks'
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

interface PendingBetsPage {
  bets: readonly PendingBet[]
  totalCount: number
  /** How many bets come before the next page. */
  next?: number
}

/** A bet placed meanwhile pushes the last row of one page onto the next. */
function joinPages(held: PendingBetsPage, page: PendingBetsPage): PendingBetsPage {
  const known = new Set(held.bets.map(({ betId }) => betId))
  return { ...page, bets: [...held.bets, ...page.bets.filter(({ betId }) => !known.has(betId))] }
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

  const list = usePagedLoad(requestPage, joinPages, { rejects: true })
  const bets = computed(() => list.data.value?.bets ?? [])
  const pendingBetsCount = computed(() => list.data.value?.totalCount ?? 0)
  const isLoaded = ref(false)
  /** An empty list then says nothing: a bet may have been placed since the last answer. */
  const hasLoadFailed = computed(() => isLoaded.value && !!list.error.value && bets.value.length === 0)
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

  async function requestPage(
    next: number | undefined,
    firstCount: number,
    isSilent: boolean,
  ): Promise<PendingBetsPage> {
    const from = next ?? 0
    const count = next ? myBetsPaginationCount.value : firstCount
    const silent = isSilent && !next
    const answer = await getPendingBets(
      useGraphqlClient(),
      { options: { count, from, splitEventName: true } },
      { silent },
    )
    const { bets: answered, totalCount: total } = readRecord(answer, { totalCount: optional(isNumber) })
    const totalCount = total ?? pendingBetsCount.value
    const end = from + (answered?.length ?? 0)
    return {
      // `null` tells of the count alone.
      bets: answered === null ? (next ? [] : bets.value) : readList(answered, BET_SHAPE),
      totalCount,
      next: answered?.length && end < totalCount ? end : undefined,
    }
  }

  function stopRefresh() {
    Timer.clearInterval(refreshTimer)
    refreshTimer = undefined
  }

  async function loadPendingBets(silent = false): Promise<void> {
    if (!isLoggedIn.value) return
    if (!silent) stopRefresh()
    // A refresh must not shorten the list under the customer's finger.
    const shownCount = silent && view.activeTopTabId === TopLevelTabs.MY_BETS ? bets.value.length : 0
    try {
      await repeatLoad(list, shownCount || myBetsPaginationCount.value, silent)
    } catch (error) {
      if (bets.value.length > 0) throw error
      // The screen says so in place of the list.
      reportQuietly(error)
    } finally {
      // A later load ends for both, and a logout for all.
      if (isLoggedIn.value && !list.isPending.value) {
        isLoaded.value = true
        if (pendingBetsCount.value > 0)
          refreshTimer ??= Timer.setInterval(() => void loadPendingBets(true), pendingBetsUpdateInterval.value)
      }
    }
  }

  function clearPendingBets() {
    list.reset()
    isLoaded.value = false
  }

  /** Any result but success withdraws the bet's cash-out until the next load. */
  function updatePendingBetsOnCashout({ betId, result }: { betId?: number | null; result: BetCashoutMode }) {
    const held = list.data.value
    if (!betId || !held?.bets.length) return
    if (result === BetCashoutMode.SUCCESS) {
      list.set({
        bets: held.bets.filter((bet) => bet.betId !== betId),
        totalCount: held.totalCount - 1,
        next: held.next && held.next - 1,
      })
    } else {
      const withdrawn = held.bets.map((bet) => (bet.betId === betId ? { ...bet, isEnabledForCashout: false } : bet))
      list.set({ ...held, bets: withdrawn })
    }
  }

  /** Waits until the balance rests: a casino game moves it every few seconds. */
  const refreshSettled = debounce(
    () => (pendingBetsCount.value > 0 || hasLoadFailed.value) && void loadPendingBets(true),
    SETTLING_MS,
  )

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
    hasLoadFailed,
    hasMorePendingBets: list.hasNext,
    isLoadingMore: list.isPageLoading,
    setIsLoaded: (value: boolean) => void (isLoaded.value = value),
    loadPendingBets,
    loadMorePendingBets: list.loadMore,
    clearPendingBets,
    updatePendingBetsOnCashout,
  }
})

/*
 * Listens to the customer's bonus events and passes each to a handler that reloads data, patches
 * the casino wallet or stamps a ref. The reloads and the patch come in through the options, so the
 * state kept here is just the stamps, the latest wager data and the close reasons. Nothing is
 * heard until `subscribe` has been called. A logout clears the wager data, while the stamps taken
 * from the local clock stay.
 */
import { type MaybeRefOrGetter, type Ref, ref, shallowRef } from 'vue'
import type { BonusCloseReason, SportBonusCloseReason } from '@/api/enums/accountEvents'
import { BonusCategory, type WagerSourceWalletType } from '@/api/enums/bonuses'
import type { SubscriptionPayloads } from '@/api/types/subscriptions'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import type { BonusPatch } from './useBonusWallets'

interface BonusSubscriptionsOptions {
  fetchBonusWagers(): Promise<void>
  /** Reloads the lists of sport and casino bonuses. */
  requestBonusesRefresh(): Promise<void>
  refreshFomoBonus(): Promise<void>
  updateBonusData(patch: BonusPatch): void
  requiredAmountNumberCBC: Readonly<Ref<number>>
  isSportBonusWalletEnabled: MaybeRefOrGetter<boolean>
}

type SportWagerProgress = Record<'currentWagerAmount' | 'currentWagerBetCount' | 'currentWagerDepositSum', number>

/**
 * Turns each bonus event into a reload, or into a stamp whose change screens watch. None of them polls: without a socket
 * the next explicit load catches up.
 */
export function useBonusSubscriptions(options: BonusSubscriptionsOptions) {
  const { updateBonusData } = options
  // Nobody is waiting for these: a failure opens no dialog, and does not keep the next reload from starting.
  const fetchBonusWagers = () => options.fetchBonusWagers().catch(reportQuietly)
  const requestBonusesRefresh = () => options.requestBonusesRefresh().catch(reportQuietly)
  const refreshFomoBonus = () => options.refreshFomoBonus().catch(reportQuietly)

  // Each event puts a new object here, so watchers run even when the wallet type is the same as
  // last time.
  const wagerCreatedData = shallowRef<{ wagerSourceWalletType: WagerSourceWalletType; changedAt: number }>()
  const sportBonusWagerData = shallowRef<SportWagerProgress | null>(null)
  // Comes from the event's `resultWagerAfter`, unlike the stamps below, which are read from the
  // clock of this device. 0 means that none is known for the current wager.
  const resultWagerTimestamp = ref(0)
  const wagerResultReceived = ref(0)
  const sportBonusWagerCreatedAt = ref(0)
  const bonusCreatedAt = ref(0)
  // Both reasons are set only while the reloads after the close are running.
  const bonusCloseReason = ref<BonusCloseReason | null>(null)
  const sportBonusCloseReason = ref<SportBonusCloseReason | null>(null)

  function handleWagerCreated({ wagerSourceWalletType }: SubscriptionPayloads['onWagerCreated']) {
    wagerCreatedData.value = { wagerSourceWalletType, changedAt: Date.now() }
    // It was the earlier wager's, and would end the new bonus at once.
    resultWagerTimestamp.value = 0
    return fetchBonusWagers()
  }

  function handleWagerUpdated({ currentWagerAmount, resultWagerAfter }: SubscriptionPayloads['onWagerUpdated']) {
    // Without an amount, or with 0, the wallet stays as it is, but the lists are still reloaded.
    if (currentWagerAmount) {
      const required = options.requiredAmountNumberCBC.value
      // Progress is a fraction: 30 wagered of 120 required gives 0.25. The required amount is 0
      // when there is no valid casino wallet; progress is then left out of the patch, as the
      // division would give Infinity.
      const progress = required ? { progress: currentWagerAmount / required } : {}
      const newProperties = { amountNumber: currentWagerAmount, ...progress }
      updateBonusData({ bonusCategory: BonusCategory.CBC, newProperties })
    }
    // An update that brings no time keeps the one already known.
    if (resultWagerAfter) resultWagerTimestamp.value = resultWagerAfter
    return requestBonusesRefresh()
  }

  function handleSportBonusWagerCreated() {
    sportBonusWagerCreatedAt.value = Date.now()
    return fetchBonusWagers()
  }

  function handleSportBonusWagerUpdated(event: SubscriptionPayloads['onSportBonusWagerUpdated']) {
    // Missing figures become 0, so a screen that has this object can count on three numbers.
    sportBonusWagerData.value = {
      currentWagerAmount: event.currentWagerAmount ?? 0,
      currentWagerBetCount: event.currentWagerBetCount ?? 0,
      currentWagerDepositSum: event.currentWagerDepositSum ?? 0,
    }
    // Both run side by side, and each catches its own failure, so one that fails does not hide the
    // result of the other.
    return Promise.all([fetchBonusWagers(), requestBonusesRefresh()])
  }

  // The reason is set before the first request, so screens can tell why the wallet is about to go.
  // The offer is settled before the wallets are reloaded. The lists are not waited for and may
  // still be loading when the reason is cleared. The wrapped reloads catch their failures, so the
  // last line is reached even if one of them fails.
  async function handleSportBonusCloseEvent(reason: SportBonusCloseReason) {
    sportBonusCloseReason.value = reason
    await refreshFomoBonus()
    void requestBonusesRefresh()
    await fetchBonusWagers()
    sportBonusCloseReason.value = null
  }

  // Differs from the sport close in that the lists start to reload before the offer is asked for,
  // not after it.
  async function handleBonusCloseEvent(reason: BonusCloseReason) {
    bonusCloseReason.value = reason
    void requestBonusesRefresh()
    await refreshFomoBonus()
    await fetchBonusWagers()
    bonusCloseReason.value = null
  }

  function subscribe() {
    const { subscribeAuthorized } = useWebSockets()
    const { isCbcBonusWithdrawalAmountEnabled: isCasinoOn, isOnDepositEnabled } = useWebSocketsConfig()
    const isSportOn = options.isSportBonusWalletEnabled

    // Ties a handler's event type to the method name. The message carries the event under that
    // same name, and a message without one is dropped.
    function on<Method extends keyof SubscriptionPayloads>(
      method: Method,
      isEnabled: MaybeRefOrGetter<boolean>,
      handle: (event: SubscriptionPayloads[Method]) => unknown,
    ) {
      subscribeAuthorized({ method, isEnabled, onMessage: ({ [method]: event }) => event && handle(event) })
    }

    on('onWagerCreated', isCasinoOn, handleWagerCreated)
    on('onWagerResult', isCasinoOn, () => (wagerResultReceived.value = Date.now()))
    on('onWagerUpdated', isCasinoOn, handleWagerUpdated)
    on('onSportBonusWagerCreated', isSportOn, handleSportBonusWagerCreated)
    on('onSportBonusWagerUpdated', isSportOn, handleSportBonusWagerUpdated)
    on('onSportBonusClosed', isSportOn, ({ closeReason }) => handleSportBonusCloseEvent(closeReason))
    // Enabled with a plain `true`, so it depends on neither the casino nor the sport switch.
    on('onBonusClosed', true, ({ closeReason }) => handleBonusCloseEvent(closeReason))
    // A deposit reloads the lists and the offer, but not the wallets.
    on('onDeposit', isOnDepositEnabled, () => Promise.all([requestBonusesRefresh(), refreshFomoBonus()]))
    on('onBonusCreated', true, () => (bonusCreatedAt.value = Date.now()))
    on('onBonusActivated', true, refreshFomoBonus)
    on('onSportBonusActivated', isSportOn, refreshFomoBonus)
  }

  // Otherwise the next customer on this page would start with the wager progress of the one
  // before.
  onLogout(() => {
    wagerCreatedData.value = undefined
    resultWagerTimestamp.value = 0
    sportBonusWagerData.value = null
  })

  return {
    subscribe,
    wagerCreatedData,
    sportBonusWagerData,
    resultWagerTimestamp,
    wagerResultReceived,
    sportBonusWagerCreatedAt,
    bonusCreatedAt,
    bonusCloseReason,
    sportBonusCloseReason,
  }
}

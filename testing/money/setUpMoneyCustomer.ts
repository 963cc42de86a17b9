import { setTimeout } from 'node:timers/promises'
import { IDBFactory } from 'fake-indexeddb'
import { mapValues, pickBy } from 'lodash-es'
import { expect, vi } from 'vitest'
import type { PriceChangePolicy } from '@/api/enums/bets'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { noop } from '@/kernel/values/functions'
import { openDomainDatabase } from '@/native/backup-domains/domainDatabase'
import { setInitialActiveOrigin } from '@/native/backup-domains/setInitialActiveOrigin'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { itemAt } from '@backend/line/itemAt'
import { createRandom, type Random } from '@backend/line/random'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { addBlankPages } from '@testing/payments/setUpPayments'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useBetMoves } from './betMoves'
import { useBonusMoves } from './bonusMoves'
import type { Holdings, MoneyMove, Tap } from './MoneyMove'
import { causeTrouble, LOGOUT, MONEY_TROUBLES, OVERTAKEN } from './moneyTroubles'
import { usePaymentMoves } from './paymentMoves'

const OUTCOME_UNKNOWN = 'No answer came'

/** Deals all of them in a random order before any comes again. */
function createDeck<Item>(random: Random, items: readonly Item[]): () => Item {
  let dealt = 0
  let deck = items
  return () => {
    if (dealt % items.length === 0) deck = random.shuffle(items)
    return itemAt(deck, dealt++ % items.length)
  }
}

const differenceOf = (before: Holdings, after: Holdings): Holdings => ({
  money: after.money - before.money,
  points: after.points - before.points,
  bonuses: after.bonuses - before.bonuses,
})

/** Leaves out what did not change. */
const tidy = (change: Partial<Holdings>) =>
  pickBy(
    mapValues(change, (amount = 0) => Number(amount.toFixed(2))),
    Boolean,
  )

/** A customer who moves money with each `decide`, while things go wrong. All that varies comes from the seed. */
export async function setUpMoneyCustomer(seed: number, policy: PriceChangePolicy) {
  const random = createRandom(seed)
  vi.stubGlobal('indexedDB', new IDBFactory())
  const bed = await setUpSlip({
    // The balance's polls, and the pause between two sockets.
    isLongWait: (delay) => delay > 500 && delay <= 5000,
    prepare(backend) {
      backend.setBalance(10_000)
      backend.setPoints(200_000)
      backend.patchCustomerData({ priceChangePolicy: policy, sameStakeForSingleByDefault: true })
      backend.patchSiteConfig({ bonusGames: { retryDelay: 5 } })
    },
  })
  const { backend, graphqlClient } = bed
  await setUpRouter(bed.app, addBlankPages)
  graphqlClient.setAccumTime(0)
  setDomainBackupEnabled(true)
  await openDomainDatabase()
  await setInitialActiveOrigin()
  await startSubscriptions()
  await eventually(() => expect(backend.receivedFrames('start')).not.toEqual([]))

  const finance = useCustomerFinanceStore()
  const loyalty = useBonusLoyaltyStore()
  const balanceUpdates = useCustomerBalanceUpdateStore()
  const dialogs = useDialogsStore()
  const { cancelSeededWithdrawals, ...paymentMoves } = usePaymentMoves(backend, random)
  const moves = { ...useBetMoves(bed, random, policy), ...paymentMoves, ...useBonusMoves(backend, random) }
  await Promise.all([cancelSeededWithdrawals(), loyalty.fetchBonusLoyalty()])

  const dealMove = createDeck(random, Object.entries(moves))
  const dealTrouble = createDeck(random, MONEY_TROUBLES)
  let isOriginLost = false

  const holdings = (): Holdings => ({
    money: backend.balanceOf(),
    points: backend.pointsOf(),
    bonuses: backend.bonusesOf().length,
  })

  function causeTroubles({ operation, troubles = {} }: MoneyMove): string[] {
    const usual = Array.from({ length: random.pick([0, 1, 1, 2, 2, 3]) }, dealTrouble)
    for (const name of usual) causeTrouble(backend, name, operation)
    const own = Object.entries(troubles).filter(() => random.chance(0.25))
    for (const [, cause] of own) cause()
    return [...usual, ...own.map(([name]) => name)]
  }

  /** Refreshes whose answers tell of the time before the move, and come after it. */
  async function askTooEarly() {
    const asked = () => backend.inputsOf('getBonusLoyalty').length
    const askedBefore = asked()
    const answers = Promise.allSettled([
      loyalty.fetchBonusLoyalty(true),
      balanceUpdates.loadData(true),
      useUserStore().loadUserData(true),
      useBonusStore().fetchBonusWagers(),
    ])
    await eventually(() => expect(asked()).toBeGreaterThan(askedBefore))
    return { answers }
  }

  /** The first origin still carries requests out, but no answer comes from it ever again. */
  function loseOrigin() {
    isOriginLost = true
    backend.addFault({ origin: 'first', drop: 'after' })
  }

  function endTroubles() {
    backend.clearFaults()
    if (isOriginLost) loseOrigin()
  }

  async function logOutAndIn() {
    await setTimeout(random.pick([0, 2, 10, 60]))
    // One that the server has not confirmed leaves the customer logged out all the same.
    await useUserStore().logout().catch(noop)
    await logIn()
  }

  /** The customer's way of pressing this time. */
  function createTap(isLogoutDue: boolean): Tap {
    const taps = random.pick([1, 1, 2])
    let logoutsLeft = isLogoutDue ? 1 : 0
    return async (press) => {
      const ends = Promise.allSettled(Array.from({ length: taps }, press))
      if (logoutsLeft-- > 0) await logOutAndIn()
      return (await ends).flatMap((end) => (end.status === 'fulfilled' ? [end.value] : []))
    }
  }

  /** They follow by the socket as a rule, and by polls when that is down. */
  function expectBalancesToAgree(story: string) {
    let tries = 0
    return eventually(async () => {
      tries += 1
      if (tries % 20 === 0) await bed.endLongWaits()
      expect([finance.balance, loyalty.amountNumber], story).toEqual([backend.balanceOf(), backend.pointsOf()])
    }, 400)
  }

  /** Makes one move, and holds what the customer was shown against the books. Gives how it ended. */
  async function decide(isOriginToBeLost = false) {
    const [name, prepare] = dealMove()
    const move = await prepare()
    // So that it is this move which meets the dead origin, and not a late request of the last one.
    if (isOriginToBeLost) await bed.roundTrip()
    dialogs.closeAllDialogs()
    const before = holdings()
    const sent = () => backend.inputsOf(move.operation).length
    const sentBefore = sent()

    const troubles = causeTroubles(move)
    if (isOriginToBeLost) loseOrigin()
    const early = troubles.includes(OVERTAKEN) ? await askTooEarly() : undefined
    const hasLoggedOut = troubles.includes(LOGOUT)
    const shown = await move.carryOut(createTap(hasLoggedOut))

    const titles = dialogs.queue.map(({ dialog }) => dialog.title)
    const isInDoubt = !shown && (hasLoggedOut || titles.includes(OUTCOME_UNKNOWN))
    const change = tidy(differenceOf(before, holdings()))
    const story = JSON.stringify({ name, troubles, isOriginToBeLost, shown, titles })
    if (isInDoubt) expect([{}, tidy(move.due())], story).toContainEqual(change)
    else expect(change, story).toEqual(tidy(shown ?? {}))
    if (!move.isRepeatable) expect(sent() - sentBefore, story).toBeLessThanOrEqual(1)

    endTroubles()
    await early?.answers
    await expectBalancesToAgree(story)
    if (shown) return 'shown'
    return isInDoubt ? 'in doubt' : 'refused'
  }

  return { backend, graphqlClient, decide }
}

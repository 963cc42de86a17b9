/*
 * Runs the bonus stores against a fake backend: wallets, deposit offers and codes, the bonus
 * lists, and the benefit programme. Each test starts from setUp, which seeds one casino and one
 * sport bonus with their wallets and makes the first loads. Many tests are about order: they hold
 * an answer back, change something meanwhile, release the answer and check which state wins.
 * Waiting for the held count before the change is what makes that order certain.
 */
import { describe, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { BonusCampaignType, BonusCategory, BonusStep, WagerSourceWalletType } from '@/api/enums/bonuses'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import type { Bonus } from '@/api/types/bonuses/bonuses'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { BONUS_CODE } from '@backend/bonuses/campaigns'
import { startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useCustomerFinalBalance } from './balance/useCustomerFinalBalance'
import { useBenefitProgramStore } from './loyalty/useBenefitProgramStore'
import { ProfileButtonsTab } from './my-bonuses/ProfileButtonsTab'
import { useProfileBonusesStore } from './my-bonuses/useProfileBonusesStore'
import { BalanceMode } from './wallets/BalanceMode'
import { useBonusStore } from './wallets/useBonusStore'

/**
 * The ids tie this wallet to casinoBonus below. The progress agrees with the amounts: 20 wagered
 * of 200 required is 0.1.
 */
const casinoWallet: Bonus = {
  category: BonusCategory.CBC,
  campaignId: 7,
  bonusId: 70,
  progress: 0.1,
  walletBalanceNumber: 40,
  amountNumber: 20,
  availableAmountNumber: 0,
  requiredAmountNumber: 200,
  expiredTimestamp: 0,
  isExpired: false,
}
const sportWallet = { category: BonusCategory.SBC, campaignId: 8, progress: 0.5, walletBalanceNumber: 15 }
const casinoBonus = { bonusId: 70, campaignId: 7, campaignType: BonusCampaignType.EGS }
const sportBonus = { bonusId: 80, campaignId: 8, campaignType: BonusCampaignType.SPORT }

/**
 * The argument overrides single fields of the casino wallet, while the sport wallet is the same in
 * all tests that use setUp.
 */
async function setUp(wallet: Partial<Bonus> = {}) {
  vi.stubGlobal('dataLayer', [])
  const { app, backend } = await setUpApp({ session: true })
  // Patched before the boot answers are fed, so that the stores start with both features switched
  // on.
  backend.patchSiteConfig({ bonuses: { isLoyaltyEnabled: true, isSumOfBonusAndBalanceEnabled: true } })
  backend.setBonuses({
    wallets: [{ ...casinoWallet, ...wallet }, sportWallet],
    bonuses: [casinoBonus, sportBonus],
    fomoBonus: { campaignId: 9 },
  })
  await feedBootAnswers()
  useEventsBus().initialize()
  const bonuses = useBonusStore()
  useBenefitProgramStore()
  // The refusal test counts the getBonusWagers requests and includes the one made here.
  await Promise.all([bonuses.getBonusWalletTransferAmount(), bonuses.fetchBonusWagers(), bonuses.fetchFomoBonus()])

  async function publish(...event: Parameters<typeof backend.publish>) {
    await startSubscriptions()
    // The frame shows that the subscriptions have gone out. An event published before that could
    // find nobody listening.
    await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onSportBonusActivated'))
    backend.publish(...event)
  }

  return { app, backend, publish, store: useBonusStore(), lists: useProfileBonusesStore() }
}

describe('the wallets', () => {
  // The sport wallet is there in each case, so the casino wallet alone decides the mode. Wagered
  // to the end and empty it gives Single, and with 0.01 left it gives Multiple.
  test.each([
    { wallet: { progress: 1, walletBalanceNumber: 0 }, mode: BalanceMode.Single },
    { wallet: { progress: 1, walletBalanceNumber: 0.01 }, mode: BalanceMode.Multiple },
    { wallet: { requiredAmountNumber: undefined }, mode: BalanceMode.Single },
  ])('a casino wallet with $wallet is laid out as $mode', async ({ wallet, mode }) => {
    const { store } = await setUp(wallet)
    expect(store.balanceMode).toBe(mode)
  })

  test('only a newer balance reaches the casino wallet, and the sum follows it outside the header', async () => {
    const { app, store } = await setUp()
    // The final balance reads the current route name to tell whether the customer is in the casino
    // lobby, so a router has to be in place.
    await setUpRouter(app, () => {})
    await useUserStore().loadCustomerData()
    // Both updates carry the same lastModifiedAt, so the second is not newer and its 60 must be
    // dropped.
    for (const balance of [55, 60]) {
      useCustomerBalanceUpdateStore().cbcBalanceFromPolling = { balance, lastModifiedAt: 5 }
      // Lets the store react to each update by itself. Without the wait the two assignments would
      // collapse into the last one.
      await nextTick()
    }
    expect([store.bonusCbc?.walletBalanceNumber, store.bonusSbc?.walletBalanceNumber]).toEqual([55, 15])
    // The main balance of 1000 plus the wallet's 55. With the lobby-only option the result is
    // 1000, since the route here is not the lobby.
    expect(mountKeptAlive(() => useCustomerFinalBalance()).result.totalBalance.value).toBe(1055)
    expect(mountKeptAlive(() => useCustomerFinalBalance(true)).result.totalBalance.value).toBe(1000)
  })

  test('a balance that comes while the wallets are loaded outlives their older answer', async () => {
    const { backend, store } = await setUp()
    backend.addFault({ operation: 'getBonusWagers', hold: true })
    const load = store.fetchBonusWagers()
    // The request must be on its way before the balance changes, or the load would simply be the
    // newer of the two.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    useCustomerBalanceUpdateStore().cbcBalanceFromPolling = { balance: 55, lastModifiedAt: 5 }
    await nextTick()
    backend.release()
    await load
    // The released answer still says 40, the amount seeded in setUp.
    expect(store.bonusCbc?.walletBalanceNumber).toBe(55)
  })

  test('a load that a later one has overtaken does not bring back the balance that came before that one', async () => {
    const { backend, store } = await setUp()
    // Only the first request is held, so the later load can finish before it.
    backend.addFault({ operation: 'getBonusWagers', hold: true, times: 1 })
    const overtaken = store.fetchBonusWagers()
    await eventually(() => expect(backend.heldCount()).toBe(1))
    useCustomerBalanceUpdateStore().cbcBalanceFromPolling = { balance: 0, lastModifiedAt: 5 }
    await nextTick()
    // After a mutation the client asks anew, instead of sharing the answer that is on its way.
    await store.doWithdrawBonusSBC()
    // A different bonus with a balance of its own, so that the result tells which load won: 90 is
    // the later one, 40 would be the overtaken one, and 0 the balance update.
    backend.setBonuses({ wallets: [{ ...casinoWallet, bonusId: 71, walletBalanceNumber: 90 }] })
    await store.fetchBonusWagers()
    backend.release()
    await overtaken
    expect(store.bonusCbc?.walletBalanceNumber).toBe(90)
  })

  test.each([
    { press: 'doWithdrawBonusCBC', mutation: 'withdrawBonusCBC' },
    { press: 'doWithdrawBonusSBC', mutation: 'doWithdrawSportBonus' },
  ] as const)(
    '$press, whose question hangs until the next customer is in, collects nothing of theirs',
    async (given) => {
      const { backend, store } = await setUp()
      backend.addFault({ operation: 'getBonusWagers', hold: true })
      const load = store.fetchBonusWagers()
      await eventually(() => expect(backend.heldCount()).toBe(1))
      // Not awaited, because it cannot finish while its own question is held.
      const collection = store[given.press]()
      // It does not share the fate of the load.
      await eventually(() => expect(backend.heldCount()).toBe(2))
      // The customer changes while both requests are still open. A collection that went on after
      // the release would act on the new customer's money.
      for (const isLoggedIn of [false, true]) useAuthStore().setLoggedIn(isLoggedIn)
      backend.release()
      await Promise.all([load, collection])
      expect(backend.inputsOf(given.mutation)).toEqual([])
    },
  )

  // Wagering 50 of 200 gives 50 / 200 = 0.25. With nothing required there is no ratio to work out,
  // so the progress stays at the seeded 0.1 while the amount still becomes 50.
  test.each([
    { requiredAmountNumber: 200, progress: 0.25 },
    { requiredAmountNumber: 0, progress: 0.1 },
  ])(
    'wagering 50 of $requiredAmountNumber leaves the progress at $progress',
    async ({ requiredAmountNumber, progress }) => {
      const { publish, store, lists } = await setUp({ requiredAmountNumber })
      await publish('onWagerUpdated', { currentWagerAmount: 50, resultWagerAfter: 3 })
      // The test never loads the lists itself, so finding both bonuses in them shows that the
      // event caused the load.
      await eventually(() => expect(lists.totalBonusesLength).toBe(2))
      expect(store.bonusCbc).toMatchObject({ amountNumber: 50, progress })
      expect(store.resultWagerTimestamp).toBe(3)

      // A newly created wager puts the timestamp of the last result back from 3 to 0.
      await publish('onWagerCreated', { wagerSourceWalletType: WagerSourceWalletType.EGS })
      await eventually(() => expect(store.resultWagerTimestamp).toBe(0))
    },
  )

  test('a closed bonus shows its reason until the reloads end, and withdraws the notices of its offer', async () => {
    const { backend, publish, store } = await setUp()
    const onClear = vi.fn()
    useEventsBus().on(BusEvent.BONUS_FOMO_NOTIFICATIONS_CLEAR, onClear)
    // The backend drops the wallets before the event goes out, so that the reload it causes finds
    // none.
    backend.setBonuses({ wallets: [], fomoBonus: null })
    backend.addFault({ operation: 'getBonusWagers', hold: true })

    await publish('onBonusClosed', { closeReason: BonusCloseReason.EXPIRED })
    // With the reload held, the close reason can be checked while it is still meant to be shown.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    expect(store.bonusCloseReason).toBe(BonusCloseReason.EXPIRED)
    expect(onClear).toHaveBeenCalledOnce()
    backend.release()
    await eventually(() => expect(store.bonusCloseReason).toBeNull())
    expect(store.bonusCbc).toBeUndefined()
  })

  test('the next customer gets nothing of the last, not even by a late answer', async () => {
    const { backend, store, lists } = await setUp()
    const updates = useCustomerBalanceUpdateStore()
    const program = useBenefitProgramStore()
    // The high lastModifiedAt matters at the end of the test, where the next customer's update
    // carries a lower one.
    updates.cbcBalanceFromPolling = { balance: 55, lastModifiedAt: 900 }
    await Promise.all([lists.fetchBonuses(), program.confirmParticipation()])
    store.setPreselectedBonus(7)
    store.setWelcomeBonusState(true)
    store.resultWagerTimestamp = 3
    backend.addFault({ operation: 'getBonusWagers', hold: true, times: 1 })
    const late = store.fetchBonusWagers()
    await eventually(() => expect(backend.heldCount()).toBe(1))

    useAuthStore().setLoggedIn(false)
    // These are checked between logout and login, since they must be cleared by the logout itself.
    expect([store.isNoneSelected, store.resultWagerTimestamp]).toEqual([true, 0])
    useAuthStore().setLoggedIn(true)
    backend.release()
    await late
    // The late answer was released after the login, so an undefined wallet here means that it was
    // thrown away.
    expect([store.bonusCbc, store.hasFomoBonus, lists.totalBonusesLength, program.confirmed]).toEqual([
      undefined,
      false,
      0,
      false,
    ])

    expect([store.preselectedBonus, store.isWelcomeBonusSelected]).toEqual([0, false])

    await store.fetchBonusWagers()
    // 100 is older than the 900 of the previous customer. The balance of 3 gets through only if
    // that time was forgotten along with its owner.
    updates.cbcBalanceFromPolling = { balance: 3, lastModifiedAt: 100 }
    await nextTick()
    expect(store.bonusCbc?.walletBalanceNumber).toBe(3)
  })
})

test('deposit offers need a picture, a refused code is kept with its message, and only a success is reported', async () => {
  const { backend, store } = await setUp()
  const pictured = { campaignId: 1, campaignName: 'Welcome', bonusCode: 'HELLO', imgUrl: '/a.png' }
  // The second offer has no imgUrl and must be left out of the result.
  backend.setBonuses({ depositOffers: [pictured, { campaignId: 2, campaignName: 'Plain' }] })
  await store.getPaymentBonuses()
  expect(store.paymentBonuses).toMatchObject([pictured])
  backend.addFault({ operation: 'getBonuses', error: { errorCode: 'TECH' } })
  await store.getPaymentBonuses()
  // A technical failure empties the offers instead of keeping the earlier ones, and it ends the
  // loading state without rejecting.
  expect([store.paymentBonuses, store.isPaymentBonusesLoading]).toEqual([[], false])

  await store.activateBonusCode('NOPE')
  // The refused code is stored beside the message, and the successful activation that follows sets
  // the value back to an empty string.
  expect(store.activateBonusCodeError).toEqual({ message: 'There is no such bonus code.', value: 'NOPE' })
  await store.activateBonusCode(BONUS_CODE)
  expect([store.activateBonusCodeSuccess?.campaign?.name, store.activateBonusCodeError.value]).toEqual([
    'Moonrise spins',
    '',
  ])
  // An array must match in length too, so this also proves that the refused code was not reported.
  expect(dataLayerEntries('promoBonusCodeActivation')).toMatchObject([{ code: BONUS_CODE }])
  await store.activateBonusCode(BONUS_CODE)
  expect(store.activateBonusCodeError.message).toBe('You have already used this code.')

  // A breakdown is no verdict on the code, which may have been spent.
  backend.addFault({ operation: 'doActivateBonusCode', error: { errorCode: 'DataFetchingException' } })
  await expect(store.activateBonusCode(BONUS_CODE)).rejects.toThrow()
  backend.addFault({ operation: 'doActivateBonusCode', error: { errorCode: 'ACCESS_DENIED' } })
  await expect(store.activateBonusCode(BONUS_CODE)).rejects.toThrow()
})

describe('the bonus lists', () => {
  // Loading the sport list alone opens the sports tab. Later the backend has no bonuses left, but
  // only the sport list is asked for, so the casino list keeps its bonus.
  test('a load of one list leaves the other alone', async () => {
    const { backend, lists } = await setUp()
    await lists.fetchBonuses(BonusCampaignType.SPORT)
    expect([lists.loading, lists.initialTab]).toEqual([false, ProfileButtonsTab.SPORTS])
    await lists.fetchBonuses()
    backend.setBonuses({ bonuses: [] })
    await lists.fetchBonuses(BonusCampaignType.SPORT)
    expect([lists.sportBonuses, lists.egsBonuses]).toMatchObject([[], [casinoBonus]])
  })

  test('a load that was asked before a bonus was collected does not bring it back', async () => {
    const { backend, lists } = await setUp()
    backend.addFault({ operation: 'getCustomerBonuses', hold: true })
    const load = lists.fetchBonuses()
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // The held answer still contains this bonus, so the removal has to be remembered until the
    // load ends.
    lists.removeBonusFromStore(casinoBonus)
    backend.release()
    await load
    expect([lists.sportBonuses, lists.egsBonuses]).toMatchObject([[sportBonus], []])
  })

  test('a bonus that cannot be read costs only itself, unless nothing can be read', async () => {
    const { backend, lists } = await setUp()
    // A bonus whose id is not a number plays the one that cannot be read.
    const unreadable = { ...sportBonus, bonusId: Number.NaN }
    backend.setBonuses({ bonuses: [unreadable, casinoBonus] })
    await lists.fetchBonuses()
    expect([lists.sportBonuses, lists.egsBonuses]).toMatchObject([[], [casinoBonus]])
    // Now there is nothing readable in the answer, so the load rejects, sets hasLoadFailed and
    // leaves the list from the load before in place.
    backend.setBonuses({ bonuses: [unreadable] })
    await expect(lists.fetchBonuses()).rejects.toThrow()
    expect([lists.hasLoadFailed, lists.egsBonuses]).toMatchObject([true, [casinoBonus]])
  })

  test('a list that was asked for before a collection does not replace the one that was asked for after it', async () => {
    const { backend, lists } = await setUp()
    // Money of 40 at 0.25 times needs 10 wagered, which the spin below covers. Its payout equals
    // its stake, so the main balance does not move.
    backend.grantBonus('Wagered', { kind: 'casino-money', amount: 40, wagerTimes: 0.25 })
    backend.settleSpin({ stake: 10, payout: 10 })
    backend.addFault({ operation: 'getCustomerBonuses', hold: true, times: 1 })
    const late = lists.fetchBonuses()
    await eventually(() => expect(backend.heldCount()).toBe(1))

    await lists.collectBonus({ bonus: casinoBonus })
    // The new id tells the two answers apart: the late one would bring back bonus 70.
    const newBonus = { ...casinoBonus, bonusId: 71 }
    backend.setBonuses({ bonuses: [newBonus] })
    await lists.fetchBonuses()
    backend.release()
    await late
    expect([lists.sportBonuses, lists.egsBonuses]).toMatchObject([[], [newBonus]])
  })

  test('a bonus leaves its list only when money was collected', async () => {
    const { backend, lists } = await setUp()
    backend.grantBonus('Wagered', { kind: 'casino-money', amount: 40, wagerTimes: 0.25 })
    backend.settleSpin({ stake: 10, payout: 10 })
    await lists.fetchBonuses()
    // The sport bonus has nothing to pay out, so the collection rejects and the bonus must still
    // be in its list afterwards.
    await expect(lists.collectBonus({ bonus: sportBonus })).rejects.toThrow('nothing to collect')
    await lists.collectBonus({ bonus: casinoBonus })
    expect([lists.sportBonuses, lists.egsBonuses]).toMatchObject([[sportBonus], []])
    // The starting 1000 plus the 40 collected.
    expect(backend.balanceOf()).toBe(1040)
  })

  test.each([
    { answer: 'came', amount: 'what the server paid, not what the list last said', paid: 100 },
    { answer: 'got lost', amount: 'what the list last said', paid: 7 },
  ])('a collected sport bonus whose answer $answer names $amount', async ({ answer, paid }) => {
    const { backend, lists } = await setUp()
    backend.setBonuses({ wallets: undefined })
    // The withdrawal is carried out and only its answer is lost, which is why the balance ends at
    // 1100 in both cases.
    if (answer === 'got lost') backend.addFault({ operation: 'doWithdrawSportBonus', drop: 'after', times: 1 })
    backend.grantWager()
    backend.patchBonus('Welcome sport bonus', { step: BonusStep.TRANSFER })
    const campaignId =
      backend.bonusesOf().find(({ campaignName }) => campaignName === 'Welcome sport bonus')?.campaignId ?? 0
    // The transferAmount of 7 deliberately differs from the 100 paid, so the result shows which of
    // the two was used.
    expect(await lists.collectBonus({ bonus: { ...sportBonus, campaignId, transferAmount: 7 } })).toBe(paid)
    expect([lists.sportBonuses, backend.balanceOf()]).toEqual([[], 1100])
  })

  test('a sport bonus without a wallet, whose request never arrived, is not called collected', async () => {
    const { backend, lists } = await setUp()
    // Here the request is lost before it reaches the server. Campaign 9 has no wallet that could
    // show what happened, so the outcome is reported as unknown and the 7 is not returned.
    backend.addFault({ operation: 'doWithdrawSportBonus', drop: 'before' })
    const bonus = { ...sportBonus, campaignId: 9, step: BonusStep.FREEBET, transferAmount: 7 }
    await expect(lists.collectBonus({ bonus })).rejects.toThrow(OutcomeUnknownError)
  })

  test('a refusal reloads the wallets, its preview does not', async () => {
    const { backend, store, lists } = await setUp()
    const bonusId = backend.grantBonus('Unwanted', { kind: 'casino-money', amount: 40 })
    backend.setBonuses({ wallets: undefined })
    // A null emptyBalance must go out as false, as the last check shows for both calls.
    const refusal = { bonusId, campaignType: BonusCampaignType.EGS, emptyBalance: null }
    await lists.refuseBonus({ ...refusal, preview: true })
    await lists.refuseBonus({ ...refusal, preview: false })
    await eventually(() => expect(store.bonusCbc).toBeUndefined())
    // One request comes from setUp and one from the real refusal. A third would mean that the
    // preview had caused a reload too.
    expect(backend.inputsOf('getBonusWagers')).toHaveLength(2)
    expect(backend.inputsOf('doRefuseBonus')).toMatchObject([{ emptyBalance: false }, { emptyBalance: false }])
  })
})

test('the benefit programme loads only while it is on, and passes on all failures but technical ones', async () => {
  const { backend } = await setUp()
  const program = useBenefitProgramStore()
  await program.fetchBenefitProgramStatus()
  // Before taking part the customer has no current level, and the first level is the next one.
  expect([program.currentLevelName, program.nextLevelData?.levelId]).toEqual([undefined, 1])
  await program.confirmParticipation()
  await program.fetchBenefitProgramStatus()
  expect(program.currentLevelCardProperties).toMatchObject({ levelTitle: 'Dusk', expectedTurnover: 1000 })
  await expect(program.collectReward(1)).resolves.toBeUndefined()

  // A technical failure is swallowed and the state loaded earlier is kept. The REFUSED error
  // further down has to reach the caller.
  backend.addFault({ operation: 'getBenefitCustomerLevel', error: { errorCode: 'TECH' }, times: 1 })
  await program.fetchBenefitProgramStatus()
  expect(program.confirmed).toBe(true)
  backend.addFault({ operation: 'getBenefitCustomerLevel', error: { errorCode: 'REFUSED' } })
  await expect(program.fetchBenefitProgramStatus()).rejects.toThrow()

  // The REFUSED fault has no limit of times and still applies, so the last call can resolve only
  // because it sends no request while the programme is off.
  backend.patchSiteConfig({ bonuses: { isLoyaltyEnabled: false } })
  await useSiteConfigStore().updateSiteConfigSettings()
  await expect(program.fetchBenefitProgramStatus()).resolves.toBeUndefined()
})

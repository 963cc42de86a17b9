/*
 * Runs the bonus rules end to end against the backend that `setUpApp` starts: bonuses are granted
 * or offered, spins, bets and deposits move them along, and the tests read the effect from the
 * wallet, the bonus list and the history. Customer actions go through the API operations, while
 * grants, spin results and ended events come from the `backend` controls. The order of steps in a
 * test matters, since each step builds on the balance and the bonuses that the last one left. The
 * main balance starts at 1000, which the expected sums build on.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCampaignType, CashbackConfirmationState, WagerSourceWalletType } from '@/api/enums/bonuses'
import { CustomerHistoryFilterType as HistoryTime, HistoryFilter } from '@/api/enums/history'
import { ProgramRewardType } from '@/api/enums/referral'
import { doConfirmCashback } from '@/api/operations/bonuses/cashback'
import { doActivateBonusCode, doRefuseBonus } from '@/api/operations/bonuses/customerBonuses'
import { doEncashBonus } from '@/api/operations/bonuses/loyalty'
import { getBonuses } from '@/api/operations/bonuses/offers'
import { doChangeWagerSourceWallet, doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import { doRegisterCustomerOrder } from '@/api/operations/bonuses/zeraDuro'
import { doSelfExclusion } from '@/api/operations/customer/limits'
import { getBalance } from '@/api/operations/finance/balance'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import { doAchievementReward } from '@/api/operations/gamification/achievements'
import { doSpin } from '@/api/operations/gamification/fortuneWheel'
import { doCalculatePack, doCollectPackReward } from '@/api/operations/gamification/packs'
import { doRewarding } from '@/api/operations/gamification/referral'
import { doPromotionParticipation } from '@/api/operations/promotions/details'
import { customerNamed } from '@backend/accounts/customers'
import { FESTIVAL } from '@backend/advent/festival'
import { prizesOf } from '@backend/advent/prizes'
import { useSportBonuses } from '@backend/bets/bonuses'
import { defineSubject } from '@backend/core/defineSubject'
import { announce } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { SELECTIONS } from '@backend/line/fixtures'
import { PROMOS } from '@backend/promotions/catalogue'
import type { Backend } from '@backend/startBackend'
import { setUpApp } from '@testing/setUpApp'
import { BONUS_CODE, CAMPAIGNS, type Reward } from './campaigns'
import { SHOP_OFFERS } from './loyalty/shop'

/**
 * Two selections of separate events, so that one bet can be settled while the other stays open. A
 * winning stake of 10 on `liveHome` returns 14.2.
 */
const { liveHome, secondLiveHome } = SELECTIONS
let backend: Backend
let world: World

// A fresh app for each test keeps bonuses, points and balances from carrying over, so the absolute
// sums below hold in whatever order the tests run.
beforeEach(async () => {
  // The extra subject exists to catch the `world` when it starts: `deposit` and the free bet
  // lookup need the world itself. `void` makes the callback return nothing instead of the assigned
  // value.
  const spy = defineSubject({ name: 'spy', start: (started) => void (world = started) })
  ;({ backend } = await setUpApp({ session: true, extraSubjects: [spy] }))
})

/**
 * Looks up by campaign name and takes the first match, so a test gives its bonuses different
 * names. Undefined means that the customer no longer holds the bonus.
 */
const find = (name: string) => backend.bonusesOf().find(({ campaignName }) => campaignName === name)
const wallet = () => getBalance(useGraphqlClient(), {})
const collect = () => withdrawBonusCBC(useGraphqlClient(), {})
/**
 * Sends the EGS type for each bonus, free bets included; the bonus id is what tells them apart.
 * `preview` asks for the cost without refusing, and `emptyBalance` gives the bonus up as used up.
 */
const refuse = (bonusId: number, { preview = false, emptyBalance = false } = {}) =>
  doRefuseBonus(useGraphqlClient(), {
    options: { bonusId, campaignType: BonusCampaignType.EGS, preview, emptyBalance },
  })
/**
 * Announces the paid deposit as an event instead of going through a payment, with `campaignId`
 * naming the offer that the customer picked for it.
 */
const deposit = (amount: number, campaignId: number) =>
  announce(world, 'depositPaid', { customer: customerNamed(world), amount, campaignId, paymentSystemId: 'card' })
/**
 * For `toMatchObject`, so that the error code is compared and the message may change freely.
 */
const failure = (errorCode: string) => ({ extensions: { errorCode } })

describe('a casino bonus', () => {
  test('is wagered by spins, pays its limit once, and makes way for the next', async () => {
    backend.grantBonus('First', { kind: 'casino-money', amount: 20, wagerTimes: 1, releaseLimit: 50 })
    backend.grantBonus('Second', { kind: 'casino-money', amount: 5 })
    // The stake fits into the bonus wallet, which goes from 20 to 20 - 10 + 100 = 110. With 10 of
    // the required 20 wagered, collecting is still refused.
    backend.settleSpin({ stake: 10, payout: 100 })
    await expect(collect()).rejects.toMatchObject(failure('WAGER_RESULT_TRANSFER_ERROR'))
    const before = await wallet()
    // Brings the wagered sum to 20 and the wallet to 100. The release limit then cuts the transfer
    // to min(100, 50) = 50, and "Second" still waits because a side has one wallet at a time.
    backend.settleSpin({ stake: 10 })
    expect(await wallet()).toMatchObject({ balance: 1000, cbcBalance: 100 })
    expect((await wallet()).lastModifiedAt).toBeGreaterThan(before.lastModifiedAt)
    expect([find('First')?.transferAmount, find('Second')?.step]).toEqual([50, 'REQUIREMENTS'])

    // Pays 50 of the 100, drops the rest and frees the wallet for "Second" with its 5. The next
    // attempt fails because "Second" has not been wagered yet, which also shows that "First"
    // cannot pay twice.
    await collect()
    await expect(collect()).rejects.toThrow()
    expect(await wallet()).toMatchObject({ balance: 1050, cbcBalance: 5 })
  })

  test('can be given up as empty only when it is, and follows its source wallet', async () => {
    const bonusId = backend.grantBonus('Short', { kind: 'casino-money', amount: 10 })
    await expect(refuse(bonusId, { emptyBalance: true })).rejects.toMatchObject(failure('REFUSE_NOT_AVAILABLE'))
    // A stake larger than the bonus wallet is taken whole from the main balance, not split. The
    // stake of 10 fits exactly and empties the wallet.
    expect(backend.settleSpin({ stake: 11 })).toBe('main')
    expect(backend.settleSpin({ stake: 10 })).toBe('bonus-wallet')

    // With the source set to main, stakes from the main balance count towards the wager. The
    // requirement reads 15: 10 from the bonus wallet and 5 after the switch, but not the 11 staked
    // from main before it.
    const options = { bonusId, wagerSourceWalletType: WagerSourceWalletType.MAIN }
    await doChangeWagerSourceWallet(useGraphqlClient(), { options })
    expect(backend.settleSpin({ stake: 5 })).toBe('main')
    expect(find('Short')?.requirements).toMatchObject([{ currentValue: '15' }])
    // Accepted now because less than the least stake of 0.1 is left; at the start of the test the
    // same call met a full 10.
    await refuse(bonusId, { emptyBalance: true })
    expect(find('Short')).toBeUndefined()
  })

  test.each([
    { payout: 3, left: { step: 'WAGER', bonusAmount: 6 } },
    { payout: 0, left: undefined },
  ])('comes of free spins that each win $payout', ({ payout, left }) => {
    backend.grantBonus('Spins', { kind: 'free-spins', count: 2, amount: 1 })
    // Both spins must be played before their winnings become a casino bonus: 2 × 3 = 6 to wager.
    // With no winnings there is nothing to turn into, and the bonus ends.
    expect([backend.settleSpin({ payout }), backend.settleSpin({ payout })]).toEqual(['free-spin', 'free-spin'])
    // `left &&` passes undefined through, so the same line can expect a matching bonus or none at
    // all.
    expect(find('Spins')).toEqual(left && expect.objectContaining(left))
    // Free spins neither take their stake from the main balance nor pay their winnings into it.
    expect(backend.balanceOf()).toBe(1000)
  })
})

test('at its end a bonus is paid out if it is fully wagered, and written off if not', async () => {
  const bonusId = backend.grantBonus('Sport', { kind: 'sport-money', amount: 10, wagerTimes: 1 })
  backend.grantBonus('Casino', { kind: 'casino-money', amount: 5 })
  backend.placeBet({ selections: [liveHome], stake: 10, bonusId })
  // An `expiredAt` of 1 is long past. The patch alone settles nothing; loading the bonuses
  // afterwards is what makes the backend deal with the expired ones.
  const reachEnd = async () => {
    for (const { campaignName } of backend.bonusesOf()) backend.patchBonus(campaignName ?? '', { expiredAt: 1 })
    await getBonuses(useGraphqlClient(), {})
    return [backend.balanceOf(), find('Sport')?.bonusStatus, find('Casino')]
  }
  // The sport bonus is fully staked but its bet is open, so it outlives its end and waits for the
  // result. The casino bonus has wagered nothing and is written off.
  expect(await reachEnd()).toEqual([1000, 'PENDING_BET_RESULTS', undefined])
  backend.endEvent(liveHome.event)
  // The won bet paid 14.2 into the bonus, and this end pays it out: 1000 + 14.2.
  expect(await reachEnd()).toEqual([1014.2, undefined, undefined])
})

test('a sport bonus is complete only when its bets are settled, and a free bet ends with its bet', async () => {
  const bonusId = backend.grantBonus('Sport', { kind: 'sport-money', amount: 10, wagerTimes: 1 })
  backend.grantBonus('Free', { kind: 'free-bets', count: 1, amount: 5 })
  // Read once while the bonus is held, so that the last withdrawal can still name the campaign
  // after the bonus has gone.
  const options = { campaignId: find('Sport')?.campaignId ?? 0 }
  const withdraw = async () => (await doWithdrawSportBonus(useGraphqlClient(), { options })).withdrawnAmount
  backend.placeBet({ selections: [liveHome], stake: 10, bonusId })
  backend.placeBet({
    selections: [secondLiveHome],
    stake: 5,
    freeBetId: useSportBonuses(customerNamed(world)).freeBets[0]?.freeBetId,
  })
  // The items are evaluated from left to right, so the status is read before the withdrawal.
  // Withdrawing too early answers 0 instead of failing, unlike collecting a casino bonus.
  expect([find('Sport')?.bonusStatus, await withdraw()]).toEqual(['PENDING_BET_RESULTS', 0])
  expect(find('Free')?.freebet).toMatchObject({ totalAvailable: 0, totalActivated: 1 })

  backend.endEvent(liveHome.event)
  // This result loses the free bet, so the balance below grows by the 14.2 of the sport bonus
  // alone. Settling the bet also ends the free bet bonus, even without a win.
  backend.endEvent(secondLiveHome.event, [0, 5])
  expect([await withdraw(), await withdraw(), backend.balanceOf(), find('Free')]).toEqual([14.2, 0, 1014.2, undefined])
})

// Each kind names its cost in its own terms: the money left, the number of spins, or the worth of
// the free bets, 2 × 5 = 10.
test.each<{ reward: Reward; cost: object }>([
  { reward: { kind: 'casino-money', amount: 30 }, cost: { refuseType: 'ONLY_WRITEOFF', writeOffAmount: 30 } },
  { reward: { kind: 'free-spins', count: 7, amount: 1 }, cost: { refuseType: 'FREESPIN_CANCEL', freespinCount: 7 } },
  { reward: { kind: 'free-bets', count: 2, amount: 5 }, cost: { refuseType: 'FREEBET_CANCEL', freebetAmount: 10 } },
])('the preview of refusing $reward.kind names its cost and changes nothing', async ({ reward, cost }) => {
  expect(await refuse(backend.grantBonus('Gift', reward), { preview: true })).toMatchObject(cost)
  expect(find('Gift')).toBeDefined()
})

test('the history has a bonus once it is credited, what of it was refused, and what was collected', async () => {
  const options = {
    filter: HistoryFilter.ALL_BONUS,
    dateType: HistoryTime.HOUR,
    dateRange: 1,
    page: 0,
    rows: 25,
    splitEventName: false,
  }
  // Reduces a row to its name and its signed amount, so that a write-off comes out negative and a
  // free spins row as 0.
  const read = async () =>
    (await getCustomerHistoryList(useGraphqlClient(), { options }))?.items?.map((row) => [
      row?.txTypeName,
      (row?.credit ?? 0) - (row?.debit ?? 0),
    ])
  backend.grantBonus('Spins', { kind: 'free-spins', count: 1, amount: 1 })
  backend.settleSpin({ payout: 3 })
  const won = ['Spins, to your casino bonus wallet', 3]
  // The default sort compares rows as joined text. A space sorts before a digit, so "Spins, to
  // your…" comes before "Spins,0".
  expect((await read())?.sort()).toEqual([won, ['Spins', 0]])

  // It waits for the wallet that the spins' winnings hold.
  const bonusId = backend.grantBonus('Gift', { kind: 'casino-money', amount: 30 })
  // Still two rows: a bonus that waits has not been credited and leaves no trace in the history.
  expect(await read()).toHaveLength(2)
  // Refusing the winnings writes off 3 and frees the wallet, which credits the waiting gift with
  // 30. The second refusal can then write those 30 off.
  await refuse(find('Spins')?.bonusId ?? 0)
  await refuse(bonusId)
  expect((await read())?.sort()).toEqual([
    ['Gift, from your casino bonus wallet', -30],
    ['Gift, to your casino bonus wallet', 30],
    ['Spins, from your casino bonus wallet', -3],
    won,
    ['Spins', 0],
  ])

  backend.grantBonus('Capped', { kind: 'casino-money', amount: 20, wagerTimes: 1, releaseLimit: 15 })
  // Stake and payout cancel out, so 20 stay in the wallet with the wager complete. Collecting
  // moves 15, the release limit, to the balance and writes off the other 5.
  backend.settleSpin({ stake: 20, payout: 20 })
  await collect()
  expect((await read())?.filter(([name]) => String(name).startsWith('Capped')).sort()).toEqual([
    ['Capped, from your casino bonus wallet to your balance', 15],
    ['Capped, from your casino bonus wallet', -5],
    ['Capped, to your casino bonus wallet', 20],
  ])
})

test('a deposit that is large enough starts its campaign once, with the dearest choice that it pays for', async () => {
  const { sportWelcome, nightOwl } = CAMPAIGNS
  // One short of the minimum of 20: the offer stays open and unstarted.
  deposit(19, sportWelcome.campaignId)
  expect(find(sportWelcome.name)?.step).toBe('REQUIREMENTS')
  // The deposit of 40 starts the bonus at 100 percent, so 40. The 500 would be worth the full 100,
  // but a campaign that has started ignores further deposits.
  for (const amount of [40, 500]) deposit(amount, sportWelcome.campaignId)
  expect(find(sportWelcome.name)).toMatchObject({ step: 'WAGER', bonusAmount: 40 })

  const bonusId = backend.offerBonus(nightOwl)
  // 70 pays for the choices from 20 and from 50 but not from 100, so the casino bonus of 25 takes
  // the place of the campaign's own 60. Refusing it would also return the deposit.
  deposit(70, nightOwl.campaignId)
  const cost = { refuseType: 'WRITEOFF_AND_DEPOSIT_RETURN', writeOffAmount: 25, returnDepositAmount: 70 }
  expect(await refuse(bonusId, { preview: true })).toMatchObject(cost)
})

test('a prize on a deposit can be chosen with the next one, which starts it', async () => {
  backend.chooseWheelRewards([3])
  await doSpin(useGraphqlClient(), { options: { campaignId: 601 } })
  // The prize is found among the offers because a deposit has to name its campaign id. 50 percent
  // of the 60 deposited makes the bonus of 30.
  const offers = (await getBonuses(useGraphqlClient(), {}))?.bonuses ?? []
  const prize = offers.find(({ campaignName }) => campaignName === 'Wheel of fortune: On deposit')
  expect(prize).toMatchObject({ minDepositAmount: { amount: 10 }, depositAmountPercent: 50 })
  deposit(60, prize?.campaignId ?? 0)
  expect(find('Wheel of fortune: On deposit')).toMatchObject({ step: 'WAGER', bonusAmount: 30 })
})

test('who has excluded themselves buys, wins and joins nothing', async () => {
  const client = useGraphqlClient()
  const { campaignId, firstToday } = FESTIVAL
  // Done before the exclusion, so that the attempts below concern collecting the prizes and not
  // preparing the pack.
  await doCalculatePack(client, { options: { campaignId } })
  await doSelfExclusion(client, { options: { months: 1 } })
  const [held, points] = [backend.bonusesOf(), backend.pointsOf()]
  const join = (id: number) =>
    doPromotionParticipation(client, { options: { actionId: String(id), lbType: BonusCampaignType.SPORT } })
  // Functions rather than promises, so that a request starts when the loop reaches it. Started
  // here, all would run at once and could reject before anything awaits them.
  const attempts = [
    () => doRegisterCustomerOrder(client, { options: { orderId: SHOP_OFFERS.freeBet.id } }),
    () => doSpin(client, { options: { campaignId: 601 } }),
    () => join(PROMOS.sportBonus.id),
    () => join(CAMPAIGNS.matchDay.campaignId),
    () => doConfirmCashback(client, {}),
    () => doActivateBonusCode(client, { options: { bonusCode: BONUS_CODE } }),
    ...prizesOf(firstToday).map(
      ({ rewardId }) =>
        () =>
          doCollectPackReward(client, { options: { campaignId, rewardId } }),
    ),
    () => doAchievementReward(client, { options: { id: 61 } }),
    () => doRewarding(client, { options: { type: ProgramRewardType.FREEBET, referralId: '900001' } }),
  ]
  for (const attempt of attempts) await expect(attempt()).rejects.toMatchObject(failure('BETS_SELF_EXCLUSION_ERROR'))
  // An error alone could hide a bonus granted or points spent before the refusal, so both are
  // compared with what was held beforehand.
  expect([backend.bonusesOf(), backend.pointsOf()]).toEqual([held, points])
})

test('own casino losses earn points and, once confirmed, cashback', async () => {
  backend.settleSpin({ stake: 50 })
  // Begins a new membership with a net loss of 0, so the first 50 lost does not count. The next
  // spin loses 50 - 20 = 30, and 10 percent of that is 3.
  backend.setCashback({ state: CashbackConfirmationState.CONFIRMED })
  backend.settleSpin({ stake: 50, payout: 20 })
  expect([(await wallet()).cashbackBalance, backend.pointsOf()]).toEqual([3, 12_600])
})

test('points are exchanged and spent only within what the customer has', async () => {
  const exchange = (amount: number) => doEncashBonus(useGraphqlClient(), { options: { amount } })
  const order = ({ id }: { id: number }) => doRegisterCustomerOrder(useGraphqlClient(), { options: { orderId: id } })
  for (const amount of [999, 1000.5, 12_501]) await expect(exchange(amount)).rejects.toThrow()
  await expect(order(SHOP_OFFERS.tooDear)).rejects.toMatchObject(failure('bonus-points.not-enough'))
  await expect(order(SHOP_OFFERS.soldOut)).rejects.toMatchObject(failure('offer.not-available'))

  // 10,000 points become 100 in money, which takes the balance from 1000 to 1100. The refused
  // exchanges above have added nothing to it.
  await exchange(10_000)
  // The order completes before `find` runs, so the games that it answers are compared with those
  // of the bonus it has just created.
  expect((await order(SHOP_OFFERS.freeSpins)).order?.freespinGameIds).toEqual(find('20 free spins')?.freespin?.gameIds)
  expect([backend.pointsOf(), backend.balanceOf()]).toEqual([2000, 1100])
})

test('a new level brings the bonus, the free spins and the points that its pages promise', () => {
  // The customer already has points, so the test measures the gain and not the total.
  const before = backend.pointsOf()
  backend.setVipPoints(500)
  expect([find('Lantern bonus')?.bonusAmount, find('Lantern free spins')?.freespin?.totalCount]).toEqual([25, 20])
  expect(backend.pointsOf() - before).toBe(50)
})

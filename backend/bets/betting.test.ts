/*
 * Tests betting from end to end: the app's own API operations send requests to a local backend,
 * whose controls move prices, close markets and end events. Most tests build their selections with
 * entry(), which fixes the price at that moment, then change the line and look at the answer, the
 * bets or the balance. Amounts rest on a starting balance of 1000 and a usual stake of 10. The
 * groups follow a bet's life, from slip information through placing and settlement to saved slips.
 */
import { crc32, inflateSync } from 'node:zlib'
import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ANOTHER_BET_RESULT_CODE, BetErrorCode, PriceChangePolicy } from '@/api/enums/bets'
import { CustomerHistoryFilterType, HistoryFilter } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { doCashOut } from '@/api/operations/bets/bet'
import * as operations from '@/api/operations/bets/betSlip'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import type { BatchMakeBetRequest, MakeBetItem } from '@/api/types/bets/placeBet'
import type { SlipEntryInput } from '@/api/types/bets/slip'
import { buildSlipInfoRequest, requestBatchedSlipInfo } from '@/slip/core/slip-info/slipInfoRequest'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { dailyCombos } from '@backend/line/answers/showcases'
import { EVENTS, selectionOf, type SelectionIds, SELECTIONS } from '@backend/line/fixtures'
import { MarketKind } from '@backend/line/markets/marketIds'
import type { Backend } from '@backend/startBackend'
import { setUpApp } from '@testing/setUpApp'

const { liveHome, liveDraw, liveOver, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
/**
 * Their prices are 1.42, 2.35 and 1.95 at the start; the totals expected below follow from these.
 */
const THREE = [liveHome, secondLiveHome, prematchHome]
const FOUR = [...THREE, featuredHome]
const { ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES } = PriceChangePolicy
let backend: Backend

// Each test gets a fresh backend with a customer logged in, so no bets or prices carry over.
beforeEach(async () => void ({ backend } = await setUpApp({ session: true })))
// The audit runs after each test, so a test can also fail here although its own expectations held.
afterEach(() => expect(backend.auditBets()).toEqual([]))

/**
 * The price is read when this is called. A test for a changed price must therefore build its entry
 * before the change. The 2 stands in where the line has no price.
 */
const entry = (ids: SelectionIds): SlipEntryInput => ({ ...ids, ts: 7, odds: backend.priceOf(ids) ?? 2 })
const single = (ids: SelectionIds, stake = 10): MakeBetItem => ({ stake, slipEntries: [entry(ids)] })

async function ask(entries: SlipEntryInput[], slipType: string, more = {}) {
  // The extra fields come last, so a test can override needSave or the odds type.
  const request = buildSlipInfoRequest({ entries, slipType, oddsType: 'CLASSIC', needSave: false, ...more })
  const answer = await requestBatchedSlipInfo(useGraphqlClient(), request)
  return { ...answer, first: answer?.slipEntries[0] }
}

async function place(entries: MakeBetItem[], more: Partial<BatchMakeBetRequest> = {}) {
  // The strictest price policy is the default, so a test has to allow changes by name. The
  // timestamp tells placements apart: sending the same items with the same one is a repeat, and a
  // new bet needs another.
  const usual = { slipType: 's', timestamp: 1, pcp: DENY_CHANGES, liveStreamBet: false, oddsType: 'CLASSIC' } as const
  const answer = await operations.makeBatchSlip(useGraphqlClient(), { options: { ...usual, entries, ...more } })
  return { ...answer, first: answer?.results?.[0] }
}

const lastResults = async () => (await operations.getLastBetResult(useGraphqlClient()))?.results

describe('slip information', () => {
  test('each single is priced from the line, and tells how the whole slip can be played', async () => {
    // The entries are made before the price moves to 1.3, so they still carry 1.42 and the answer
    // reports PRICE_DOWN.
    const entries = THREE.map(entry)
    backend.setPrice(liveHome, 1.3)
    const { slipEntries, first, combiAvailable } = await ask(entries, 's')

    expect(slipEntries?.map(({ totalOdds }) => totalOdds)).toEqual([1.3, 2.35, 1.95])
    expect(first).toMatchObject({ status: 'OK', slipType: 's', minStake: 1, maxStake: 2000 })
    expect(first?.entries).toMatchObject([
      { ts: 7, runnerName: 'Harbour City', marketStatus: 'PRICE_DOWN', betline: 'LIVE', runnerTags: ['HOME'] },
    ])
    // Three selections can be played as singles, as one treble or as a system of pairs.
    expect(first?.slipTypes?.map(({ code }) => code)).toEqual(['s', 'e-3', '0_2/3'])
    expect(combiAvailable).toBe(true)
  })

  // The treble is 1.42 × 2.35 × 1.95 = 6.507, shown as 6.5. The pairs give 3.337, 2.769 and 4.583,
  // whose average is 3.56. A type that does not fit the entries and bankers gives way to one that
  // does, as when 0_3/4 is asked for with three selections.
  test.each([
    { selections: THREE, asked: 'e-3', bankers: 0, slipType: 'e-3', totalOdds: 6.5 },
    { selections: THREE, asked: '0_2/3', bankers: 0, slipType: '0_2/3', totalOdds: 3.56 },
    { selections: THREE, asked: '0_3/4', bankers: 1, slipType: '0_2/3', totalOdds: 3.56 },
    { selections: FOUR, asked: '0_3/4', bankers: 1, slipType: '1_2/4', totalOdds: 7.46 },
    { selections: FOUR, asked: 'e-4', bankers: 0, slipType: 'e-4', totalOdds: 17.75 },
  ])('$asked with $bankers bankers is $slipType at $totalOdds', async ({ selections, asked, bankers, ...record }) => {
    // The first entries become the bankers, so with one banker it is liveHome.
    const entries = selections.map((ids, index) => ({ ...entry(ids), banker: index < bankers }))
    expect((await ask(entries, asked)).first).toMatchObject(record)
  })

  test('runners of one event combine only as a bet builder', async () => {
    const total = (side: number, line: number) => selectionOf(EVENTS.featured, side, MarketKind.Total, { line })
    const both = selectionOf(EVENTS.featured, 0, MarketKind.BothToScore)
    // The home win and the draw belong to the same match, so they cannot be combined.
    const duplicate = await ask([liveHome, liveDraw].map(entry), 'e-2')
    expect(duplicate).toMatchObject({ combiAvailable: false, first: { status: 'DUPLICATE_EVENT' } })
    // If both teams score there are at least two goals, which rules out a total under 1.5.
    expect((await ask([both, total(1, 1.5)].map(entry), 'e-2')).first?.status).toBe('INVALID_BET_BUILDER')

    const { first } = await ask([both, total(0, 2.5)].map(entry), 'e-2')
    // The first entry carries the odds of the whole builder and the other carries 1, so their
    // product is still the total.
    expect(first?.entries.map(({ betBuilderOdds }) => betBuilderOdds)).toEqual([first?.totalOdds, 1])
    // Both teams scoring makes a high total likelier, so the builder pays less than the two prices
    // multiplied.
    expect(first?.totalOdds).toBeLessThan(entry(both).odds * entry(total(0, 2.5)).odds)
    const suitable = first?.suitableBBSelections?.map(({ selectionId }) => selectionId)
    expect(suitable).toContain(featuredHome.runner)
    expect(suitable).not.toContain(total(1, 1.5).runner)
  })

  // The causes are functions because the table is read before beforeEach has assigned the backend.
  test.each([
    { marketStatus: 'SUSPENDED', cause: () => backend.suspendMarket(liveHome), message: /paused/ },
    { marketStatus: 'CLOSED', cause: () => backend.closeMarket(liveHome) },
    { marketStatus: 'CLOSED', cause: () => backend.endEvent(liveHome.event) },
    { marketStatus: 'MISSING', cause: () => backend.removeEvent(liveHome.event) },
    { marketStatus: 'LIMIT', cause: () => backend.limitSelection(liveHome) },
  ])('a $marketStatus market is reported, and takes no bet', async ({ marketStatus, cause, message = /available/ }) => {
    // The item has to exist before the cause runs, since a market that is gone may have no price
    // to read.
    const item = single(liveHome)
    cause()
    const record = {
      status: 'MARKETS_CHANGED',
      message: expect.stringMatching(message),
      entries: [{ marketStatus }],
    }
    expect((await ask([...item.slipEntries], 's')).first).toMatchObject(record)
    // Even the most lenient price policy does not get a bet onto such a market.
    expect((await place([item], { pcp: ALLOW_CHANGES })).first).toMatchObject({ accepted: false, slipInfo: record })
  })

  test.each([0, 1])('daily combo %i shows the total that the slip then shows', async (index) => {
    const combo = dailyCombos(backend.world, false).dailyComboInfo[index]
    const ids = combo?.entries.map(({ event, market, runner }) => entry({ event, market, runner })) ?? []
    // The combo's setting id goes along with its selections, so that the slip can apply the same
    // boost as the showcase.
    const { first } = await ask(ids, `e-${ids.length}`, { currentComboDaysId: combo?.comboDaySettingId })
    expect(first?.totalOddsStr).toBe(combo?.totalOddsStr)
  })

  test('only the whole daily combo earns its own boost', async () => {
    const entries = dailyCombos(backend.world, false).dailyComboInfo[0]?.entries ?? []
    const ids = entries.map(({ event, market, runner }) => entry({ event, market, runner }))
    const boostOf = async (chosen: SlipEntryInput[]) => (await ask(chosen, 'e-2', { currentComboDaysId: 1 })).first
    expect(await boostOf(ids)).toMatchObject({ isCustomBoost: true, accumulatorBoost: 1.15 })
    // One selection is exchanged for liveHome. The slip keeps its size and names the same combo,
    // yet loses the combo's boost.
    expect(await boostOf([...ids.slice(1), entry(liveHome)])).toMatchObject({ isCustomBoost: false })
  })
})

describe('placing', () => {
  test.each([
    { pcp: DENY_CHANGES, price: 1.5, accepted: false },
    { pcp: ALLOW_INCREASE, price: 1.5, accepted: true },
    { pcp: ALLOW_INCREASE, price: 1.3, accepted: false },
    { pcp: ALLOW_CHANGES, price: 1.3, accepted: true },
  ])('under $pcp a move from 1.42 to $price is accepted: $accepted', async ({ pcp, price, accepted }) => {
    // The item keeps 1.42 as the price seen, whatever the line says by the time it is placed.
    const item = single(liveHome)
    backend.setPrice(liveHome, price)
    const status = accepted ? 'OK' : 'MARKETS_CHANGED'
    expect((await place([item], { pcp })).first).toMatchObject({ accepted, slipInfo: { status } })
    // An accepted bet is struck at the new price, not at the one sent.
    expect(backend.betsOf().map(({ odds }) => odds)).toEqual(accepted ? [price] : [])
  })

  test('a moved total is offered in place of the old one, and taken only with consent', async () => {
    const item = single(liveOver)
    const moved = selectionOf(EVENTS.live, 0, MarketKind.Total, { line: 4.5 })
    backend.replaceTotal(liveOver, 4.5)
    // All price changes are allowed here, so the refusal can come only from the policy for totals.
    const refused = await place([item], { pcp: ALLOW_CHANGES, totalHandicapPcp: DENY_CHANGES })
    expect(refused.first).toMatchObject({ accepted: false, slipInfo: { entries: [moved] } })
    // The old selection is sent once more; with consent, the bet is made on the moved one.
    await place([item], { pcp: ALLOW_CHANGES, totalHandicapPcp: ALLOW_CHANGES })
    expect(backend.betsOf()).toMatchObject([{ legs: [moved] }])
  })

  test('singles are judged one by one', async () => {
    backend.setBalance(25)
    backend.rejectSelection(secondLiveHome)
    // Each single meets its own fate. The first and third use up 20 of the 25, the second is
    // rejected by the desk, the fourth needs 10 where 5 are left, and the last stake of 0.5 lies
    // below the minimum of 1.
    const items = [...FOUR.map((ids) => single(ids)), single(liveDraw, 0.5)]
    const codes = (await place(items)).results?.map(({ errorCode }) => errorCode)
    const { REJECTED, INSUFFICIENT_FUNDS, STAKE_OUT_OF_RANGE } = BetErrorCode
    expect(codes).toEqual([null, REJECTED, null, INSUFFICIENT_FUNDS, STAKE_OUT_OF_RANGE])
    expect(backend.balanceOf()).toBe(5)
  })

  test('a repeat after a delay, a rejection and a lost answer makes one bet', async () => {
    const items = [single(liveHome)]
    // The three obstacles are met in turn by the same request: first the delay, which yields no
    // results yet, then the rejection, which is used up, then an answer lost after the bet was
    // made.
    backend.delayAcceptance(500)
    backend.rejectSelection(liveHome)
    expect(await place(items)).toMatchObject({ duration: 500, results: [] })
    expect((await place(items)).first?.accepted).toBe(false)
    backend.loseNextBetAnswer()
    await expect(place(items)).rejects.toBeInstanceOf(ApiServiceUnavailableError)
    // The stake has been taken although the client saw an error.
    expect(backend.balanceOf()).toBe(990)

    // With the market closed, a new bet would be refused. The accepted answer therefore shows that
    // the repeat returns the existing bet, and the balance confirms that nothing was charged
    // again.
    backend.closeMarket(liveHome)
    expect((await place(items)).first).toMatchObject({ accepted: true, betId: backend.betsOf()[0]?.id })
    expect(backend.balanceOf()).toBe(990)
  })

  test('the last result is that of the latest placement, never of an earlier one', async () => {
    // The bet is taken, but its result is held back and the client gets an error code; the result
    // must then be asked for separately.
    backend.withholdNextBetResult()
    await expect(place([single(liveHome)])).rejects.toMatchObject({
      extensions: { errorCode: ANOTHER_BET_RESULT_CODE },
    })
    expect(await lastResults()).toMatchObject([{ accepted: true }])
    // The second placement is still waiting, so the last result is empty rather than that of the
    // first bet.
    backend.delayAcceptance(500)
    await place([single(prematchHome)], { timestamp: 2 })
    expect(await lastResults()).toEqual([])
  })

  test('a freebet is spent once and wins real money; the bonus wallet keeps its own', async () => {
    const freeBetId = backend.grantFreeBet()
    const bonusId = backend.grantWager()
    await place([{ ...single(liveHome), freeBetId }])
    // The new timestamp makes this a separate bet and not a repeat, so the refusal shows that the
    // free bet is spent.
    const again = await place([{ ...single(liveHome), freeBetId }], { timestamp: 2 })
    await place([{ ...single(liveHome), bonusId }], { timestamp: 3 })
    expect(again.first?.errorCode).toBe(BetErrorCode.FREEBET_INVALID)
    // Neither the free bet nor the bonus bet takes its stake from the main balance.
    expect(backend.balanceOf()).toBe(1000)

    backend.endEvent(liveHome.event)
    // At 1.42 a stake of 10 returns 14.2. The free bet pays out just the win of 4.2 to the main
    // balance, while the full return of the bonus bet goes back to the bonus wallet.
    expect(backend.balanceOf()).toBe(1004.2)
    expect((await ask([entry(prematchHome)], 's')).first).toMatchObject({
      freeBets: [],
      wager: { availableBalance: 104.2, oddsValid: true },
    })
  })
})

describe('settlement', () => {
  // A score of 3:1 lets each home selection win.
  const win = (...selections: SelectionIds[]) => selections.forEach(({ event }) => backend.endEvent(event, [3, 1]))

  async function loadHistory() {
    const period = { dateType: CustomerHistoryFilterType.HOUR, dateRange: 1 }
    // A page holds two rows, enough for the two bets that the history tests place.
    const options = { ...period, filter: HistoryFilter.ALL_BETS, page: 0, rows: 2, splitEventName: true }
    return (await getCustomerHistoryList(useGraphqlClient(), { options }))?.items
  }

  // An odds boost also acts on the part that returns the stake, and a win boost does not, hence
  // 177.5 against 177.05. For the tax, the net win is 177.5 - 10 = 167.5; 20 percent of it is
  // 33.5, which leaves 144.
  test.each([
    { name: 'a boost of the odds', prepare: () => backend.setBoost('odds'), payout: 177.5 },
    { name: 'a win boost', prepare: () => backend.setBoost('win'), payout: 177.05 },
    { name: 'tax on the net win', prepare: () => backend.setBettingRules({ taxPercent: 20 }), payout: 144 },
  ])('an accumulator pays with $name when its last event ends', ({ prepare, payout }) => {
    prepare()
    backend.placeBet({ selections: FOUR })
    // Three of the four legs have won, but nothing may be paid while the last one is open.
    win(...THREE)
    expect(backend.balanceOf()).toBe(990)
    win(featuredHome)
    expect(backend.balanceOf()).toBe(990 + payout)
  })

  test('one lost leg ends an accumulator at once, and leaves a system its other pair', () => {
    backend.placeBet({ selections: THREE })
    backend.placeBet({ selections: THREE, slipType: '0_2/3' })
    // Defeat in the prematch event settles the accumulator. The system stays open, because its
    // pair of live selections can still win.
    backend.endEvent(prematchHome.event, [0, 1])
    // The newest bet comes first, so the undefined result belongs to the system, placed second.
    expect(backend.betsOf().map(({ settlement }) => settlement?.result)).toEqual([undefined, 'lost'])
    win(liveHome, secondLiveHome)
    // The pair left gives 1.42 × 2.35 = 3.337, cut to 3.33. A third of the stake of 10 on it
    // returns 11.1.
    expect(backend.betsOf()[0]?.settlement).toMatchObject({ result: 'won', payout: 11.1 })
  })

  test('the history keeps the order in which the bets were placed', async () => {
    const betIds = [liveHome, prematchHome].map((selection) => backend.placeBet({ selections: [selection] }))
    win(liveHome)
    // The history starts with the newest bet. Settling the first bet must not move it up.
    expect((await loadHistory())?.map((bet) => Number(bet?.objectId))).toEqual(betIds.reverse())
  })

  test('the history calls a system partly won if it returns less than its stake', async () => {
    const systems = [THREE, [liveHome, secondLiveHome, featuredHome]]
    for (const selections of systems) backend.placeBet({ selections, slipType: '0_2/3' })
    // This defeat leaves each system a single winning pair.
    backend.endEvent(secondLiveHome.event, [0, 1])
    win(liveHome, prematchHome, featuredHome)
    // The second system comes first and returns 12.3, more than its stake. The other is left with
    // 1.42 × 1.95, cut to 2.76, and a third of 10 on that gives 9.2, less than was staked.
    expect(await loadHistory()).toMatchObject([
      { statusName: 'Won', credit: 12.3 },
      { statusName: 'Partly won', credit: 9.2 },
    ])
  })

  test('a void bet returns its stake', () => {
    backend.placeBet({ selections: [selectionOf(EVENTS.prematch, 0, MarketKind.DrawNoBet)] })
    // With a draw, draw-no-bet is void, and the stake of 10 brings the balance back to 1000.
    backend.endEvent(EVENTS.prematch.id, [1, 1])
    expect(backend.balanceOf()).toBe(1000)
  })

  test("a cashed-out bet is not paid again, and another customer's cannot be cashed out", async () => {
    const cashOut = (betId: number) => doCashOut(useGraphqlClient(), { options: { betId, cashoutAmount: 9.5 } })
    const own = backend.placeBet({ selections: [liveHome] })
    // This bet belongs to the second customer, while the request comes from the one logged in.
    expect(await cashOut(backend.placeBet({ selections: [liveHome] }, SECOND_CUSTOMER.login))).toMatchObject({
      status: 'ERROR',
    })
    // A repeated cash-out is answered with DONE as well, so that a client may ask again, but it
    // pays once.
    expect([await cashOut(own), await cashOut(own)]).toMatchObject([{ reason: 'DONE' }, { reason: 'DONE' }])
    win(liveHome)
    // 1000 - 10 + 9.5 = 999.5; the win that follows adds nothing.
    expect(backend.balanceOf()).toBe(999.5)
  })
})

describe('saved slips', () => {
  const source = { domain: 'https://mirk.example', eventSource: 'bet_slip' }
  const load = (bookingCode: string) => operations.getBetSlip(useGraphqlClient(), { options: { bookingCode } })

  test('a booking code gives the slip back as the line stands now', async () => {
    const options = { ...source, slipType: 'e-3', slipEntries: THREE.map(entry) }
    const saved = await operations.doSaveBetSlip(useGraphqlClient(), { options })
    // The market closes after the slip was saved, so the status must come from the line and not
    // from the saved copy.
    backend.closeMarket(liveHome)
    expect(await load(saved?.bookingCode ?? '')).toMatchObject({
      slipType: 'e-3',
      slipSize: 3,
      slipEntries: [{ marketStatus: 'CLOSED' }, { marketStatus: null, primaryMarket: true }, { runnerName: 'Valmora' }],
    })
    await expect(load('nope')).rejects.toThrow('There is no bet slip with this code')
  })

  test('a settled bet is shared as a picture without a code', async () => {
    const betId = backend.placeBet({ selections: [liveHome] })
    backend.endEvent(liveHome.event)
    const options = { ...source, betId, accountType: UiAccountType.MAIN, showAmount: true }
    const saved = await operations.doSaveBetSlipByBetId(useGraphqlClient(), { options })
    const png = Buffer.from(saved?.imgSrc ?? '', 'base64')

    expect(saved?.bookingCode).toBeNull()
    // In a PNG the header chunk's type and data fill bytes 12 to 28, and their checksum follows at
    // 29.
    expect(png.readUInt32BE(29)).toBe(crc32(png.subarray(12, 29)))
    const pixels = inflateSync(png.subarray(png.indexOf('IDAT') + 4))
    // Bytes 16 and 20 hold the width and height. Each row has one filter byte before its pixels of
    // one byte each, hence width plus one.
    expect(pixels).toHaveLength((png.readUInt32BE(16) + 1) * png.readUInt32BE(20))
  })

  test('a slip is kept on request, until it is deleted or placed', async () => {
    const forgotten = () => operations.getForgottenBetSlip(useGraphqlClient(), { options: {} })
    // Without needSave, asking for slip information must leave nothing behind.
    await ask(THREE.map(entry), 'e-3')
    expect(await forgotten()).toBeFalsy()
    await ask(THREE.map(entry), 's', { needSave: true })
    // The ids alone are compared; the price and the other fields of an entry may differ.
    expect(await forgotten()).toMatchObject({ slipType: 's', slipEntries: THREE })
    await operations.deleteForgottenBetSlip(useGraphqlClient(), { options: {} })
    expect(await forgotten()).toBeFalsy()

    backend.setForgottenSlip({ selections: [liveHome] })
    // Here the slip goes because its bet is placed, with no request to delete it.
    await place([single(liveHome)])
    expect(await forgotten()).toBeFalsy()
  })
})

/*
 * Exercises bet results from parsing to reporting. The first cases feed hand-made results straight
 * to parseBetResults; the others build a slip with setUpSlip, and two of them place bets through
 * the main button, then compare the placed terms or the analytics output with what the slip showed
 * or the backend holds. The logging case uses the set-up only for its captured log.
 */
import { expect, test } from 'vitest'
import { SlipTypeId } from '@/api/enums/bets'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { BetAddLabel, RunnerOrigin } from '@/slip/core/analytics/addSource'
import { useBetSlipSummaryProps } from '@/slip/core/footer/useBetSlipSummaryProps'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { idOf, slipEntry, slipRecord } from '@testing/slip/slipRecords'
import { parseBetResults } from './betResults'
import { logPlaceBetResultError } from './logPlaceBetResultError'

// A partial success gives no records: with two of three accepted, id 3 stays unsettled and the
// updated entries are null, which the optional chaining turns into undefined. In the last row the
// third bet has no record, so its id stays unsettled although it was accepted, and the incomplete
// set again gives none.
test.each([
  { verdicts: [true, true, true], unsettled: [], records: 3 },
  { verdicts: [true, true, false], unsettled: [3], records: undefined },
  { verdicts: [false, false, false], unsettled: [1, 2, 3], records: 3 },
  { verdicts: [false, false, 'accepted without a record'], unsettled: [1, 2, 3], records: undefined },
])('singles judged $verdicts leave $unsettled unsettled', ({ verdicts, unsettled, records }) => {
  // The text verdict is truthy, so it becomes an accepted result, but only boolean verdicts get a
  // record.
  const results = verdicts.map((verdict, index) => ({
    accepted: !!verdict,
    slipInfo: typeof verdict === 'boolean' ? slipRecord([slipEntry(index + 1)]) : null,
  }))
  const parsed = parseBetResults(results, [1, 2, 3].map(idOf))
  expect([parsed.unsettledBetsIds, parsed.updatedSlipEntries?.length]).toEqual([unsettled.map(idOf), records])
})

const STEPS = [{ count: 2, boost: 10 }]

test.each<{ bet: string; prepare?: (backend: Backend) => unknown; mode?: SlipTypeId; count?: number }>([
  { bet: 'a single', count: 1 },
  { bet: 'a taxed single', count: 1, prepare: (backend) => backend.setBettingRules({ taxPercent: 20 }) },
  { bet: 'a free bet', count: 1, prepare: (backend) => backend.grantFreeBet({ amount: 7 }) },
  { bet: 'an accumulator with boosted odds', prepare: (backend) => backend.setBoost('odds', STEPS) },
  { bet: 'one with a boosted win', prepare: (backend) => backend.setBoost('win', [{ count: 2, boost: 0.1 }]) },
  { bet: 'a system', mode: SlipTypeId.SYSTEM },
  { bet: 'three singles', mode: SlipTypeId.SINGLE },
])('the result of $bet names the stake, the odds and the win that the slip did', async ({ prepare, mode, count }) => {
  const { liveHome, secondLiveHome, prematchHome } = SELECTIONS
  const { add, stake, root, slip, placing, settle } = await setUpSlip({ prepare })
  // Without a count, slice takes all three selections, so those rows differ only in preparation
  // and mode.
  await add(...[liveHome, secondLiveHome, prematchHome].slice(0, count))
  if (mode) await slip.selectBetMode(mode)
  await settle()
  stake.handleStakeInput('10')
  useFreebetStore().onChangeFreeBetSwitch(useFreebetStore().showFreeBet)
  // Read before the click, so that the expected figures are those the slip showed ahead of
  // placement.
  const { totalOdds, maxPrize } = useBetSlipSummaryProps().value
  const { totalStake } = slip

  await root.handleMainButtonClick()
  // Several singles have no common odds: getPlacedTerms gives odds only when exactly one bet was
  // accepted.
  const odds = slip.isMultiSinglesMode ? undefined : totalOdds
  expect(placing.placedTerms).toMatchObject({ stake: totalStake, odds, win: expect.any(Number) })
  expect(useFormatMoney()(placing.placedTerms?.win ?? 0)).toBe(maxPrize)
})

test('a rejection is logged at the level that its code deserves', async () => {
  const { log } = await setUpSlip({ isGuest: true })
  // The second code contains both `wager` and `freebet` and must be logged as a wager error; the
  // rows with status OK show that a status is ignored once there is a code.
  for (const [errorCode, slipStatus, line] of [
    [null, 'MARKETS_CHANGED', 'INFO Place bet slipStatus'],
    ['freebet.wager', null, 'ERROR Place bet wager'],
    ['freebet.validation.failed', null, 'ERROR Place bet freebet'],
    ['betting.rejected', 'OK', 'INFO Place bet rejected'],
    ['customer.self-excluded', 'OK', 'WARN Place bet customer restricted'],
    [null, null, 'ERROR Place bet error'],
  ] as const) {
    logPlaceBetResultError({ errorCode, slipStatus, errorMessage: null, slipMessage: null })
    expect(log.at(-1)).toContain(line)
  }
})

test('an accepted accumulator is reported to the tag manager and the web counter', async () => {
  const { root, stake, itemOf, settle, listen, backend, log } = await setUpSlip()
  const { liveHome, prematchHome } = SELECTIONS
  const goals = listen(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL)
  root.handleRunnerClick(itemOf(liveHome), {
    gtmAddSourceLabel: BetAddLabel.LIVE_PAGE,
    runnerOrigin: RunnerOrigin.Default,
  })
  root.handleRunnerClick(itemOf(prematchHome), { gtmAddSourceLabel: BetAddLabel.MATCH_OF_THE_DAY })
  await settle()
  stake.selectFastBet(25)
  await root.handleMainButtonClick()

  const betId = String(backend.betsOf()[0]?.id)
  expect(dataLayerEntries('betSubmit')).toMatchObject([
    {
      event_action: 'Bet submit completion | MOTD',
      event_label: 'Live page | Match of the day',
      runner_origin: 'default',
      bet_id: betId,
      bet_type: 'e-2',
      value: '25',
      fast_bet: true,
      items: [{ bet_line: 'LIVE' }, { bet_line: 'PREMATCH' }],
    },
  ])
  const reported = JSON.stringify(goals)
  // One live and one prematch selection make the place `mixed`. Matching on serialised text avoids
  // spelling out the whole nested payload.
  expect(reported).toContain(`"ok":{"${betId}":{"slipType":{"e-2":"mixed"},"bets":[{"`)
  expect(reported).toContain(`"submitSlipDataID":[{"${liveHome.event}":{"${liveHome.market}":"${liveHome.runner}"}}`)
  // A rejected attribution report is caught and logged rather than thrown, so it would show up
  // here as an ERROR line.
  expect(log.filter((line) => line.startsWith('ERROR'))).toEqual([])
})

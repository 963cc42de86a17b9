import { expect, test } from 'vitest'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { BetAddLabel, RunnerOrigin } from '@/slip/core/analytics/addSource'
import { SELECTIONS } from '@backend/line/fixtures'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { idOf, slipEntry, slipRecord } from '@testing/slip/slipRecords'
import { parseBetResults } from './betResults'
import { logPlaceBetResultError } from './logPlaceBetResultError'

test.each([
  { verdicts: [true, true, true], unsettled: [], records: 3 },
  { verdicts: [true, true, false], unsettled: [3], records: undefined },
  { verdicts: [false, false, false], unsettled: [1, 2, 3], records: 3 },
  { verdicts: [false, false, 'accepted without a record'], unsettled: [1, 2, 3], records: undefined },
])('singles judged $verdicts leave $unsettled unsettled', ({ verdicts, unsettled, records }) => {
  const results = verdicts.map((verdict, index) => ({
    accepted: !!verdict,
    slipInfo: typeof verdict === 'boolean' ? slipRecord([slipEntry(index + 1)]) : null,
  }))
  const parsed = parseBetResults(results, [1, 2, 3].map(idOf))
  expect([parsed.unsettledBetsIds, parsed.updatedSlipEntries?.length]).toEqual([unsettled.map(idOf), records])
})

test('a rejection is logged at the level that its code deserves', async () => {
  const { log } = await setUpSlip({ isGuest: true })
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
  expect(reported).toContain(`"ok":{"${betId}":{"slipType":{"e-2":"mixed"},"bets":[{"`)
  expect(reported).toContain(`"submitSlipDataID":[{"${liveHome.event}":{"${liveHome.market}":"${liveHome.runner}"}}`)
  expect(log.filter((line) => line.startsWith('ERROR'))).toEqual([])
})

/*
 * Mounts history rows with made-up transactions and checks their text, classes and events. `setUp`
 * boots the app with an optional site config and the history routes; `mountRow` then renders one
 * item and returns its text without whitespace, which the tables match against patterns. The
 * remaining tests cover clicks, the analytics of opening an item, and the countdown of a bonus.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { type ComponentPublicInstance, defineComponent, h, nextTick } from 'vue'
import { BetType } from '@/api/enums/bets'
import { AccountHistoryStatus as Status, TransactionGroup as Group } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { BetLine } from '@/api/enums/sportline'
import type { HistoryRow } from '@/api/types/finance/history'
import { useHistoryItemClick } from '@/history/items/useHistoryItemClick'
import { CustomTransactionHistoryModule } from '@/history/CustomTransactionHistoryModule'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import VCustomLabelsCountdown from '@/ui-kit/timers/VCustomLabelsCountdown.vue'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import CustomerHistoryListItem from './CustomerHistoryListItem.vue'
import { provideHistoryClock } from './historyClock'

/**
 * Has no status, so a row made from it shows no result: the accumulator below ends at its stake.
 * The cases spread their own status and amounts over it.
 */
const BET = {
  objectType: Group.BET,
  betType: BetType.SINGLE,
  betEventParts: ['Cup', 'Winner'],
  betMarket: 'Result',
  debit: 10,
}
const ROUND = { objectType: Group.EGS, objectId: 1, txTypeName: 'Moonlit Reels' }
const CANCELLED = { objectType: Group.PAYMENT, status: Status.PAY_CANCELLED, debit: 5 }
const TICKET = { objectType: Group.EWGST, ticketPrice: 2 }

// The countdown test fakes the timers; left in place, they would stop the clock for the tests that
// follow.
afterEach(() => void vi.useRealTimers())

async function setUp(siteConfig: SiteConfigPatch = {}) {
  const { app, backend } = await setUpApp()
  // Patched before the boot answers are fed, so that the app starts with the changed config.
  backend.patchSiteConfig(siteConfig)
  await feedBootAnswers()
  const router = await setUpRouter(app, (each) => new CustomTransactionHistoryModule().install({ router: each }))
  return router
}

function mountRow(item: HistoryRow, isSportBonusWalletEnabled = false) {
  const props = { item, isSportBonusWalletEnabled, isOutrightNameSplittingEnabled: true }
  const row = mount(CustomerHistoryListItem, { props })
  // Without whitespace the patterns do not depend on the line breaks of the templates: "Stake $10"
  // is matched as `Stake\$10`.
  return { row, text: row.text().replace(/\s+/g, '') }
}

// The anchors matter as much as the words. A lost free bet must end in "Freebet", with no "-$10"
// after it. The two sold bets had a stake of 10: a credit of 12 reads "+$12", and one of 9 reads
// "$9 returned".
test.each<[string, HistoryRow, RegExp]>([
  [
    'an open bet',
    { ...BET, status: Status.BET_WAITING, statusName: 'Waiting', betClientPrice: 2 },
    /^OpenPlacedCupWinnerOdds2\.00Stake\$10Result$/,
  ],
  ['an outright', { ...BET, betLine: BetLine.OUTRIGHT, betOutcome: 'Valmora' }, /^CupStake\$10Winner-Valmora$/],
  ['an accumulator', { ...BET, betType: BetType.EXPRESS, countItems: 3 }, /^Accumulator3selectionsStake\$10$/],
  ['a lost bet', { ...BET, status: Status.BET_CALCULATED }, /-\$10$/],
  ['a lost free bet', { ...BET, status: Status.BET_CALCULATED, freebetId: 7 }, /Stake\$10ResultFreebet$/],
  ['a bet sold at a gain', { ...BET, status: Status.BET_CALCULATED_CASHOUT, credit: 12 }, /\+\$12$/],
  ['a bet sold at a loss', { ...BET, status: Status.BET_CALCULATED_CASHOUT, credit: 9 }, /Result\$9returned$/],
  [
    'a shop order',
    { objectType: Group.ZERADURO, objectId: 1, statusName: 'Done', debit: 3, credit: 5 },
    /^Done\(ID:1\)5P$/,
  ],
  ['a lost casino round', { ...ROUND, debit: 5 }, /^MoonlitReels-\$5\(ID:1\)$/],
  ['a won casino round', { ...ROUND, debit: 5, credit: 9 }, /^MoonlitReelsStake\$5\(ID:1\)Payout\+\$9$/],
  [
    'a casino round that a bonus paid for',
    { ...ROUND, debit: 5, accountType: UiAccountType.CBC },
    /-\$5\(ID:1\)PaidfromCasinobonus$/,
  ],
  ['a cancelled withdrawal', CANCELLED, /-\$5$/],
  ['a refunded ticket', { ...TICKET, status: Status.LOTTERY_REGISTRATION_FAILED }, /Refund\+\$2$/],
  ['a registered ticket', { ...TICKET, status: Status.LOTTERY_REGISTERED }, /Lottery\$2$/],
])('the row of %s', async (_, item, text) => {
  await setUp()
  expect(mountRow(item).text).toMatch(text)
})

// The last two cases share an account; the free bet's id alone turns "Sports bonus" into "Free
// bet".
test.each([
  { accountType: UiAccountType.MAIN, paidFrom: 'Mainbalance' },
  { accountType: UiAccountType.SBC, paidFrom: 'Sportsbonus' },
  { accountType: UiAccountType.SBC, freebetId: 7, paidFrom: 'Freebet' },
])('a bet from $accountType with the free bet $freebetId was paid from $paidFrom', async ({ paidFrom, ...fields }) => {
  await setUp()
  expect(mountRow({ ...BET, ...fields }, true).text).toMatch(new RegExp(`Paidfrom${paidFrom}$`))
})

test('a declined deposit does not look like money that arrived', async () => {
  await setUp()
  const deposit = { objectType: Group.PAYMENT, credit: 5 }
  expect(mountRow(deposit).row.find('.is-positive').exists()).toBe(true)
  // The credit of 5 is still there, so the status alone must take the positive look away.
  const { row } = mountRow({ ...deposit, status: Status.PAY_CANCELLED })
  expect([row.find('.is-positive').exists(), row.find('.is-void').exists()]).toEqual([false, true])
})

test('the site may show a cancellation as a return and close the lottery; a ticket in progress opens nothing', async () => {
  // With the plus sign enabled, the withdrawal that reads "-$5" in the table above reads "+$5".
  await setUp({ profile: { isAccHistoryV2PlusSignEnabled: true }, nli: { nliEnabled: false } })
  expect(mountRow(CANCELLED).text).toMatch(/\+\$5$/)
  for (const item of [{ objectType: Group.EWGS }, { ...TICKET, status: Status.LOTTERY_IN_PROGRESS }]) {
    const { row } = mountRow(item)
    await row.trigger('click')
    // `emitted` gives undefined, not an empty array, for an event that was not fired.
    expect(row.emitted('item-click')).toBeUndefined()
  }
})

test('opening a bonus reports it as a reward, and a card order opens nothing', async () => {
  // The mock keeps the app from navigating and records the route that was asked for.
  const push = vi.spyOn(await setUp(), 'push').mockResolvedValue()
  vi.stubGlobal('dataLayer', [])
  const bonus = { objectId: 4, objectType: Group.MARKETING, txTypeKind: 'Bonus', txTypeName: 'Cashback' }
  // The card order goes first. The checks below expect exactly one navigation and one data layer
  // entry, so any trace of it would fail them.
  useHistoryItemClick().handleHistoryItemClick({ ...bonus, cardOrder: true })
  useHistoryItemClick().handleHistoryItemClick(bonus)
  // The route takes the id as a string, while `reward_id` in the report stays a number.
  expect(push.mock.calls).toMatchObject([[{ params: { id: '4', group: 'marketing' } }]])
  expect(dataLayerEntries('historyItemClick')).toMatchObject([
    { event_label: 'Bonus', reward_id: 4, reward_description: 'Cashback', feature_version: 'v1' },
  ])
})

test('a tick of the clock draws only the countdown anew, which goes when the bonus ends', async () => {
  await setUp()
  // Faked before the end of the bonus is computed, so that the end and the ticking clock share one
  // time.
  vi.useFakeTimers()
  const items = [BET, { ...BET, bonusExpiredAt: ServerDate.now() + 3000 }]
  const redrawn: unknown[] = []
  const List = defineComponent(() => {
    provideHistoryClock()
    return () =>
      h(
        'ul',
        items.map((item) => h(CustomerHistoryListItem, { item, isSportBonusWalletEnabled: true })),
      )
  })
  const mixins = [
    {
      updated(this: ComponentPublicInstance) {
        // A mixin's `updated` hook runs for each component that draws anew, and `__name` is the
        // name Vue gives a component after its file.
        redrawn.push(this.$options.__name)
      },
    },
  ]
  const list = mount(List, { global: { mixins } })

  vi.advanceTimersByTime(1000)
  await nextTick()
  expect(list.get('[role="timer"]').text()).toBe('00min 02sec')
  // A child's `updated` hook runs before its parent's, hence this order. The list and its items
  // are missing because the clock is injected where it is read and does not pass through them as a
  // prop.
  expect(redrawn).toEqual(['VCustomLabelsCountdown', 'CustomerHistoryBonusInfo'])
  vi.advanceTimersByTime(2000)
  await nextTick()
  // After 1 + 2 seconds the clock has reached the end. `endsAt` needs an end later than now, so an
  // equal time already removes the timer.
  expect(list.find('[role="timer"]').exists()).toBe(false)
})

// With `now` at 0 the expiry date is itself the time left. 30 hours split into 1 day and 6 hours
// without seconds; 40 minutes lie under the limit of 60, so seconds appear. A negative rest reads
// as zero and reports the end right on mounting.
test.each([
  [30 * HOUR_MS, '01d 06h 00m', false],
  [40 * MINUTE_MS, '40m 00s', false],
  [-1, '00m 00s', true],
])('a countdown with %i ms left reads "%s"', (expirationDate, text, hasEnded) => {
  const labels = { daysLabel: 'd', hoursLabel: 'h', minutesLabel: 'm', secondsLabel: 's' }
  const countdown = mount(VCustomLabelsCountdown, {
    props: { now: 0, expirationDate, displaySecondsOnMaxMinutes: 60, ...labels },
  })
  expect([countdown.text(), !!countdown.emitted('countdown-end')]).toEqual([text, hasEnded])
})

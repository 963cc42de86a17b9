/*
 * Pins down the rules of the promotions store with tables of cases: time texts, statuses, wager
 * progress, category blocks and the repair of damaged records. Small builders create just the
 * fields a case needs, and all moments are hours away from one fixed time that is passed in, so
 * the real clock has no influence.
 */
import { expect, test } from 'vitest'
import { SportWagerResult } from '@/api/enums/bets'
import { RequirementType, SportBonusState } from '@/api/enums/bonuses'
import { ParticipationStatus, PromoActionType } from '@/api/enums/promotions'
import type { CouponDetails } from '@/api/types/promotions/coupons'
import type { Promotion } from '@/api/types/promotions/promotions'
import { HOUR_MS } from '@/kernel/time/durations'
import { getCategoryBlocks } from './promotionCategories'
import { isPromotion, readPromotion } from './promotionRecord'
import {
  calculateTimeToEnd,
  calculateTimeToStart,
  determinePromotionStatus,
  type PromotionStatus,
} from './promotionStatus'
import { withWagerProgress } from './wagerProgress'

const NOW = 1000 * HOUR_MS
const at = (hours: number) => NOW + hours * HOUR_MS
/**
 * The second argument is spread last and can add to the promotion or override it.
 */
const coupon = (couponDetails: CouponDetails, more?: Promotion) => ({
  promotionType: PromoActionType.COUPON,
  couponVersion: 'TWO',
  couponDetails,
  ...more,
})
/**
 * The leading null stands for an empty entry in the list, which the status has to skip.
 */
const steps = (...flags: boolean[]) => ({
  participationInfo: { stepsToParticipate: [null, ...flags.map((completed) => ({ completed }))] },
})
const step = (more = {}) => ({ type: RequirementType.BET_AMOUNT, satisfied: false, ...more })

// Days are rounded down: 23 hours give "0 days" and 36 hours "1 day". A moment equal to now has
// already come. The countdown date replaces the start date when it is switched on, and an end of 0
// counts as none. Once coupon generation is over, a coupon campaign has neither text, although its
// end date is still 72 hours ahead.
test.each<[Promotion, string | undefined, string | undefined]>([
  [{ startDateNumber: at(23), endDateNumber: at(36) }, '0 days', '1 day'],
  [{ startDateNumber: NOW, endDateNumber: NOW }, 'started', 'ended'],
  [
    { startDateNumber: at(-1), isShowStartDateCountdown: true, startDateCountdown: at(48), endDateNumber: 0 },
    '2 days',
    undefined,
  ],
  [coupon({ campaignStartDate: at(-9), couponGenerationEnd: at(72) }), 'started', '3 days'],
  [coupon({ campaignStartDate: at(-9), couponGenerationEnd: NOW }, { endDateNumber: at(72) }), undefined, undefined],
])('time to the start and to the end, case %#', (promotion, toStart, toEnd) => {
  expect([calculateTimeToStart(promotion, NOW), calculateTimeToEnd(promotion, NOW)]).toEqual([toStart, toEnd])
})

// The cases fix which rule wins. A closed bonus follows the wager's result, not its satisfied
// steps or the end date. A promotion ending exactly now still runs. A bonus progress of 0
// outweighs a step that has a value. A coupon campaign with all steps done falls back to its
// dates, so one that starts in an hour is not started.
test.each<[Promotion | undefined, PromotionStatus]>([
  [undefined, 'Expired'],
  [{}, 'Not started'],
  [{ startDateNumber: at(-1), endDateNumber: NOW }, 'In progress'],
  [{ sportBonus: { state: SportBonusState.CLOSED, bonusRequirements: [step({ satisfied: true })] } }, 'Expired'],
  [
    {
      endDateNumber: at(-1),
      sportBonus: { state: SportBonusState.CLOSED, wager: { result: SportWagerResult.SUCCESSFUL } },
    },
    'Completed',
  ],
  [{ endDateNumber: 0, sportBonus: {} }, 'Expired'],
  [{ sportBonus: { bonusProgress: 0, bonusRequirements: [step({ currentValue: '5' })] } }, 'Not started'],
  [{ sportBonus: { bonusRequirements: [step({ currentValue: '5' })] } }, 'In progress'],
  [coupon(steps(true, true, false)), 'In progress'],
  [coupon(steps(true, true), { startDateNumber: at(1) }), 'Not started'],
  [coupon({ participationInfo: { status: ParticipationStatus.FULFILLED } }), 'Completed'],
])('status, case %#', (promotion, status) => {
  expect(determinePromotionStatus(promotion, NOW)).toBe(status)
})

// The goal of 0 is passed over, so 37.5 of 150 makes 25 percent. A wagered 200 is held at 150 for
// the step with that goal, but stays 200 for the one without. With nothing wagered, the earlier
// progress of 7 and the earlier values remain.
test.each([
  { amount: 37.5, percent: 25, values: ['37.5', '37.5', '1'] },
  { amount: 200, percent: 100, values: ['200', '150', '1'] },
  { amount: 0, percent: 7, values: [undefined, undefined, '1'] },
])('a wagered $amount is $percent% of the first requirement with a goal', ({ amount, percent, values }) => {
  const requirements = [
    step({ requiredValue: '0' }),
    step({ requiredValue: '150' }),
    step({ type: RequirementType.BET_COUNT, requiredValue: '3', currentValue: '1' }),
  ]
  // The bet count of 0 must not overwrite the "1" that the third requirement already has.
  const data = { currentWagerAmount: amount, currentWagerBetCount: 0, currentWagerDepositSum: 0 }
  const bonus = withWagerProgress({ wagerProgress: 7, wager: { requirements } }, data)
  expect(bonus.wagerProgress).toBe(percent)
  expect(bonus.wager?.requirements?.map(({ currentValue }) => currentValue)).toEqual(values)
})

test.each([
  { active: '', blocks: ['casino: a', 'slots: b', 'sport: c'] },
  { active: 'casino', blocks: ['casino: a', 'slots: b'] },
  { active: 'slots', blocks: ['slots: b'] },
])('the blocks of the category "$active"', ({ active, blocks }) => {
  // The second child is in the navigation but not among the held promotions, so it must not appear
  // in the block.
  const slots = { id: 'slots', type: 'CATEGORY', children: [{ id: 'b' }, { id: 'not-loaded' }] }
  const categories = [
    { id: 'casino', children: [{ id: 'a' }, slots] },
    { id: 'sport', children: [{ id: 'c' }] },
    { id: 'old', children: [{ id: 'd' }] },
  ]
  // The last category has only an archived promotion and therefore gets no block in any case.
  const held = new Map(
    Object.entries({
      a: { categoryId: 'casino' },
      b: { categoryId: 'slots' },
      c: { categoryId: 'sport' },
      d: { categoryId: 'old', isArchived: true },
    }),
  )
  expect(getCategoryBlocks(categories, held, active).map(({ id, value }) => `${id}: ${value}`)).toEqual(blocks)
})

test('a field that cannot be read is unset, and the rest stays', () => {
  const damaged = JSON.parse(
    '{"name": "Derby", "shortDescription": {}, "startDateNumber": 1e30, "tournaments": [null]}',
  )
  // The object in place of the short description fails the strict guard; 1e30 would pass there,
  // being a number.
  expect(isPromotion(damaged)).toBe(false)
  // The reader refuses more than the guard: the date out of range and the list with a null entry
  // are unset as well.
  expect(readPromotion(damaged)).toEqual({
    name: 'Derby',
    shortDescription: null,
    startDateNumber: null,
    tournaments: null,
  })
})

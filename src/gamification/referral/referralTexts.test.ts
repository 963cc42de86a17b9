/*
 * Checks the functions that turn referral records into titles, badges, routes and links, mostly
 * through tables of input and expected result. A simple translator and money formatter are passed
 * in, so the expected strings show translation keys and parameters instead of finished sentences.
 * Small builders make records with just the fields a case needs.
 */
import { expect, test } from 'vitest'
import { ProgramParticipationStatus, ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import { HomePageType } from '@/api/enums/settings'
import type { ReferralRecord, ReferralRewardAmount } from '@/api/types/gamification/referral'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getBonusText, describeBonusStep } from './bonus/bonusTexts'
import { toDisplayFriend } from './friends/displayFriend'
import { getRefWidgetBadge } from './getRefWidgetBadge'
import { isOfferWorthShowing } from './popup/isOfferWorthShowing'
import { getHeaderProps } from './popup/popupProps'
import { getCopyLinkUrl, getSharingUrl } from './programme/referralLinks'
import { getPlayerReward, getRewardTitle } from './rewards/rewardTexts'
import { splitRequirements } from './steps/requirements'

const { FREEBET, FREESPIN } = ProgramRewardType
/**
 * Joins the key and the parameter values in the order the code passed them: key K with a count of
 * 3 reads "K 3". Reordering parameters in a tested function therefore changes the expected string.
 */
const translate = (key: string, params: object = {}) => [key, ...Object.values(params)].join(' ')
const money = (value: number) => `$${value}`
const reward = (count: number, rewardType = FREESPIN) => ({ count, rewardType })
/**
 * The fixed deposit of 10 is the $10 in the expected rows.
 */
const tier = (...referralReward: ReferralRewardAmount[]) => ({ depositAmount: 10, rewardAmount: { referralReward } })
/**
 * One requirement per boolean, without a type: the functions that get this record are tested on
 * the flags and the deadline alone.
 */
const record = (steps: boolean[], triggerExpirationDate?: number): ReferralRecord => ({
  referralDetails: { customerId: '1', requirements: steps.map((satisfied) => ({ satisfied })), triggerExpirationDate },
})

// Without a known type there is no title, even with a count, and a count of 0 gives a bare number.
// In Russian 22 takes the second plural form.
test.each([
  [undefined, ''],
  [{ count: 3 }, ''],
  [reward(0), '0'],
  [reward(1, FREEBET), 'TOVU_BONUSES_COMPLEX_FREEBET_ONE_TITLE 1'],
  [reward(22), 'TOVU_BONUSES_COMPLEX_FREESPIN_TWO_TITLE 22'],
])('the reward %j is titled "%s"', (given, title) => {
  expect(getRewardTitle(translate, 'ru_RU', given)).toBe(title)
})

test('a tier with two rewards gives two rows for one deposit', () => {
  const rows = getPlayerReward([tier(reward(5), reward(1, FREEBET))], translate, money, 'en_US')
  expect(rows.map(({ deposit }) => deposit)).toEqual(Array(2).fill('TOVU_REFFERAL_PROGRAM_DEPOSIT_FROM $10'))
})

// Tiers out of order still read from lowest to highest: 50 and 10 become "10 - 50". A reward in
// the customer's own details wins over the tiers, so 25 is shown and not 5.
test.each<[ReferralRecord, string]>([
  [{ rewards: [tier(reward(50, FREEBET)), tier(reward(10))] }, '10 - 50 FR'],
  [{ rewards: [tier(reward(5))] }, '5 FS'],
  [{ rewards: [tier(reward(5))], referralDetails: { customerId: '1', referralReward: reward(25) } }, '25 FS'],
  [{ rewards: [tier()] }, ''],
])('the promised bonus of %j is "%s"', (referral, text) => {
  expect(getBonusText(referral)).toBe(text)
})

// Progress shows only between the ends: 3 of 10 gives both figures, while 0 and a full 10 leave
// just the target.
test.each([
  [ProgramRequirementType.SPORT_BET_COUNT, 3, 'TOVU_REF_BONUS_STEP_TYPE_SPORT 3 / 10'],
  [ProgramRequirementType.SPORT_BET_COUNT, 0, 'TOVU_REF_BONUS_STEP_TYPE_SPORT 10'],
  [ProgramRequirementType.BET, 4, '$4 / $10'],
  [ProgramRequirementType.BET, 10, '$10'],
])('a %s step at %d of 10 reads "%s"', (type, currentValue, description) => {
  expect(describeBonusStep({ type, currentValue, requiredValue: 10 }, translate, money).description).toBe(description)
})

test('open steps lead to where they are done', () => {
  // No satisfied flag is set, and a requirement without one counts as open.
  const requirements = [ProgramRequirementType.IDENTIFICATION, ProgramRequirementType.BET].map((type) => ({ type }))
  const routesOn = (home: HomePageType) =>
    splitRequirements(requirements, translate, money, home).current.map(({ to }) => to)
  expect(routesOn(HomePageType.SPORTS)).toEqual([RouteName.CUSTOMER_VERIFICATION, RouteName.SPORTLINE_TOP_EVENTS])
  expect(routesOn(HomePageType.SLOTS)).toEqual([RouteName.CUSTOMER_VERIFICATION, RouteName.HOME])
})

test.each([
  [ProgramRequirementType.SPORT_BET_COUNT, 'TOVU_REF_BONUS_STEP_TYPE_SPORT 3'],
  [ProgramRequirementType.EGS_BET_COUNT, 'TOVU_REF_BONUS_STEP_TYPE_EGS 3'],
])('an entry requirement of the type %s names no least stake, since none is known', (type, label) => {
  expect(splitRequirements([{ type, requiredValue: 3 }], translate, money).current).toMatchObject([{ label }])
})

// One step done of three makes step 2 active, and two done of two stay at 2 instead of moving past
// the end. The success message needs every step done and a label as well.
test.each([
  { steps: [true, false, false], label: '25 spins', activeStep: 2, successMessage: '', badge: '1/3' },
  { steps: [true, true], label: '', activeStep: 2, successMessage: '', badge: '1' },
  { steps: [true, true], label: '25 spins', activeStep: 2, successMessage: '25 spins', badge: '1' },
])('the steps $steps with the reward "$label" in the pop-up and the badge', ({ steps, label, badge, ...header }) => {
  expect(getHeaderProps(false, record(steps), label)).toMatchObject(header)
  expect(getRefWidgetBadge(translate, record(steps))).toBe(badge)
})

test.each([
  { status: ProgramParticipationStatus.PENDING, steps: [true, false], isShown: true },
  { status: ProgramParticipationStatus.EXPIRED, steps: [true, false], isShown: false },
  { status: ProgramParticipationStatus.COMPLETED, steps: [true, true], isShown: true },
])(
  'the pop-up of an invitation that is $status with the steps $steps shows: $isShown',
  ({ status, steps, isShown }) => {
    const requirements = steps.map((satisfied) => ({ satisfied }))
    expect(isOfferWorthShowing({ referralDetails: { customerId: '1', status, requirements } })).toBe(isShown)
  },
)

test('the badge counts down to a deadline', () => {
  // 3 days and 5.5 hours ahead. Some milliseconds pass before the badge is worked out, so 30
  // minutes may already have become 29, and the pattern accepts both.
  const deadline = Date.now() + (3 * 24 + 5.5) * 3_600_000
  expect(getRefWidgetBadge(translate, record([false], deadline))).toMatch(/^3 \w+DAYS 5 \w+HOURS (29|30) \w+MINUTES$/)
})

// A blank first name makes the friend anonymous although a last name is given, and then there are
// no initials.
test.each([
  [{ firstName: 'Mara', lastName: 'Quill' }, 'Mara Q.', 'MQ'],
  [{ firstName: 'Mara' }, 'Mara', 'M'],
  [{ firstName: ' ', lastName: 'Quill' }, 'TOVU_REFERRAL_PROGRAM_INCOGNITO', undefined],
])('the friend %j is shown as "%s"', (names, name, initials) => {
  const friend = toDisplayFriend({ customerId: '1', ...names }, translate, money, String)
  expect([friend.name, friend.initials]).toEqual([name, initials])
})

test('a shared link keeps its query and its hash, and no link stays none', () => {
  // The parameters must go in front of the hash, since whatever follows it is not part of a URL's
  // query.
  expect(getSharingUrl('https://a.example/?x=1#/ref/c', 'SMS')).toBe(
    'https://a.example/?x=1&utm_source=sms&utm_medium=share&utm_campaign=referral_social#/ref/c',
  )
  expect(getCopyLinkUrl('')).toBe('')
})

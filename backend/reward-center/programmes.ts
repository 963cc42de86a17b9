/*
 * Lists the cards of the reward centre and turns them into the items that subject.ts puts into the
 * site configuration. The table holds just what differs between cards, and the mapping at the end
 * adds the settings they share. Cards keep the order of the table, so a new one belongs at the
 * place where it should appear.
 */
import { RewardCenterId } from '@/api/enums/loyalty'

/**
 * The tints are mostly transparent, so what lies behind a card shows through and affects how its
 * text reads. Several cards share each tint, and a change here reaches them all.
 */
const GOLD = 'rgb(255 178 36 / 14%)'
const GREEN = 'rgb(30 160 100 / 14%)'
const BLUE = 'rgb(60 130 230 / 14%)'
const RED = 'rgb(220 70 90 / 12%)'

/** In the order of the cards. */
const PROGRAMMES: { id: RewardCenterId; title: string; text: string; colour: string; badge?: string }[] = [
  {
    id: RewardCenterId.MY_BONUSES,
    title: 'My bonuses',
    text: 'Every bonus that you hold, with what is left to do for it.',
    colour: GOLD,
  },
  {
    id: RewardCenterId.PROMOTIONS,
    title: 'Promotions',
    text: 'Offers, tournaments and draws that you can join today.',
    colour: RED,
  },
  {
    id: RewardCenterId.BONUS_CODE,
    title: 'Bonus code',
    text: 'Turn a code from a friend or a partner into a bonus.',
    colour: GREEN,
  },
  {
    id: RewardCenterId.CASHBACK,
    title: 'Cashback',
    text: 'A part of what you lose in the casino comes back every round.',
    colour: GREEN,
  },
  {
    id: RewardCenterId.LOYALTY_PROGRAM,
    title: 'Points',
    text: 'Bets earn points. Exchange them for money, or spend them in the shop.',
    colour: GOLD,
  },
  {
    id: RewardCenterId.PATH_TO_VIP,
    title: 'Path to VIP',
    text: 'Climb from level to level, each with more than the last.',
    colour: GOLD,
  },
  {
    id: RewardCenterId.PRE_VIP,
    title: 'VIP preview',
    text: 'Try the privileges of the VIP club before you are a member.',
    colour: GOLD,
  },
  {
    id: RewardCenterId.EGS_LEVEL,
    title: 'Casino level',
    text: 'The more you play, the faster your points grow.',
    colour: BLUE,
  },
  {
    id: RewardCenterId.ACHIEVEMENTS,
    title: 'Achievements',
    text: 'Collect badges for what you do, some of them with a reward.',
    colour: GOLD,
  },
  {
    id: RewardCenterId.WHEEL_OF_FORTUNE,
    title: 'Wheel of fortune',
    text: 'Three free spins every day, and each of them wins.',
    colour: RED,
    badge: 'Daily',
  },
  {
    id: RewardCenterId.ADVENT_CALENDAR,
    title: 'Gift calendar',
    text: 'Open a gift on each day of the festival.',
    colour: RED,
  },
  {
    id: RewardCenterId.COUPON_STORAGE,
    title: 'My coupons',
    text: 'Your coupons for the prize draws, and what they have won.',
    colour: BLUE,
  },
  {
    id: RewardCenterId.REFERRAL_PROGRAM,
    title: 'Invite a friend',
    text: 'A reward for you and one for each friend who joins.',
    colour: BLUE,
  },
  {
    id: RewardCenterId.SMARTICO,
    title: 'Missions',
    text: 'Small tasks with prizes, new ones every week.',
    colour: RED,
  },
]

/**
 * Built once when the module loads, so later changes to an item would be seen by everything that
 * uses this array. Each card is active and shows its info, with no switch for a single one in the
 * table. The badge title is undefined for cards without a badge, which at present means all but
 * the wheel of fortune.
 */
export const REWARD_ITEMS = PROGRAMMES.map(({ id, title, text, colour, badge }) => ({
  rewardId: id,
  isActive: true,
  isComingSoon: false,
  badgeTitle: badge,
  showInfo: true,
  infoTitle: title,
  infoDescription: text,
  infoBackground: colour,
}))

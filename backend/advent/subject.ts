/*
 * Runs the gift calendar. A customer first draws today's gift, which reveals its prizes, and can
 * then collect each prize once, as a bonus. Progress is kept per customer as drawn days, collected
 * reward ids and counters, while dates come from festival.ts and prizes from prizes.ts. Apart from
 * the availability check, the operations first pass requireParticipant, so an excluded customer is
 * refused before any progress is read or changed.
 */
import { PackListState, PackState } from '@/api/enums/bonusGames'
import type { AdventPack, PackReward } from '@/api/types/gamification/packs'
import { DAY_MS } from '@/kernel/time/durations'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { assertAllowed } from '@backend/core/checks'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import { tile } from '@backend/home/subject'
import { cutOutOf } from '@backend/promotions/pictures'
import { endOfFestival, FESTIVAL, isFestivalDay, startOfDay, todayOf, useFestival } from './festival'
import { type Prize, prizesOf } from './prizes'

/**
 * All of them lie before day 9, on which the calendar opens. Days 4 and 7 are left out and so
 * appear as closed gifts that were not collected.
 */
const DEMO_COLLECTED_DAYS = [1, 2, 3, 5, 6, 8]

const useProgress = defineCustomerState(() => ({
  isExcluded: false,
  drawnDays: new Set<number>(),
  /** Reward ids. */
  collected: new Set<number>(),
  counters: new Map([['COW', 0]]),
}))

/**
 * There is one campaign, so any other id is refused in the same way as an excluded customer.
 */
const takesPart = (customer: Customer, campaignId: number) =>
  campaignId === FESTIVAL.campaignId && !useProgress(customer).isExcluded

function requireParticipant(call: Call, campaignId: number): Customer {
  const customer = requireCustomer(call)
  if (!takesPart(customer, campaignId)) throw new OperationError('CAMPAIGN_NOT_FOUND', 'There is no such campaign.')
  return customer
}

/**
 * Drawing and collecting go through here, so neither works before day 1 or after day 24.
 */
function requireToday(world: World): number {
  const today = todayOf(world)
  if (!isFestivalDay(today)) throw new OperationError('PACK_NOT_FOUND', 'There is no gift today.')
  return today
}

/**
 * Turns the map into the list of pairs that the answers carry.
 */
const countersOf = (customer: Customer) =>
  [...useProgress(customer).counters].map(([counter, value]) => ({ counter, value }))

/**
 * One day as the calendar shows it. The state depends only on the date, while calculated and
 * collected depend on the customer, so a closed day may still be uncollected.
 */
function toPack(world: World, customer: Customer, day: number): AdventPack {
  const { drawnDays, collected } = useProgress(customer)
  const today = todayOf(world)
  // Only ids and marks are given here; titles and amounts come from toReward.
  const rewards = prizesOf(day).map(({ rewardId }) => ({ rewardId, collected: collected.has(rewardId) }))
  const otherState = day < today ? PackListState.CLOSED : PackListState.UPCOMING
  return {
    dayNumber: day,
    day: new Date(startOfDay(world, day)).toISOString(),
    startedAt: startOfDay(world, day),
    closedAt: startOfDay(world, day + 1),
    state: day === today ? PackListState.ACTIVE : otherState,
    calculated: drawnDays.has(day),
    collected: rewards.every((reward) => reward.collected),
    visualDetails: { title: `Day ${day}` },
    rewards,
  }
}

/**
 * The full details of a prize. The bonusAmount is the value of a single bet or spin, so 40 free
 * spins show 0.2 with a freespinCount of 40. For a free bet the count is null.
 */
function toReward(world: World, customer: Customer, prize: Prize): PackReward {
  const { rewardId, type, title, side, reward, picture, terms } = prize
  return {
    rewardId,
    type,
    collected: useProgress(customer).collected.has(rewardId),
    visualDetails: { title, image: cutOutOf(world, ...picture) },
    bonusDetails: {
      bonusCampaignId: FESTIVAL.campaignId,
      bonusCampaignType: side,
      bonusAmount: reward.amount,
      currency: customer.wallet.currency,
      freespinCount: reward.kind === 'free-spins' ? reward.count : null,
      termsOfActions: terms,
    },
  }
}

/** The advent calendar: a gift a day, and the counter of its mini-game. Its promotion is in the catalogue. */
export const advent = defineSubject({
  name: 'advent',

  operations: {
    getPacksAvailability: ({ campaignId }, call) => ({
      available: takesPart(requireCustomer(call), campaignId),
      anchorIgnore: false,
    }),

    getAllPacks({ campaignId }, call) {
      const customer = requireParticipant(call, campaignId)
      // Days are numbered from 1, hence index + 1.
      const packs = Array.from({ length: FESTIVAL.days }, (_, index) => toPack(call, customer, index + 1))
      return { packs, counters: countersOf(customer) }
    },

    // Today's gift only. Its prizes stay hidden until the day is drawn: before that, state is null
    // and the list is empty.
    getPacks({ campaignId }, call) {
      const customer = requireParticipant(call, campaignId)
      const today = todayOf(call)
      const campaignClosedAt = endOfFestival(call)
      // Before and after the festival only the closing time is given.
      if (!isFestivalDay(today)) return { campaignClosedAt, rewards: [] }
      // The end of today is also the start of the next gift, except on day 24, when no gift
      // follows.
      const { day, closedAt, calculated } = toPack(call, customer, today)
      return {
        campaignClosedAt,
        day,
        closedAt,
        nextPackStartedAt: isFestivalDay(today + 1) ? closedAt : null,
        state: calculated ? PackState.CALCULATED : null,
        rewards: calculated ? prizesOf(today).map((prize) => toReward(call, customer, prize)) : [],
      }
    },

    doCalculatePack({ campaignId }, call) {
      // Nothing is decided by chance here: the day is merely marked as drawn. Drawing it again
      // changes nothing, because the days form a set.
      useProgress(requireParticipant(call, campaignId)).drawnDays.add(requireToday(call))
      return { state: PackState.CALCULATED }
    },

    doCollectPackReward({ campaignId, rewardId }, call) {
      const customer = requireParticipant(call, campaignId)
      const { drawnDays, collected } = useProgress(customer)
      const today = requireToday(call)
      // The gift has to be drawn first, and the id is looked up among today's prizes only. On day
      // 9 that allows 91 and 92, while 81 from the day before is refused.
      const prize = drawnDays.has(today) && prizesOf(today).find((candidate) => candidate.rewardId === rewardId)
      if (!prize) throw new OperationError('REWARD_NOT_FOUND', 'Today’s gift holds no such prize.')
      if (collected.has(rewardId)) throw new OperationError('REWARD_ALREADY_COLLECTED', 'You already have this prize.')
      // Comes before the prize is marked, so that a refusal does not use it up.
      assertAllowed(call, 'offer', { customer })
      // Marked before the bonus is granted, so a repeated request meets the check above.
      collected.add(rewardId)
      grantBonus(call, customer, { name: `Winter road: ${prize.title}`, reward: prize.reward })
      return { state: PackState.CALCULATED }
    },

    doIncrementCampaignCounter({ campaignId, counter }, call) {
      const customer = requireParticipant(call, campaignId)
      const { counters } = useProgress(customer)
      const value = counters.get(counter)
      // Compared with undefined because counters start at 0, which is a valid value.
      if (value === undefined) throw new OperationError('COUNTER_NOT_FOUND', 'The campaign has no such counter.')
      counters.set(counter, value + 1)
      return { counters: countersOf(customer) }
    },
  },

  // Gives the demo customer a past. The prizes are marked as collected, but no bonuses are granted
  // for them.
  start(world) {
    const { drawnDays, collected } = useProgress(customerNamed(world))
    for (const day of DEMO_COLLECTED_DAYS) {
      drawnDays.add(day)
      for (const { rewardId } of prizesOf(day)) collected.add(rewardId)
    }
  },

  navigation: {
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      {
        ...link('sidebar-bonus-calendar', 'Gift calendar', RouteName.BONUS_CALENDAR, CommonIconName.GIFT),
        props: { isBonusCalendar: true, bonusCalendarBadge: 'Daily' },
        under: 'sidebar-sport-primary',
      },
    ],
    TOP_SHOWCASE_NAVIGATION: [
      { ...tile('bonus-calendar', 'Gifts', CommonIconName.GIFT, RouteName.BONUS_CALENDAR), after: 'showcase-actions' },
    ],
  },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** Moves the calendar so that a day ends in so many milliseconds. Day 0 is the eve of the festival. */
    endFestivalDay(world, day: number, delay: number = 0) {
      // A day ends at start + day * DAY_MS, so this start puts that end at now + delay. With day 9
      // and a delay of 5000, today is day 9 for five more seconds and then day 10. Day 0 without a
      // delay makes day 1 begin now.
      useFestival(world).start = world.now() + delay - day * DAY_MS
    },
    // Exclusion only hides the campaign. Drawn days and collected prizes are kept and return with
    // it.
    setFestivalAvailable: (world, isAvailable: boolean, username?: string) =>
      void (useProgress(customerNamed(world, username)).isExcluded = !isAvailable),
    // Sets the value outright and, unlike the operation, also creates a counter that does not
    // exist yet.
    setCampaignCounter: (world, counter: string, value: number, username?: string) =>
      void useProgress(customerNamed(world, username)).counters.set(counter, value),
  },

  siteConfig: {
    bonusGames: {
      isAdventCalendarEnabled: true,
      isAdventGameEnabled: true,
      festivalCampaignId: FESTIVAL.campaignId,
      festivalActionUrl: FESTIVAL.actionUrl,
    },
  },
})

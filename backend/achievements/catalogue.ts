/*
 * Defines the achievements, their prizes, and the avatars and backgrounds that some of them
 * unlock. It is data with small functions in it: each goal's `count` reads the customer's progress
 * from a `Tally`, to be measured against `target`. Goals are tied to the rest by id, which names
 * the badge picture and is what a look's `goalId` points to, so renumbering a goal means changing
 * those looks too.
 */
import { AchievementRewardType, ProgressUnit, TransitionRoute } from '@/api/enums/achievements'
import type { AchievementDetails } from '@/api/types/gamification/achievements'
import type { Reward } from '@backend/bonuses/campaigns'
import { LEAGUES, toUrlName } from '@backend/line/fixtures'
import type { Drawing } from '@backend/promotions/pictures'

/** What a customer has done, as far as achievements count it. */
export interface Tally {
  bets: number
  footballBets: number
  accumulators: number
  staked: number
  spins: number
  /**
   * A set, so playing the same game again adds nothing.
   */
  gameIds: Set<string>
  deposits: number
  verifications: number
  wins: number
  biggestWin: number
  totalWinnings: number
}

export interface Prize {
  /**
   * Made from the goal's id and the prize's position: goal 10 has prizes 101 and 102.
   */
  id: number
  title: string
  type: AchievementRewardType
  reward: Reward
  /** How long after the unlocking it can be claimed. */
  daysToClaim?: number
}

export interface Goal extends Pick<AchievementDetails, 'transitionRoute' | 'referenceLink'> {
  id: number
  name: string
  /**
   * A new category must be added to `CATEGORIES` before a goal can use it.
   */
  category: keyof typeof CATEGORIES
  /**
   * May contain HTML, such as bold text and entities.
   */
  description: string
  drawing: Drawing
  /**
   * In the same measure as `count`: a number of bets for one goal, an amount of money for another.
   */
  target: number
  unit?: ProgressUnit | 'BET'
  /**
   * `unlocked` is passed separately because it counts achievements, which the tally does not hold.
   */
  count(tally: Tally, unlocked: number): number
  prizes?: Prize[]
  daysToArchive?: number
}

export const CATEGORIES = { sport: 'Sport', casino: 'Casino', account: 'Account' }

/**
 * `as const` keeps `kind` a literal, as the type of `reward` needs. `freeBet(21, 5, 7)` makes
 * prize 21, one bet of 5 that can be claimed for 7 days; without the third argument no limit is
 * set.
 */
function freeBet(id: number, amount: number, daysToClaim?: number): Prize {
  const reward = { kind: 'free-bets', count: 1, amount } as const
  return { id, title: `Free bet of $\u00A0${amount}`, type: AchievementRewardType.FREEBET, reward, daysToClaim }
}

function freeSpins(id: number, count: number, daysToClaim?: number): Prize {
  // The amount is the same for all free spins; only their count varies.
  const reward = { kind: 'free-spins', count, amount: 0.2 } as const
  return { id, title: `${count} free spins`, type: AchievementRewardType.BONUS, reward, daysToClaim }
}

/**
 * Ids and names come from the fixtures, so the link follows the league if its data changes there.
 */
const { premier } = LEAGUES
const named = (id: number, name: string) => ({ id, urlName: toUrlName(name) })
const premierLink = {
  key: 'league',
  sportReference: {
    sport: named(premier.sport.id, premier.sport.family),
    region: named(premier.regionId, premier.region),
    league: named(premier.id, premier.name),
  },
}

/**
 * Spread first in a goal, so that the goal's own fields win: goals 3 and 4 replace the
 * `transitionRoute`.
 */
const ON_SPORT = {
  category: 'sport',
  unit: 'BET',
  transitionRoute: TransitionRoute.SPORTLINE_SPORT,
  referenceLink: premierLink,
} as const
const IN_CASINO = { category: 'casino', transitionRoute: TransitionRoute.ALL_SLOTS } as const

export const GOALS: Goal[] = [
  {
    ...ON_SPORT,
    id: 1,
    name: 'Off the mark',
    description: 'Place your first sports bet.',
    drawing: 'ticket',
    target: 1,
    count: ({ bets }) => bets,
  },
  {
    ...ON_SPORT,
    id: 2,
    name: 'Regular',
    description: 'Place <b>10 sports bets</b> with your own money.',
    drawing: 'star',
    target: 10,
    count: ({ bets }) => bets,
    prizes: [freeBet(21, 5, 7)],
  },
  {
    ...ON_SPORT,
    id: 3,
    name: 'Season ticket',
    description: 'Place <b>25 bets</b> on football.',
    drawing: 'ball',
    target: 25,
    count: ({ footballBets }) => footballBets,
    prizes: [freeBet(31, 10)],
    transitionRoute: TransitionRoute.SPORTLINE_LEAGUE,
    daysToArchive: 12,
  },
  {
    ...ON_SPORT,
    id: 4,
    name: 'Chain reaction',
    description: 'Place an accumulator of <b>four or more</b> selections.',
    drawing: 'flame',
    target: 1,
    // The minimum of four selections is not checked here, so the tally must count only
    // accumulators that meet it.
    count: ({ accumulators }) => accumulators,
    transitionRoute: TransitionRoute.SPORTLINE_LIVE_SPORT,
  },
  {
    ...ON_SPORT,
    id: 5,
    name: 'Sharp eye',
    description: 'Win <b>5 sports bets</b>.',
    drawing: 'cup',
    target: 5,
    count: ({ wins }) => wins,
  },
  {
    ...IN_CASINO,
    id: 6,
    name: 'First spin',
    description: 'Play one round for real money.',
    drawing: 'cherries',
    target: 1,
    count: ({ spins }) => spins,
    prizes: [freeSpins(61, 10, 7)],
  },
  {
    ...IN_CASINO,
    id: 7,
    name: 'Explorer',
    description: 'Play <b>5 different games</b> for real money.',
    drawing: 'rocket',
    target: 5,
    unit: ProgressUnit.GAME,
    // Five rounds of one game give 1, and one round in each of five games gives 5.
    count: ({ gameIds }) => gameIds.size,
    prizes: [freeSpins(71, 20)],
  },
  {
    ...IN_CASINO,
    id: 8,
    name: 'Crown jewel',
    description: 'Stake <b>$&nbsp;2,000</b> in the casino in all.',
    drawing: 'crown',
    target: 2000,
    unit: ProgressUnit.CURRENCY,
    // An amount instead of a number of rounds: 500 staked is a quarter of the way.
    count: ({ staked }) => staked,
  },
  {
    id: 9,
    category: 'account',
    name: 'Welcome aboard',
    description: 'Open an account.',
    drawing: 'anchor',
    target: 1,
    // Having an account is enough, so the target of 1 is met from the start.
    count: () => 1,
  },
  {
    id: 10,
    category: 'account',
    name: 'First deposit',
    description: 'Make your first deposit.',
    drawing: 'coins',
    target: 1,
    unit: ProgressUnit.DEPOSIT,
    count: ({ deposits }) => deposits,
    prizes: [freeBet(101, 2), freeSpins(102, 5, 3)],
    transitionRoute: TransitionRoute.DEPOSIT,
  },
  {
    id: 11,
    category: 'account',
    name: 'True to life',
    description: 'Confirm your identity.',
    drawing: 'gem',
    target: 1,
    count: ({ verifications }) => verifications,
    transitionRoute: TransitionRoute.SETTINGS_ACCOUNT_VERIFICATION,
  },
  {
    id: 12,
    category: 'account',
    name: 'Collector',
    description: 'Unlock <b>8 other achievements</b>.',
    drawing: 'chest',
    target: 8,
    unit: ProgressUnit.ACHIEVEMENT,
    // The one goal that ignores the tally. The number is used as it comes, so the caller decides
    // which achievements are in it.
    count: (_, unlocked) => unlocked,
    prizes: [freeBet(121, 20)],
  },
]

/**
 * Serves both lists below: avatars use `drawing`, backgrounds use `colour`. Without a `goalId` no
 * achievement is needed.
 */
export interface Look {
  id: number
  name: string
  drawing?: Drawing
  colour?: string
  /** The achievement that unlocks it. */
  goalId?: number
}

/** The first has no drawing: the application shows its own default. */
export const AVATARS: Look[] = [
  { id: 1, name: 'Classic' },
  { id: 2, name: 'Moon', drawing: 'moon' },
  { id: 3, name: 'Clover', drawing: 'clover' },
  { id: 4, name: 'Planet', drawing: 'planet' },
  { id: 5, name: 'Dice', drawing: 'dice' },
  { id: 6, name: 'Lantern', drawing: 'lantern' },
  { id: 7, name: 'Star', drawing: 'star', goalId: 2 },
  { id: 8, name: 'Rocket', drawing: 'rocket', goalId: 7 },
  { id: 9, name: 'Crown', drawing: 'crown', goalId: 8 },
]

/**
 * Numbered separately from the avatars: 7 is Gold here and Star there, so an id means something
 * only together with its list.
 */
export const BACKGROUNDS: Look[] = [
  { id: 1, name: 'Slate', colour: '#3b4a63' },
  { id: 2, name: 'Ember', colour: '#b8381f', goalId: 4 },
  { id: 3, name: 'Violet', colour: '#5b34b8' },
  { id: 4, name: 'Ocean', colour: '#1559b7' },
  { id: 5, name: 'Forest', colour: '#0d7350' },
  { id: 6, name: 'Berry', colour: '#9c2472' },
  { id: 7, name: 'Gold', colour: '#a8740a', goalId: 12 },
]

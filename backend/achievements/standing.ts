/*
 * Keeps what each customer has achieved and decides what that unlocks. A standing is created on
 * first use, held per world and customer, and then changed in place by subject.ts. After a change
 * to the tally, unlockReached has to run, since nothing else here compares the figures with the
 * goals. stateOfPrize then derives the state of a reward from the unlock, the claim and the clock.
 */
import { AchievementRewardStatus } from '@/api/enums/achievements'
import type { Customer } from '@backend/accounts/customers'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { defineState, type World } from '@backend/core/world'
import { type Goal, GOALS, type Prize, type Tally } from './catalogue'

/**
 * In milliseconds, like the times of world.now().
 */
export const DAY = 86_400_000
/** The status of a reward that waits to be claimed. */
export const CLAIMABLE = 'AVAILABLE'

export interface Standing {
  /**
   * Set when the standing is first needed. The archive times of the goals are counted from here.
   */
  readonly since: number
  tally: Tally
  /** By the achievement's id. */
  unlocks: Map<number, { at: number; isViewed: boolean }>
  /** By the reward's id. */
  claims: Map<number, AchievementRewardStatus>
  avatarId: number
  backgroundId: number
}

const useStandings = defineState(() => new Map<Customer, Standing>())

/**
 * A goal with no daysToArchive, or with 0, is never archived.
 */
export const archiveTimeOf = ({ since }: Standing, { daysToArchive }: Goal) =>
  daysToArchive ? since + daysToArchive * DAY : undefined

/**
 * Unlocks are only added, so an earlier one keeps its time and its viewed mark. The size is read
 * afresh for each goal: one that counts unlocks also sees those made earlier in the same pass,
 * which makes the order of GOALS matter.
 */
export function unlockReached(standing: Standing, at: number, isViewed = false): void {
  const { tally, unlocks } = standing
  for (const goal of GOALS) {
    const isOpen = !unlocks.has(goal.id) && at < (archiveTimeOf(standing, goal) ?? Infinity)
    if (isOpen && goal.count(tally, unlocks.size) >= goal.target) unlocks.set(goal.id, { at, isViewed })
  }
}

/** The demo customer is one bet short of "Regular", and has a reward in every state. */
function seedDemo(standing: Standing): void {
  const { tally, since, claims } = standing
  Object.assign(tally, { bets: 9, footballBets: 6, wins: 3, deposits: 1, biggestWin: 370, totalWinnings: 1240 })
  // The figures come in two steps so that the unlocks get two ages. With 7 days to claim, a prize
  // unlocked 20 days ago has expired, while one unlocked 2 days ago has 5 days left.
  unlockReached(standing, since - 20 * DAY, true)
  claims.set(101, AchievementRewardStatus.RECEIVED)
  Object.assign(tally, { spins: 40, staked: 250, gameIds: new Set(['retired-1', 'retired-2']) })
  unlockReached(standing, since - 2 * DAY, true)
}

export function standingOf(world: World, customer: Customer): Standing {
  const held = useStandings(world).get(customer)
  if (held) return held

  const sport = { bets: 0, footballBets: 0, accumulators: 0, wins: 0 }
  const money = { staked: 0, deposits: 0, biggestWin: 0, totalWinnings: 0 }
  const standing: Standing = {
    since: world.now(),
    tally: { ...sport, ...money, spins: 0, gameIds: new Set(), verifications: 0 },
    unlocks: new Map(),
    claims: new Map(),
    avatarId: 1,
    backgroundId: 1,
  }
  if (customer.login === DEMO_CUSTOMER.login) seedDemo(standing)
  else unlockReached(standing, standing.since, true)
  // Stored only after the first unlocks are made, already marked as viewed, so goals that a new
  // tally meets are not announced as news.
  useStandings(world).set(customer, standing)
  return standing
}

export function stateOfPrize(world: World, standing: Standing, goal: Goal, { id, daysToClaim }: Prize) {
  const unlock = standing.unlocks.get(goal.id)
  if (!unlock) return { status: AchievementRewardStatus.NOT_AVAILABLE }
  // A claim is looked up before the deadline, so a reward that was requested in time does not turn
  // into an expired one.
  const claimed = standing.claims.get(id)
  if (claimed) return { status: claimed }
  const expirationDate = daysToClaim ? unlock.at + daysToClaim * DAY : undefined
  // The deadline itself is already too late. Without daysToClaim there is no deadline, and the
  // reward stays claimable.
  if (expirationDate && expirationDate <= world.now()) return { status: AchievementRewardStatus.EXPIRED }
  return { status: CLAIMABLE, expirationDate }
}

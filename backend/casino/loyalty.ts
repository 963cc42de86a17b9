/*
 * Keeps each customer's casino points and derives the level from them; the level itself is never
 * stored. A casino stake from the main wallet adds points, addPoints tells the client over the
 * socket, and a higher level is announced as an event. This subject listens to that same event to
 * grant the level's rewards. The status query and the control for adding points go through the
 * same functions, so they follow the same rules.
 */
import Big from 'big.js'
import { LoyaltyCustomerLevelType } from '@/api/enums/accountEvents'
import type { CasinoLoyaltyLevel } from '@/api/types/casino/loyalty'
import { describeConfig } from '@backend/accounts/customerConfig'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { changePoints } from '@backend/bonuses/loyalty/points'
import { defineSubject } from '@backend/core/defineSubject'
import { announce } from '@backend/core/events'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { GAMES } from './catalogue/fixtures'
import { LOYALTY_LEVELS, type LoyaltyLevel, rewardsOf } from './loyaltyLevels'
import { casinoPicture } from './pictures/addresses'
import { paletteOf } from './pictures/palettes'

/**
 * One point for every 10 staked, before the level's multiplier. The loyalty article states this
 * rate in words, so the two must change together.
 */
export const POINTS_A_UNIT_STAKED = 0.1

/**
 * The demo customer starts part of the way up: 250 points make level 2, with 250 more to go to
 * level 3 at 500.
 */
const usePoints = defineCustomerState(({ login }) => ({ points: login === DEMO_CUSTOMER.login ? 250 : 0 }))

export function casinoStandingOf(customer: Customer) {
  const { points } = usePoints(customer)
  // The first level still out of reach. This relies on LOYALTY_LEVELS being sorted by rising
  // points; exactly 500 points already count as level 3, because the comparison is strict.
  const next = LOYALTY_LEVELS.find(({ requiredPoints }) => requiredPoints > points)
  // The current level is the one before the next. At the top there is no next level, so -1 asks
  // for the last one, and pointsUntilNextLevel is null.
  const level = itemAt(LOYALTY_LEVELS, next ? LOYALTY_LEVELS.indexOf(next) - 1 : -1)
  return {
    level,
    currentPoints: points,
    multiplier: level.multiplier,
    pointsUntilNextLevel: next ? Big(next.requiredPoints).minus(points).toNumber() : null,
  }
}

export function addPoints(world: World, customer: Customer, amount: number): void {
  const before = casinoStandingOf(customer)
  // Big avoids the drift of adding fractions such as 0.1 as floats. The sum is rounded to two
  // decimals and a negative amount cannot take the points below zero.
  usePoints(customer).points = Math.max(0, Big(before.currentPoints).plus(amount).round(2).toNumber())
  const { level, ...standing } = casinoStandingOf(customer)
  const { BALANCE_CHANGE, CUSTOMER_LEVEL_UPGRADE } = LoyaltyCustomerLevelType
  publish(world, customer, 'onLoyaltyCustomerLevel', {
    ...standing,
    type: level.id > before.level.id ? CUSTOMER_LEVEL_UPGRADE : BALANCE_CHANGE,
    currentLevelId: String(level.id),
  })
  // Comes after the new points are stored, because the listener works out the level again from
  // them. A loss of points is published as a balance change and announces nothing.
  if (level.id > before.level.id) announce(world, 'loyaltyLevelReached', { customer })
}

/**
 * The free spins of every level up to the current one are marked as spent, since they were granted
 * on reaching it. A level with no free spins, such as the first, names no game or provider for
 * them.
 */
function levelRecord(world: World, level: LoyaltyLevel, currentId: number): CasinoLoyaltyLevel {
  const { id, name, requiredPoints, multiplier } = level
  const { light, deep } = paletteOf(level.palette)
  const image = casinoPicture(world, `levels/${id}`)
  const { bonus, freeSpins, points } = rewardsOf(level)
  return {
    id,
    name,
    requiredPoints,
    multiplier,
    order: id,
    description: `Points come ${multiplier} times as fast at ${name}.`,
    image,
    imageUrl: image.src,
    background: deep,
    settingsBackground: `linear-gradient(${light}, ${deep} 45%)`,
    bonusAmount: bonus,
    bonusPointsCount: points,
    freespinCount: freeSpins,
    freespinAvailable: false,
    freespinSpent: freeSpins > 0 && id <= currentId,
    freespinGameId: freeSpins ? GAMES.slot.id : null,
    freespinProvider: freeSpins ? GAMES.slot.provider.name : null,
  }
}

/** The casino's levels, which are earned by stakes of the customer's own money. */
export const casinoLoyalty = defineSubject({
  name: 'casinoLoyalty',

  operations: {
    getCasinoLoyaltyStatus(_, call) {
      const customer = requireCustomer(call)
      const { level, ...standing } = casinoStandingOf(customer)
      return {
        ...standing,
        id: level.id,
        name: level.name,
        levelSettings: LOYALTY_LEVELS.map((each) => levelRecord(call, each, level.id)),
        hideEgsLoyaltyOnboardingPage: !!describeConfig(customer.config).isHideEgsLoyaltyOnboardingPage?.value,
      }
    },
  },

  on: {
    stakeTaken(world, { customer, product, wallet, amount }) {
      // Stakes on other products or from other wallets earn no casino points.
      if (product !== 'casino' || wallet !== 'main') return
      // The multiplier is read before the points are added, so a stake that lifts the customer to
      // a new level still earns at the old rate. At level 2, a stake of 50 gives 50 * 0.1 * 1.1 =
      // 5.5 points.
      addPoints(world, customer, amount * POINTS_A_UNIT_STAKED * casinoStandingOf(customer).multiplier)
    },

    loyaltyLevelReached(world, { customer }) {
      const { level } = casinoStandingOf(customer)
      // Reaching level 2, at 100 points, gives a bonus of 5, 10 free spins and 10 loyalty points.
      const { bonus, freeSpins, points } = rewardsOf(level)
      grantBonus(world, customer, { name: `${level.name} bonus`, reward: { kind: 'casino-money', amount: bonus } })
      grantBonus(world, customer, {
        name: `${level.name} free spins`,
        reward: { kind: 'free-spins', count: freeSpins, amount: 0.2 },
      })
      // These go through changePoints, not addPoints, so a reward does not push the customer
      // towards the next casino level.
      changePoints(world, customer, points)
    },
  },

  controls: {
    /** Tells the client over the socket, as an upgrade when a new level is reached. */
    addCasinoPoints: (world, points: number, username?: string) =>
      addPoints(world, customerNamed(world, username), points),
  },

  siteConfig: {
    casino: { isEgsLoyaltyEnabled: true, isEgsLoyaltyProgramLvlUpModelEnabled: true },
    webSockets: { isLoyaltyProgramEnabled: true },
  },
})

/*
 * Keeps each customer's entries in the draws, turns stakes into coupons and works out who has won.
 * An entry has to exist before a deposit counts, and the deposit has to come before a stake earns
 * anything. Wins are not stored but computed from the coupons at each call, so the same coupons
 * and customers give the same winners.
 */
import { CouponType } from '@/api/enums/promotions'
import { type Customer, defineCustomerState, useCustomers } from '@backend/accounts/customers'
import type { Stake } from '@backend/core/events'
import { defineState, type World } from '@backend/core/world'
import { ALL_DRAWS, collectingStageOf, type DrawCampaign, type Prize, scheduleOf, type Stage } from './campaigns'

const STAKE_PER_COUPON = 10
const MOST_COUPONS_PER_STAKE = 50

export interface Coupon {
  id: number
  stageNumber: number
  isSuper: boolean
}

export interface Entry {
  hasDeposited: boolean
  coupons: Coupon[]
}

export interface Win {
  prize: Prize
  couponId: number
  stageNumber: number
  customer?: Customer
  /** The number of the invented player who has won, where no customer has. */
  rival: number
}

/** By campaign id, for the draws that the customer has joined. */
export const useEntries = defineCustomerState(() => new Map<number, Entry>())

/**
 * The first coupon issued is 204,817,037. The coupons made up for rivals stay below 154 million,
 * so the two never clash.
 */
const useNumbers = defineState(() => ({ last: 204_817_000 }))

export function issueCoupons(
  world: World,
  campaign: DrawCampaign,
  entry: Entry,
  stageNumber: number,
  count: number,
): void {
  const issue = (isSuper: boolean) => entry.coupons.push({ id: (useNumbers(world).last += 37), stageNumber, isSuper })
  for (let left = count; left > 0; left -= 1) {
    issue(false)
    // Counts regular coupons of all stages. With 5 to a super coupon, a customer who holds 3 and
    // earns 4 gets one super coupon, right after the fifth.
    const regular = entry.coupons.filter(({ isSuper }) => !isSuper).length
    if (campaign.couponsPerSuperCoupon && regular % campaign.couponsPerSuperCoupon === 0) issue(true)
  }
}

export function noteDeposit(_: World, { customer }: { customer: Customer }): void {
  for (const entry of useEntries(customer).values()) entry.hasDeposited = true
}

export function earnCoupons(world: World, { customer, amount, wallet, product }: Stake): void {
  // A campaign that counts both kinds of stake matches neither value, so it is never excluded.
  const excluded = product === 'sport' ? CouponType.EGS_BET : CouponType.SPORT_BET
  for (const campaign of ALL_DRAWS) {
    const entry = useEntries(customer).get(campaign.id)
    const stage = entry?.hasDeposited && collectingStageOf(world, campaign)
    if (!entry || !stage || wallet !== 'main' || campaign.counts === excluded) continue
    // A stake of $ 57.50 earns 5 coupons and one of $ 700 earns 50, not 70. The remainder is not
    // carried over.
    issueCoupons(
      world,
      campaign,
      entry,
      stage.stageNumber,
      Math.min(Math.floor(amount / STAKE_PER_COUPON), MOST_COUPONS_PER_STAKE),
    )
  }
}

/** The local draw is kind: a customer's first coupon of a stage wins its smallest prize, and rivals win the rest. */
function drawStage(world: World, campaign: DrawCampaign, { stageNumber, prizes }: Stage): Win[] {
  const lucky = useCustomers(world).flatMap((customer) => {
    const coupon = useEntries(customer)
      .get(campaign.id)
      ?.coupons.find((held) => held.stageNumber === stageNumber && !held.isSuper)
    return coupon ? [{ customer, couponId: coupon.id }] : []
  })
  const places = prizes.flatMap((prize) => Array.from({ length: prize.count }, () => prize))
  return places.map((prize, index) => {
    const rival = campaign.id + stageNumber * 17 + index * 3
    // Customers fill the places from the end, so prizes must be listed from largest to smallest.
    // With 1, 3 and 10 prizes, the first customer takes place 13, a scarf. Spreading comes last to
    // replace the rival's coupon; where no customer is left it adds nothing.
    return { prize, stageNumber, rival, couponId: 150_000_000 + rival * 7919, ...lucky[places.length - 1 - index] }
  })
}

/** Of every draw that is over. */
export function winsOf(world: World, campaign: DrawCampaign): Win[] {
  const drawn = scheduleOf(world, campaign).stages.filter(({ translationEnd }) => world.now() > translationEnd)
  return drawn.flatMap((stage) => drawStage(world, campaign, stage))
}

/**
 * Without the check for a customer, a visitor's undefined would equal the missing customer of
 * every rival's win.
 */
export const ownWinsOf = (world: World, campaign: DrawCampaign, customer: Customer | undefined) =>
  winsOf(world, campaign).filter((win) => customer && win.customer === customer)

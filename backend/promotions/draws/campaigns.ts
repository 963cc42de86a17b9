import { CouponType } from '@/api/enums/promotions'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { defineState, type World } from '@backend/core/world'
import { dayAt } from '@backend/promotions/calendar'
import type { Drawing } from '@backend/promotions/pictures'

export interface Prize {
  name: string
  count: number
  drawing: Drawing
  /** Only a super coupon wins it. */
  isSuper?: boolean
}

export interface DrawCampaign {
  id: number
  actionUrl: string
  counts: CouponType
  /** In days from the back end's start, like the end of each stage's collection. */
  start: number
  stages: { end: number; prizes: Prize[] }[]
  mainPrize?: Prize & { description: string }
  /** Coupons count for their own stage only. */
  hasExpiry?: boolean
  couponsPerSuperCoupon?: number
}

export type Phase = 'coming' | 'collecting' | 'drawing' | 'finished'

/** A draw begins this many days after its collection has ended, and lasts as long again. */
const DRAW_GAP = 0.125

const prize = (name: string, count: number, drawing: Drawing): Prize => ({ name, count, drawing })
// Customers win the last one of a stage. It comes by post, for nothing here pays a prize out.
const EARLY_PRIZES = [prize('$ 500', 1, 'coins'), prize('Match tickets', 3, 'ball'), prize('A team scarf', 10, 'gift')]
const GRAND_PRIZE = { ...prize('$ 10,000', 1, 'chest'), isSuper: true }

export const DRAWS = {
  running: {
    id: 401,
    actionUrl: 'lantern-draw',
    counts: CouponType.SPORT_BET,
    start: -9,
    stages: [
      { end: -2, prizes: EARLY_PRIZES },
      { end: 5, prizes: EARLY_PRIZES },
      { end: 12, prizes: [GRAND_PRIZE, prize('$ 1,000', 2, 'coins'), prize('A team shirt', 10, 'gift')] },
    ],
    mainPrize: { ...GRAND_PRIZE, description: 'For one super coupon, drawn in the final' },
    hasExpiry: true,
    couponsPerSuperCoupon: 5,
  },
  coming: {
    id: 402,
    actionUrl: 'starlight-draw',
    counts: CouponType.SPORT_EGS_BET,
    start: 2,
    stages: [
      { end: 9, prizes: [prize('$ 2,000', 1, 'gem'), prize('$ 100', 5, 'coins'), prize('A team scarf', 20, 'gift')] },
    ],
  },
  closed: {
    id: 403,
    actionUrl: 'harvest-draw',
    counts: CouponType.EGS_BET,
    start: -40,
    stages: [
      { end: -33, prizes: EARLY_PRIZES },
      { end: -26, prizes: [prize('$ 3,000', 1, 'chest'), prize('A team shirt', 8, 'gift')] },
    ],
  },
} satisfies Record<string, DrawCampaign>

export const ALL_DRAWS: readonly DrawCampaign[] = Object.values(DRAWS)

/** Milliseconds by which a test has moved a campaign's dates, by its id. */
const useShifts = defineState(() => new Map<number, number>())

export function scheduleOf(world: World, campaign: DrawCampaign) {
  const at = (day: number) => dayAt(world, day) + (useShifts(world).get(campaign.id) ?? 0)
  const datesOf = (end: number) => ({
    couponGenerationEnd: at(end),
    translationStart: at(end + DRAW_GAP),
    translationEnd: at(end + 2 * DRAW_GAP),
  })
  return {
    start: at(campaign.start),
    final: datesOf(campaign.stages.at(-1)?.end ?? campaign.start),
    stages: campaign.stages.map(({ end, prizes }, index) => ({
      stageNumber: index + 1,
      stageStart: at(campaign.stages[index - 1]?.end ?? campaign.start),
      prizes,
      ...datesOf(end),
    })),
  }
}

export type Stage = ReturnType<typeof scheduleOf>['stages'][number]

export function phaseOf(world: World, campaign: DrawCampaign): Phase {
  const { start, final } = scheduleOf(world, campaign)
  if (world.now() < start) return 'coming'
  if (world.now() < final.couponGenerationEnd) return 'collecting'
  return world.now() <= final.translationEnd ? 'drawing' : 'finished'
}

export function collectingStageOf(world: World, campaign: DrawCampaign): Stage | undefined {
  return scheduleOf(world, campaign).stages.find(
    (stage) => stage.stageStart <= world.now() && world.now() < stage.couponGenerationEnd,
  )
}

/** Moves the dates, not the clock: the client judges a phase by the device's. */
export function setPhase(world: World, campaign: DrawCampaign, phase: Phase): void {
  useShifts(world).delete(campaign.id)
  const { start, final } = scheduleOf(world, campaign)
  const moments = {
    coming: start - DAY_MS,
    collecting: start + HOUR_MS,
    drawing: final.translationStart,
    finished: final.translationEnd + HOUR_MS,
  }
  useShifts(world).set(campaign.id, world.now() - moments[phase])
}

/*
 * Provides the `Rules` of a prize draw and the details that its page shows. A customer passes
 * through three buttons: join, deposit, then get coupons; the entry stored for the campaign
 * decides which one applies. Dates, phase and winners are worked out from the schedule at each
 * call, so moving the schedule changes the answers at once. `describe` also serves visitors
 * without an account, for whom the steps are open and the coupon counts undefined.
 */
import {
  CouponType,
  ParticipationStatus,
  ParticipationStepType,
  PromotionActionButtonType,
} from '@/api/enums/promotions'
import type { CouponDetails, CouponParticipationInfo } from '@/api/types/promotions/coupons'
import type { PromotionActionButton } from '@/api/types/promotions/promotions'
import type { Customer } from '@backend/accounts/customers'
import type { World } from '@backend/core/world'
import { cutOutOf } from '@backend/promotions/pictures'
import { JOIN_BUTTON, type Rules } from '@backend/promotions/promo'
import { collectingStageOf, type DrawCampaign, type Phase, phaseOf, type Prize, scheduleOf } from './campaigns'
import { ownWinsOf, useEntries } from './entries'

const { DEPOSIT, GET_COUPON, GO_TO_BROADCAST, WATCH_RESULTS } = PromotionActionButtonType

/**
 * The other two phases have no button here, and `describe` then leaves `actionButton` out
 * altogether.
 */
const LATE_BUTTONS: Partial<Record<Phase, PromotionActionButton>> = {
  drawing: { buttonType: GO_TO_BROADCAST, title: 'Watch the draw' },
  finished: { buttonType: WATCH_RESULTS, title: 'See the winners' },
}

/**
 * Each phrase has to read well after 'Every full $ 10 of', where `questionsOf` puts it. A counting
 * type that a campaign uses needs an entry here.
 */
const COUNTED_STAKES = {
  [CouponType.SPORT_BET]: 'a sports bet',
  [CouponType.EGS_BET]: 'a casino stake',
  [CouponType.SPORT_EGS_BET]: 'a sports bet or a casino stake',
}

const questionsOf = ({ counts }: DrawCampaign) => [
  ['Who can take part?', 'Every customer who joins, and then makes a deposit of any amount.'],
  ['How do I get coupons?', `Every full $ 10 of ${COUNTED_STAKES[counts]} from your main balance earns one coupon.`],
  ['How are the winners found?', 'Coupons are drawn live after each round, and the winners are listed on this page.'],
]

/**
 * The campaign's id and the stage's number follow it, as in /cdn/draws/401/2 for the second stage
 * of the running draw.
 */
export const VIDEO_PATH = '/cdn/draws'

function lookOf(world: World, { name, drawing, isSuper }: Prize) {
  const backgrounds = isSuper ? { darkBackground: '#3a2a6b', lightBackground: '#ece3ff' } : {}
  return { name, imageData: cutOutOf(world, drawing, 3), ...backgrounds }
}

/**
 * Each step is read from the entry, so without a customer or an entry the later ones are open. The
 * last step and the status both wait for the first coupon, not for a stake: a bet of $ 4 leaves
 * them as they are.
 */
function describeSteps(campaign: DrawCampaign, customer: Customer | undefined): CouponParticipationInfo {
  const entry = customer && useEntries(customer).get(campaign.id)
  const hasCoupons = !!entry?.coupons.length
  return {
    status: hasCoupons ? ParticipationStatus.FULFILLED : null,
    stepsToParticipate: [
      { type: ParticipationStepType.AUTHORIZATION, completed: !!customer },
      { type: ParticipationStepType.CONFIRMATION, completed: !!entry },
      { type: ParticipationStepType.DEPOSIT, completed: !!entry?.hasDeposited },
      { type: ParticipationStepType.BET, completed: hasCoupons },
    ],
  }
}

/** The regular ones are those that still count: where coupons expire, the ones of the stage that is collecting. */
export function couponsOf(world: World, campaign: DrawCampaign, customer: Customer) {
  const all = useEntries(customer).get(campaign.id)?.coupons ?? []
  // Without expiry, or while no stage is collecting, this is falsy and the filter below keeps the
  // regular coupons of every stage. In the running draw on day 0 it is stage 2, which collects
  // from day -2 to day 5, so coupons of stage 1 are left out. Super coupons are kept whatever
  // their stage.
  const stage = campaign.hasExpiry && collectingStageOf(world, campaign)
  return {
    all,
    regular: all.filter(({ isSuper, stageNumber }) => !isSuper && (!stage || stageNumber === stage.stageNumber)),
    supers: all.filter(({ isSuper }) => isSuper),
  }
}

export const switchesOf = (campaign: DrawCampaign) => ({
  superCouponsEnabled: !!campaign.couponsPerSuperCoupon,
  expirationEnabled: !!campaign.hasExpiry,
})

function describeCampaign(world: World, campaign: DrawCampaign, customer: Customer | undefined): CouponDetails {
  const { start, final, stages } = scheduleOf(world, campaign)
  const { id, mainPrize } = campaign
  // The dates of the last stage stand for the whole campaign. `hasPrizes` further down is about
  // this customer's wins, not about what the draw offers. In each stage the spread has to come
  // before `prizes`, so that the described prizes replace the raw ones.
  return {
    ...final,
    ...switchesOf(campaign),
    campaignId: id,
    campaignStartDate: start,
    countingType: campaign.counts,
    couponNumberPerSuperCoupon: campaign.couponsPerSuperCoupon,
    participationInfo: describeSteps(campaign, customer),
    hasPrizes: ownWinsOf(world, campaign, customer).length > 0,
    mainPrize: mainPrize && { ...lookOf(world, mainPrize), description: mainPrize.description },
    stages: stages.map((stage) => ({
      ...stage,
      translationUrl: `${world.origins.first}${VIDEO_PATH}/${id}/${stage.stageNumber}`,
      prizes: stage.prizes.map((prize) => ({
        ...lookOf(world, prize),
        prizeCount: prize.count,
        superPrize: !!prize.isSuper,
      })),
    })),
  }
}

export function drawRules(campaign: DrawCampaign): Rules {
  return {
    standingOf: (_, customer) => (useEntries(customer).has(campaign.id) ? 'in' : 'out'),
    // Stores a fresh entry, so it must run only for a customer who is 'out'; for one who has
    // joined it would wipe the coupons and the deposit.
    join: (_, customer) => void useEntries(customer).set(campaign.id, { hasDeposited: false, coupons: [] }),

    buttonOf(_, customer) {
      const entry = useEntries(customer).get(campaign.id)
      if (!entry) return JOIN_BUTTON
      return entry.hasDeposited
        ? { buttonType: GET_COUPON, title: 'Get coupons' }
        : { buttonType: DEPOSIT, title: 'Make a deposit' }
    },

    // The end date is the end of the last live drawing, not of the collection, so the promotion
    // still runs while winners are being drawn.
    describe(world, customer) {
      const { start, final } = scheduleOf(world, campaign)
      const actionButton = LATE_BUTTONS[phaseOf(world, campaign)]
      const held = customer && couponsOf(world, campaign, customer)
      return {
        ...(actionButton && { actionButton }),
        startDateNumber: start,
        endDateNumber: final.translationEnd,
        couponVersion: 'TWO',
        couponCampaignStartDate: start,
        couponDetails: describeCampaign(world, campaign, customer),
        couponCount: held?.regular.length,
        superCouponCount: held?.supers.length,
        superCouponsEnabled: !!campaign.couponsPerSuperCoupon,
        howWorksItems: questionsOf(campaign).map(([howWorksItemTitle, howWorksItemDescription]) => ({
          howWorksItemTitle,
          howWorksItemDescription,
        })),
      }
    },
  }
}

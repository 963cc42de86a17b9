/*
 * Answers queries about coupon campaigns by combining, at the moment of the call, the schedule,
 * the customer's entries and the wins, which the neighbouring modules supply. A stage's status is
 * not stored here but worked out from the world's clock on each request. Entries change through
 * the deposit and stake handlers and through the controls, and the next query shows the result.
 * The campaign list and the coupon storage share describeStages, so both report the same counts.
 */
import { createHash } from 'node:crypto'
import { CampaignPrizesFilter, CouponCampaignState, CouponStageStatus } from '@/api/enums/promotions'
import type { CouponCampaignPrize, CustomerCouponPromo } from '@/api/types/promotions/coupons'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  currentCustomer,
  type Customer,
  customerNamed,
  requireCustomer,
  useCustomers,
} from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import { creditDeposit } from '@backend/payments/creditDeposit'
import { CATALOGUE } from '@backend/promotions/catalogue'
import { bannerOf, cutOutOf } from '@backend/promotions/pictures'
import { toPromotion } from '@backend/promotions/records'
import { rivalOf } from '@backend/promotions/rivals'
import {
  ALL_DRAWS,
  collectingStageOf,
  type DrawCampaign,
  DRAWS,
  type Phase,
  phaseOf,
  scheduleOf,
  setPhase,
  type Stage,
} from './campaigns'
import { couponsOf, switchesOf } from './drawRules'
import { type Coupon, earnCoupons, issueCoupons, noteDeposit, ownWinsOf, useEntries, type Win, winsOf } from './entries'
import { videoRoutes } from './videoPage'

/**
 * Takes an id from the queries or an action URL from the controls. The match is strict, so an id
 * sent as a string of digits finds nothing. An unknown key throws, which spares callers a check
 * for a missing campaign.
 */
function requireDraw(key: number | string): DrawCampaign {
  const campaign = ALL_DRAWS.find(({ id, actionUrl }) => key === id || key === actionUrl)
  if (!campaign) throw new OperationError('CAMPAIGN_NOT_FOUND', 'There is no such campaign.')
  return campaign
}

/** Stands for the customer in a link that is sent by e-mail. */
const linkIdOf = ({ login }: Customer) => createHash('sha256').update(`coupons/${login}`).digest('hex').slice(0, 32)

const countIn = (list: readonly { stageNumber: number }[], { stageNumber }: Stage) =>
  list.filter((item) => item.stageNumber === stageNumber).length

/**
 * The checks run from the latest moment back to the earliest. The end of the translation is
 * inclusive, the end of coupon generation exclusive. With a start at 10, generation until 20 and a
 * translation from 25 to 30, the result is COUPON_GENERATION at 19, TRANSLATION_NEXT at 20,
 * TRANSLATION at 25 and still at 30, and TRANSLATION_FINISHED at 31. TRANSLATION_NEXT also covers
 * the time before the stage starts.
 */
function statusOf(
  world: World,
  { stageStart, couponGenerationEnd, translationStart, translationEnd }: Stage,
): CouponStageStatus {
  const now = world.now()
  if (now > translationEnd) return CouponStageStatus.TRANSLATION_FINISHED
  if (now >= translationStart) return CouponStageStatus.TRANSLATION
  return now >= stageStart && now < couponGenerationEnd
    ? CouponStageStatus.COUPON_GENERATION
    : CouponStageStatus.TRANSLATION_NEXT
}

/**
 * The full list includes the super coupons, so they are subtracted to get the ordinary ones: five
 * coupons with two supers give a couponCount of 3 and a superCouponCount of 2. A prize has no id
 * of its own here and takes that of the winning coupon.
 */
function describeStages(world: World, campaign: DrawCampaign, customer: Customer) {
  const { all, supers } = couponsOf(world, campaign, customer)
  const wins = ownWinsOf(world, campaign, customer)
  return scheduleOf(world, campaign).stages.map((stage) => ({
    ...stage,
    status: statusOf(world, stage),
    currentStage: statusOf(world, stage) === CouponStageStatus.COUPON_GENERATION,
    couponCount: countIn(all, stage) - countIn(supers, stage),
    superCouponCount: countIn(supers, stage),
    winningCouponCount: countIn(wins, stage),
    prizes: wins
      .filter(({ stageNumber }) => stageNumber === stage.stageNumber)
      .map(({ prize, couponId }) => ({ id: couponId, name: prize.name, superPrize: !!prize.isSuper })),
  }))
}

function toCustomerCampaign(world: World, campaign: DrawCampaign, customer: Customer): CustomerCouponPromo {
  // A campaign without a catalogue entry still gets its record, with promotion left undefined.
  const promo = CATALOGUE.find(({ id }) => id === campaign.id)
  const { regular, supers } = couponsOf(world, campaign, customer)
  return {
    ...switchesOf(campaign),
    campaignId: campaign.id,
    state: phaseOf(world, campaign) === 'finished' ? CouponCampaignState.CLOSED : CouponCampaignState.ACTIVE,
    couponCount: regular.length,
    superCouponCount: supers.length,
    hasPrizes: ownWinsOf(world, campaign, customer).length > 0,
    promotion: promo && toPromotion(world, promo, customer),
    stages: describeStages(world, campaign, customer),
  }
}

function toPrizeLine(
  call: Call,
  campaign: DrawCampaign,
  { prize, couponId, stageNumber, customer, rival }: Win,
): CouponCampaignPrize {
  // A win without a customer belongs to a rival, whose number leads to the same invented name and
  // avatar on each call.
  const { name, avatar } = customer
    ? { name: customer.data.nickname, avatar: customer.data.avatar }
    : rivalOf(call, rival)
  // The last stage is recognised by its number: with three stages the names are Draw 1, Draw 2 and
  // Final. A win is marked as the current customer's only when both are the same object, so a
  // visitor without a login gets false.
  return {
    prizeName: prize.name,
    couponId,
    stageNumber,
    nickname: name,
    avatar,
    superCoupon: !!prize.isSuper,
    isCurrentCustomerPrize: !!customer && customer === currentCustomer(call),
    tournamentStageName: stageNumber === campaign.stages.length ? 'Final' : `Draw ${stageNumber}`,
  }
}

/** Also joins the campaign, and counts its deposit as made. */
function grantCoupons(world: World, actionUrl: string, count: number, username?: string): void {
  const campaign = requireDraw(actionUrl)
  const entries = useEntries(customerNamed(world, username))
  // Later parts win: the empty list serves a customer without an entry, an existing entry keeps
  // its coupons, and hasDeposited ends up true either way. This copy replaces the old entry in the
  // map, and issueCoupons must receive the same object that was stored.
  const entry = { coupons: [], ...entries.get(campaign.id), hasDeposited: true }
  entries.set(campaign.id, entry)
  // When no stage is collecting, the coupons go to stage 1.
  issueCoupons(world, campaign, entry, collectingStageOf(world, campaign)?.stageNumber ?? 1, count)
}

/** Coupon campaigns: the coupons that stakes earn, and the draws. The promotions themselves are in the catalogue. */
export const draws = defineSubject({
  name: 'draws',

  operations: {
    getCustomerCouponPromos(_, call) {
      const customer = requireCustomer(call)
      const joined = ALL_DRAWS.filter(({ id }) => useEntries(customer).has(id))
      return { coupons: joined.map((campaign) => toCustomerCampaign(call, campaign, customer)) }
    },

    getCampaignCouponsV2({ campaignId }, call) {
      const customer = requireCustomer(call)
      const campaign = requireDraw(campaignId)
      const { regular, supers } = couponsOf(call, campaign, customer)
      const won = new Set(ownWinsOf(call, campaign, customer).map(({ couponId }) => couponId))
      const describe = (coupon: Coupon) => ({ ...coupon, winning: won.has(coupon.id) })
      return {
        ...switchesOf(campaign),
        total: regular.length,
        coupons: regular.map(describe),
        superCouponsTotal: supers.length,
        superCoupons: supers.map(describe),
        stages: describeStages(call, campaign, customer),
      }
    },

    // MINE needs a login and returns the customer's wins of the whole campaign, ignoring
    // stageNumber. Any other filter also works for a visitor and returns the wins of one stage.
    // The list is sent in one piece, so hasMorePrizes is false.
    getCouponCampaignPrizes({ campaignId, stageNumber, filter }, call) {
      const campaign = requireDraw(campaignId)
      const wins =
        filter === CampaignPrizesFilter.MINE
          ? ownWinsOf(call, campaign, requireCustomer(call))
          : winsOf(call, campaign).filter((win) => win.stageNumber === stageNumber)
      return { prizes: wins.map((win) => toPrizeLine(call, campaign, win)), hasMorePrizes: false }
    },

    getTempCoupons({ encryptedCustomerId }, call) {
      // A digest cannot be turned back into a login, so the link id of one customer after another
      // is computed until one matches.
      const customer = useCustomers(call).find((candidate) => linkIdOf(candidate) === encryptedCustomerId)
      if (!customer) throw new OperationError('CUSTOMER_NOT_FOUND', 'This link is not valid.')
      return { coupons: couponsOf(call, DRAWS.running, customer).all.map(({ id }) => id) }
    },
  },

  on: { depositPaid: noteDeposit, stakeTaken: earnCoupons },
  routes: videoRoutes,
  // Gives three coupons of the closed draw at start-up, to the customer that customerNamed returns
  // when it gets no name.
  start: (world) => grantCoupons(world, DRAWS.closed.actionUrl, 3),

  navigation: {
    PROFILE_NAVIGATION: [
      {
        ...link('profile-coupons', 'My coupons', RouteName.COUPONS_STORAGE, CommonIconName.TICKET_CONFIRMATION),
        after: 'profile-promotions',
      },
    ],
  },

  controls: {
    grantCoupons,
    /** A deposit without the cashier's forms, for the step that asks for one. */
    payDrawDeposit: (world, amount: number, username?: string) =>
      creditDeposit(world, {
        customer: customerNamed(world, username),
        amount,
        paymentSystemId: 'depcard',
        systemName: 'Bank card',
      }),
    setCampaignPhase: (world, actionUrl: string, phase: Phase) => setPhase(world, requireDraw(actionUrl), phase),
    /** The address that shows the customer's coupons of the running draw without a login. */
    couponLinkOf: (world, username?: string) => `/my-coupons/${linkIdOf(customerNamed(world, username))}`,
  },

  // This is a function because the picture addresses are built from the origins of the call.
  siteConfig: (call) => ({
    promotions: {
      isPromotionsCouponStorageEnabled: true,
      isTempCouponFeatureEnabled: true,
      couponCampaignPrizesPreviewLimit: 6,
    },
    landing: {
      landingCouponsBackground: bannerOf(call, ['star', 'star', 0]),
      landingCouponsMainImage: cutOutOf(call, 'chest', 3),
      landingCouponsSecondaryImage: cutOutOf(call, 'ticket', 3),
    },
  }),
})

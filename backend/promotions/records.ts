/*
 * Turns a catalogue entry into the record that the site shows, for one customer or for a visitor.
 * The dates are settled first by periodOf, and whether the promotion is coming, running or
 * archived follows from them. That in turn decides the standing, the button and the availability.
 * Values come in layers, from the entry through its rules to the patches of a test, and the later
 * layer wins.
 */
import { PromotionActionButtonType, PromoUnavailabilityReason, Rating } from '@/api/enums/promotions'
import type { Promotion, PromotionActionButton } from '@/api/types/promotions/promotions'
import { SECOND_MS } from '@/kernel/time/durations'
import { type Customer, defineCustomerState, useCustomers } from '@backend/accounts/customers'
import { inMoneyOf } from '@backend/accounts/writeMoney'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { defineState, type World } from '@backend/core/world'
import { dayAt } from './calendar'
import { CATALOGUE } from './catalogue'
import { bannerOf } from './pictures'
import { hintOnly, type Promo, type Standing } from './promo'

const { IDENTIFICATION_NEEDED, LOGIN, NONE, PARTICIPATION_PROCESSING } = PromotionActionButtonType

export const usePromotions = defineState(() => ({
  /** How long a participation is processed. */
  settlingTime: 2 * SECOND_MS,
  areRatingsClosed: false,
  /** Fields that a test has laid over a record, by action URL. */
  patches: new Map<string, Promotion>(),
}))

/**
 * Kept per customer. An id stays in processing from the press of the button until the
 * participation is settled, and meanwhile buttonOf shows the processing button.
 */
export const useVisits = defineCustomerState(() => ({
  /** The ids of the promotions whose participation is being processed. */
  processing: new Set<number>(),
  ratings: new Map<number, Rating>(),
}))

/** The dates, after what the rules and a test have made of them. */
function periodOf(world: World, promo: Promo) {
  // A patch wins over the rules. The rules are asked without a customer, so the dates are the same
  // for everyone. A describe that calls isArchived or isRunning for its own promotion would come
  // back here and recurse without end.
  const { startDateNumber, endDateNumber, isArchived } = {
    ...promo.rules?.describe?.(world, undefined),
    ...usePromotions(world).patches.get(promo.actionUrl),
  }
  const start = startDateNumber ?? dayAt(world, promo.days[0])
  const end = endDateNumber ?? dayAt(world, promo.days[1])
  // The start is inclusive and the end exclusive: at the exact end the promotion is already
  // archived. An explicit isArchived, even false, overrides the comparison with the clock.
  return { start, end, isComing: world.now() < start, isArchived: isArchived ?? world.now() >= end }
}

export const isArchived = (world: World, promo: Promo) => periodOf(world, promo).isArchived

export function isRunning(world: World, promo: Promo): boolean {
  const period = periodOf(world, promo)
  return !period.isComing && !period.isArchived
}

export const listedPromos = (world: World, archived = false) =>
  CATALOGUE.filter((promo) => !promo.isUnavailable && isArchived(world, promo) === archived)

/**
 * Only a customer who is in becomes finished when the promotion is archived; one who never joined
 * stays out. Visitors and promotions without rules count as out.
 */
export function standingOf(world: World, promo: Promo, customer: Customer | undefined): Standing {
  const standing = (customer && promo.rules?.standingOf(world, customer)) ?? 'out'
  return standing === 'in' && isArchived(world, promo) ? 'finished' : standing
}

/**
 * Only an explicit false blocks; a customer without ident data is let through.
 */
export const needsIdentification = (customer: Customer) => customer.data.ident?.canGamble === false

/**
 * The order matters: an ended promotion shows its hint to everybody, and the rules' own button is
 * reached only by a customer with no participation in processing.
 */
function buttonOf(world: World, promo: Promo, customer: Customer | undefined): PromotionActionButton {
  if (isArchived(world, promo)) return hintOnly('This promotion has ended.')
  if (!promo.rules) return { buttonType: NONE }
  if (!customer) return { buttonType: LOGIN, title: 'Log in to take part' }
  if (useVisits(customer).processing.has(promo.id))
    return { buttonType: PARTICIPATION_PROCESSING, title: 'Signing you up…' }
  // Identification is asked for only before joining, so a customer who is already in keeps the
  // usual button.
  const isBlocked = needsIdentification(customer) && standingOf(world, promo, customer) === 'out'
  return isBlocked
    ? { buttonType: IDENTIFICATION_NEEDED, title: 'Verify your identity' }
    : promo.rules.buttonOf(world, customer)
}

function countRatings(world: World, { id }: Promo, rating: Rating): number {
  return useCustomers(world).filter((customer) => useVisits(customer).ratings.get(id) === rating).length
}

function termsLinkOf({ fields }: Promo): string {
  // Without a key the result is an empty string, since it is appended directly to the description.
  const key = fields?.termsOfActions
  if (!key) return ''
  return `<p><a href="#/promoterms/${key}" data-action="promo-details-click" data-action-attr-key="${key}">Full terms</a></p>`
}

/** With the fields of both the lists and the details; each query selects its own. */
export function toPromotion(world: World, promo: Promo, customer: Customer | undefined): Promotion {
  // The spreads at the end of the record must stay last and in this order, so that the entry's
  // fields, then the rules, then a patch can replace any computed value. The likes start from a
  // fixed number per id, to which real ratings are added: id 10 gives 20 + (370 % 180) = 30.
  const { id, actionUrl, categoryId, name, summary, description, steps, art } = promo
  const { start, end, isComing, isArchived: hasEnded } = periodOf(world, promo)
  const banner = bannerOf(world, art)
  return {
    id: String(id),
    actionId: id,
    actionUrl,
    categoryId,
    promotionType: promo.type,
    name,
    shortDescription: inMoneyOf(customer, summary),
    metaDescription: inMoneyOf(customer, summary),
    description: inMoneyOf(customer, description) + termsLinkOf(promo),
    ...(steps && {
      howWorksTitle: 'How it works',
      howWorksItems: steps.map((step) => ({ howWorksItemDescription: inMoneyOf(customer, step) })),
    }),
    bannerUrl: banner.src,
    shortBannerUrl: banner.src,
    bannerImage: banner,
    shortBannerImage: banner,
    bgColor: paletteOf(art[2]).deep,
    startDateNumber: start,
    endDateNumber: end,
    startDateCountdown: start,
    isShowStartDateCountdown: isComing,
    isBlockParticipationButton: isComing,
    isArchived: hasEnded,
    isNew: false,
    isNT: false,
    isPromoAvailable: !hasEnded,
    unavailabilityReason: hasEnded ? PromoUnavailabilityReason.CAMPAIGN_FINISHED : null,
    likes: 20 + ((id * 37) % 180) + countRatings(world, promo, Rating.POSITIVE),
    dislikes: countRatings(world, promo, Rating.NEGATIVE),
    customerRating: customer && useVisits(customer).ratings.get(id),
    isCustomerParticipating: standingOf(world, promo, customer) === 'in',
    actionButton: buttonOf(world, promo, customer),
    ...promo.fields,
    ...promo.rules?.describe?.(world, customer),
    ...usePromotions(world).patches.get(actionUrl),
  }
}

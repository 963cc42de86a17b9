/*
 * Checks promotion records at run time before screens and calculations use them. There are two
 * levels: a guard that accepts or rejects a whole record by its basic fields, and a reader that
 * keeps the record and sets single unreadable fields to null. Another function makes a copy of a
 * record without the customer's own data.
 */
import type { ListedPromotion, Promotion, PromotionsResult } from '@/api/types/promotions/promotions'
import { isArray, isBoolean, isNumber, isRecord, isString } from '@/kernel/guards/guards'
import { listOf, optional, readNullableList, recordOf, type Shape } from '@/kernel/guards/readAnswer'

const text = optional(isString)
const number = optional(isNumber)
const flag = optional(isBoolean)
const list = optional(isArray)

/**
 * The arrow puts off reading the shape, which is declared further down, until the first call.
 */
export const isPromotion = (value: unknown): value is Promotion => hasPromotionShape(value)

const hasPromotionShape = recordOf({
  code: text,
  actionUrl: text,
  name: text,
  description: text,
  shortDescription: text,
  bannerUrl: text,
  startDate: text,
  endDate: text,
  nativeScriptDescriptionKey: text,
  isWide: flag,
  isArchived: flag,
  isNew: flag,
  actionId: number,
  leaderBoardSize: number,
  startDateNumber: number,
  endDateNumber: number,
  winnersList: list,
  socialLinks: list,
  // Unlike the other flags, this one is checked by hand, and null is refused.
  isNT: (value) => value === undefined || isBoolean(value),
})

const image = recordOf({ src: isString })
/**
 * Shared by the bonus itself and by its wager, which list their requirements in the same form.
 */
const requirements = optional(listOf({ name: text, currentValue: text, requiredValue: text, progressBarValue: number }))

/**
 * The date checks can be used up here because function declarations are hoisted.
 */
const STAGE = {
  stageNumber: number,
  couponGenerationEnd: optional(isDate),
  translationStart: optional(isDate),
  translationEnd: optional(isDate),
  translationUrl: text,
  prizes: optional(listOf(optional({ name: text, prizeCount: number }))),
}

/** The fields that reach the screen or a calculation. */
const FIELDS: Shape<Promotion> = {
  actionUrl: isString,
  actionId: isNumber,
  categoryId: isString,
  name: isString,
  shortDescription: isString,
  description: isString,
  metaDescription: isString,
  bannerUrl: isString,
  shortBannerUrl: isString,
  bannerImage: image,
  shortBannerImage: image,
  landingPageImage: image,
  startDateNumber: isDate,
  endDateNumber: isDate,
  startDateCountdown: isDate,
  activeTournamentStartDate: isDateText,
  activeTournamentEndDate: isDateText,
  position: isNumber,
  likes: isNumber,
  couponCount: isNumber,
  superCouponCount: isNumber,
  termsOfActions: isString,
  bonusTitle: isString,
  bonusItems: listOf({ bonusItemTitle: text, bonusItemImage: text, bonusItemDescription: text }),
  howWorksTitle: isString,
  howWorksItems: listOf({ howWorksItemTitle: text, howWorksItemDescription: text }),
  socialLinks: listOf({ name: text, url: text }),
  tournaments: listOf({ name: text }),
  actionButton: recordOf({ buttonType: isString, title: text, hintMessage: text, settings: optional(listOf()) }),
  sportBonus: recordOf({ bonusRequirements: requirements, wager: optional({ requirements }) }),
  couponDetails: recordOf({
    stages: optional(listOf(optional(STAGE))),
    participationInfo: optional({ stepsToParticipate: list }),
    mainPrize: optional({ name: text, description: text }),
    translationStart: optional(isDate),
    couponNumberPerSuperCoupon: number,
  }),
}

/**
 * A number alone is not enough: a Date reaches only 8.64e15 milliseconds either side of 1970. The
 * number 1e30 gives an invalid date, whose time is NaN, and is refused.
 */
function isDate(value: unknown): boolean {
  return isNumber(value) && !Number.isNaN(new Date(value).getTime())
}

function isDateText(value: unknown): boolean {
  // Text that does not parse gives NaN and fails the same check.
  return isString(value) && isDate(Date.parse(value))
}

/** A field that cannot be read counts as unset, so that the rest of the promotion still shows. */
export function readPromotion<Fields extends Promotion>(promotion: Fields): Fields {
  const fields: Record<string, unknown> = promotion
  // Absent and null fields are skipped, so nothing is added to a record that lacks them. A bad
  // value deep inside unsets the whole top-level field: one null among the tournaments clears the
  // entire list.
  const broken = Object.entries(FIELDS).filter(([name, isGood]) => fields[name] != null && !isGood(fields[name]))
  // The result is a shallow copy and the argument stays unchanged. Fields without an entry in the
  // table pass through unchecked.
  return { ...promotion, ...Object.fromEntries(broken.map(([name]) => [name, null])) }
}

export function readPromotions(answer: PromotionsResult | null): ListedPromotion[] {
  // A null answer is read like one without promotions. Records are repaired one by one, so a
  // damaged field does not cost the promotion its place.
  return readNullableList(answer?.promotions, isRecord).map(readPromotion)
}

/** What any visitor may see of a record that was loaded for a customer. */
export function withoutCustomer(promotion: Promotion): Promotion {
  // Coupon details mix campaign data with the customer's, so they are copied with only the
  // customer's part cleared; where there are none, the missing value is kept. The record passed in
  // is not changed.
  const { couponDetails } = promotion
  return {
    ...promotion,
    isCustomerParticipating: null,
    customerRating: null,
    position: null,
    couponCount: null,
    superCouponCount: null,
    sportBonus: null,
    actionButton: null,
    isPromoAvailable: null,
    unavailabilityReason: null,
    couponDetails: couponDetails && { ...couponDetails, participationInfo: null, hasPrizes: null },
  }
}

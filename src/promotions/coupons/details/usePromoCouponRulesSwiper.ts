/*
 * Builds the list of rule cards that explain a coupon promotion. Four cards are fixed, and those
 * for super coupons, stages and the draw date join them when the props call for it. The whole list
 * is one computed value, so a change of props rebuilds it, with plural forms chosen for the
 * current locale.
 */
import { computed } from 'vue'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import broadcastPicture from '@/promotions/coupons/pictures/rule-broadcast.svg'
import collectPicture from '@/promotions/coupons/pictures/rule-collect.svg'
import datePicture from '@/promotions/coupons/pictures/rule-date.svg'
import fairPicture from '@/promotions/coupons/pictures/rule-fair.svg'
import prizesPicture from '@/promotions/coupons/pictures/rule-prizes.svg'
import stagesPicture from '@/promotions/coupons/pictures/rule-stages.svg'
import superPicture from '@/promotions/coupons/pictures/super-coupon.svg'
import { usePromotionDates } from '@/promotions/shared/usePromotionDates'
import { LanguageMicroSettings, type PluralForms } from '@/stores/i18n/plurals'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'

export interface CouponRulesProps {
  /** How many stages come before the final. */
  stagesNumber: number
  /** When the draws begin. */
  translationStart?: number | null
  /** The campaign hands out super coupons. */
  hasSuperCoupons: boolean
  /** How many coupons make one of them. */
  couponNumberPerSuperCoupon: number
}

/**
 * The order matters, as the plural helper picks a form by its place here: for one, for a few and
 * for many.
 */
const STAGE_WORDS = [
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_2_ONE',
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_2_TWO',
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_2_MANY',
] as const
const SUPER_TEXTS = [
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_7',
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_7_TWO',
  'TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_7_MANY',
] as const

export function usePromoCouponRulesSwiper(props: CouponRulesProps) {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  const { toMediumLocaleDate } = useDateLocalizers()
  const { formatTime } = usePromotionDates()

  // The locale is read at the time of the call and not when the composable is set up, so a
  // computed that uses this helper follows a change of language.
  const plural = (keys: PluralForms<string>, count: number) => LanguageMicroSettings.plural(keys, count, locale.value)
  // The title and the description share one number, which must exist under both translation keys.
  const rule = (picture: string, number: number) => ({
    picture,
    title: $t(`TOVU_COUPON_PROMOTIONS_RULES_TITLE_${number}`),
    label: $t(`TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_${number}`),
  })

  // The order here is the order on screen. The filter drops nothing but false, so each condition
  // has to yield a real boolean: without the double negation a start of null or 0 would stay in
  // the list as a card. With no super coupons, stagesNumber 0 and no start, cards 1, 4, 5 and 6
  // remain.
  const ruleList = computed(() => {
    // Destructuring inside the computed keeps the props tracked; done outside, it would freeze
    // their first values.
    const { stagesNumber, translationStart: start, hasSuperCoupons, couponNumberPerSuperCoupon: perSuper } = props
    return [
      rule(collectPicture, 1),
      hasSuperCoupons && {
        picture: superPicture,
        title: $t('TOVU_COUPON_PROMOTIONS_RULES_TITLE_7'),
        label: $t(plural(SUPER_TEXTS, perSuper), { couponNumberPerSuperCoupon: String(perSuper) }),
      },
      stagesNumber > 0 && {
        picture: stagesPicture,
        title: $t('TOVU_COUPON_PROMOTIONS_RULES_TITLE_2'),
        label: `${$t('TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_2', { stagesNumber: String(stagesNumber) })} ${$t(plural(STAGE_WORDS, stagesNumber))}`,
      },
      !!start && {
        picture: datePicture,
        title: `${DateTime.formatTimeStamp(start, TimeFormats.day)} ${toMediumLocaleDate(start, 'MMMM')} ${formatTime(start)}`,
        label: $t('TOVU_COUPON_PROMOTIONS_RULES_DESCRIPTION_3'),
      },
      rule(broadcastPicture, 4),
      rule(prizesPicture, 5),
      rule(fairPicture, 6),
    ].filter((item) => item !== false)
  })

  return { ruleList }
}

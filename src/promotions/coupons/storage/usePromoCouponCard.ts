/*
 * Prepares the card of one campaign on the customer's storage page: its summary rows, a table of
 * stages that can be unfolded, and its buttons. Everything is computed from the coupon prop, and
 * the main divide is whether the campaign is closed, as a closed one shows results and an open one
 * shows counts and the current stage. Buttons carry their own action, which the click handler runs
 * after reporting it. The same stage and prize data also yield the status sent to analytics.
 */
import { computed, type EmitFn, ref } from 'vue'
import { CouponCampaignState, CouponStageStatus } from '@/api/enums/promotions'
import type { CustomerCouponPromo, CustomerCouponStage } from '@/api/types/promotions/coupons'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import { getCouponCardAnalyticsStatus, reportCouponClick } from '@/promotions/coupons/couponAnalytics'
import { calculateActiveStage, withoutHoles } from '@/promotions/coupons/couponStages'
import { openCouponPromotion } from '@/promotions/coupons/openCouponPromotion'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { useAppRouter } from '@/routing/useAppRouter'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface PromoCouponCardProps {
  /** The campaign, with the customer's part in it. */
  coupon: CustomerCouponPromo
}

export type PromoCouponCardEvents = { 'show-coupon-modal': [] }

/**
 * The label is both shown and reported, and the action runs when the button is passed back to
 * onButtonClick.
 */
interface CardButton {
  label: string
  act: () => unknown
}

const PRIZE_WORDS = [
  'TOVU_COUPON_PROMOTIONS_PRIZE_ONE',
  'TOVU_COUPON_PROMOTIONS_PRIZE_TWO',
  'TOVU_COUPON_PROMOTIONS_PRIZE_MANY',
] as const
/**
 * The number shown stops here: 5 prizes read as "5" and 6 as "5+", while the plural form still
 * follows the real count.
 */
const MOST_PRIZES_COUNTED = 5

export function usePromoCouponCard(props: PromoCouponCardProps, emit: EmitFn<PromoCouponCardEvents>) {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  const router = useAppRouter()

  const isTableOpen = ref(false)
  const isClosed = computed(() => props.coupon.state === CouponCampaignState.CLOSED)
  const stages = computed(() => props.coupon.stages ?? [])
  const prizes = computed(() => stages.value.flatMap((stage) => stage.prizes ?? []))
  const hasSuperWin = computed(() => prizes.value.some(({ superPrize }) => superPrize))
  // Counted from 1, so the current stage is found at this number minus one.
  const currentStageNumber = computed(() => calculateActiveStage(stages.value, 'translationEnd'))
  const holdsCoupons = computed(() => !!(props.coupon.couponCount || props.coupon.superCouponCount))
  // Wider than holdsCoupons, as it also looks at the stages. With both totals at 0 but 4 coupons
  // in the first stage, holdsCoupons is false and this is true, so an open campaign still offers
  // to show them.
  const hasAnyCoupons = computed(() => holdsCoupons.value || stages.value.some(({ couponCount }) => couponCount))
  const detailsLocation = computed(() => getPromotionDetailsLocation(props.coupon.promotion))
  const toggleLabel = computed(() =>
    $t(isTableOpen.value ? 'TOVU_COUPON_PROMOTIONS_ARCHIVE_HIDE_STATUS' : 'TOVU_COUPON_PROMOTIONS_ARCHIVE_SHOW_STATUS'),
  )

  const getResultText = (hasPrize: unknown) =>
    $t(hasPrize ? 'TOVU_COUPON_PROMOTIONS_STAGE_HAS_PRIZE' : 'TOVU_COUPON_PROMOTIONS_STAGE_NO_PRIZE')

  // A missing stage or an unlisted status gives an empty text, so callers may pass the result of a
  // lookup that found nothing. The upcoming draw is shown as a date, and it too is empty until
  // that date is known.
  function getStageStatus(stage?: CustomerCouponStage): string {
    switch (stage?.status) {
      case CouponStageStatus.TRANSLATION_NEXT:
        return stage.translationStart ? DateTime.formatTimeStamp(stage.translationStart, TimeFormats.dayMonthYear) : ''
      case CouponStageStatus.COUPON_GENERATION:
        return $t('TOVU_COUPON_PROMOTIONS_STAGE_COUPON_GENERATION')
      case CouponStageStatus.TRANSLATION:
        return $t('TOVU_COUPON_PROMOTIONS_STAGE_TRANSLATION')
      case CouponStageStatus.TRANSLATION_FINISHED:
        return getResultText(stage.prizes?.length)
      default:
        return ''
    }
  }

  function getPrizeCountText(): string {
    const count = prizes.value.length
    // A single prize is shown by its name, and without prizes the text is empty; counting starts
    // at two.
    if (count < 2) return prizes.value[0]?.name ?? ''
    const word = $t(LanguageMicroSettings.plural<string>(PRIZE_WORDS, count, locale.value))
    return `${count > MOST_PRIZES_COUNTED ? `${MOST_PRIZES_COUNTED}+` : count} ${word}`
  }

  const rows = computed(() => {
    const { couponCount, superCouponCount, superCouponsEnabled, expirationEnabled, hasPrizes } = props.coupon
    // The win flag is off unless asked for; the result of a closed campaign is the one row that
    // sets it.
    const row = (id: string, key: string, value: string | number, isWin = false) => ({
      id,
      label: $t(key),
      value,
      isWin,
    })
    const countKey = expirationEnabled
      ? 'TOVU_COUPON_PROMOTIONS_ARCHIVE_COUNT_EXPIRATION_LABEL'
      : 'TOVU_COUPON_PROMOTIONS_ARCHIVE_COUNT_LABEL'
    // Rows that do not apply are written as null and dropped here, which keeps the order readable
    // in one place. The status row exists in both branches, but one branch is used at a time, so
    // the ids stay unique.
    return withoutHoles(
      isClosed.value
        ? [
            hasPrizes ? row('state-closed', 'TOVU_COUPON_PROMOTIONS_ARCHIVE_PRIZE_LABEL', getPrizeCountText()) : null,
            row('status', 'TOVU_COUPON_PROMOTIONS_ARCHIVE_STATUS_LABEL', getResultText(hasPrizes), !!hasPrizes),
          ]
        : [
            row('state-active', countKey, couponCount ?? 0),
            superCouponsEnabled
              ? row('super', 'TOVU_COUPON_PROMOTIONS_ARCHIVE_COUNT_SUPER_LABEL', superCouponCount ?? 0)
              : null,
            hasAnyCoupons.value
              ? row(
                  'status',
                  'TOVU_COUPON_PROMOTIONS_ARCHIVE_CURRENT_LABEL',
                  getStageStatus(stages.value[currentStageNumber.value - 1]),
                )
              : null,
          ],
    )
  })

  const stageRows = computed(() =>
    stages.value.map((stage) => {
      const { superCouponsEnabled } = props.coupon
      // This relies on stages being numbered from 1 without gaps: of three stages, number 3 is the
      // final.
      const isFinal = stage.stageNumber === stages.value.length
      const isSuper = isFinal && hasSuperWin.value
      const finalKey = superCouponsEnabled
        ? 'TOVU_COUPON_PROMOTIONS_ARCHIVE_STAGE_FINAL_SUPER_LABEL'
        : 'TOVU_COUPON_PROMOTIONS_ARCHIVE_STAGE_FINAL_LABEL'
      // The special text replaces the result just when the final's draw is over; until then the
      // row shows the stage's usual status. With three stages and a super prize won, stage 3 gets
      // this text once finished, while stages 1 and 2 keep their own.
      const isWonBySuper = isSuper && superCouponsEnabled && stage.status === CouponStageStatus.TRANSLATION_FINISHED
      return {
        label: isFinal ? $t(finalKey) : `${stage.stageNumber} ${$t('TOVU_COUPON_PROMOTIONS_ARCHIVE_STAGE_LABEL')}`,
        value: isWonBySuper ? $t('TOVU_COUPON_PROMOTIONS_STAGE_WIN_BY_SUPER_COUPON') : getStageStatus(stage),
        isCurrent: stage.stageNumber === currentStageNumber.value && !isClosed.value,
        isWin: !!stage.prizes?.length,
        isSuper,
      }
    }),
  )

  /** The first is the primary one. */
  const buttons = computed((): CardButton[] => {
    const { promotion, hasPrizes } = props.coupon
    const showCoupons = {
      label: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_SHOW_COUPON'),
      act: () => emit('show-coupon-modal'),
    }
    // An open campaign has a single button: the coupons if there are some in the totals or the
    // stages, otherwise the way to take part.
    if (!isClosed.value) {
      return [
        hasAnyCoupons.value
          ? showCoupons
          : { label: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TO_PARTICIPATE'), act: () => openCouponPromotion(promotion) },
      ]
    }
    // The label speaks of a prize when the campaign has one and the customer still holds coupons;
    // in other cases it speaks of the results. The action is the same for both.
    const showResults = {
      label: $t(
        hasPrizes && holdsCoupons.value
          ? 'TOVU_COUPON_PROMOTIONS_CARD_SHOW_PRIZE'
          : 'TOVU_COUPON_PROMOTIONS_ARCHIVE_SHOW_RESULT',
      ),
      act: () => openCouponPromotion(promotion, 'scrollToWinners'),
    }
    // The results stay first, as the order decides which button is primary; the coupons follow
    // when there are some to show.
    return holdsCoupons.value ? [showResults, showCoupons] : [showResults]
  })

  // The status is worked out at the time of the click from the statuses of the stages, not from
  // the clock. The extra fields are spread last, so they would win over a common one of the same
  // name.
  function report(event: CommonEvent, text: string, label: string, fields?: object) {
    const hasStage = (wanted: CouponStageStatus) => stages.value.some(({ status }) => status === wanted)
    const status = getCouponCardAnalyticsStatus({
      isParticipating: holdsCoupons.value,
      isCouponCollection: hasStage(CouponStageStatus.COUPON_GENERATION),
      isDrawing: hasStage(CouponStageStatus.TRANSLATION),
      hasPrizes: !!props.coupon.hasPrizes,
      hasSuperPrize: hasSuperWin.value,
    })
    reportCouponClick(event, props.coupon, {
      click_text: text,
      event_label: `Rewards centre promo ${label}`,
      status,
      ...fields,
    })
  }

  return {
    isClosed,
    isWon: computed(() => isClosed.value && !!props.coupon.hasPrizes),
    hasTable: computed(() => stages.value.length > 1 && hasAnyCoupons.value),
    isTableOpen,
    toggleLabel,
    detailsLocation,
    rows,
    stageRows,
    buttons,
    // The report goes first, as the action may lead to another page. Its result is returned, so a
    // caller can wait for the navigation.
    onButtonClick({ label, act }: CardButton) {
      report(CommonEvent.CTA_BUTTON, label, 'interaction modal')
      return act()
    },
    // This reports the click without navigating. The address is resolved into a full href, and
    // without a location the field is left undefined.
    onMoreClick() {
      report(CommonEvent.ACTION_BUTTON, 'More', 'link modal', {
        click_url: detailsLocation.value && router.resolve(detailsLocation.value).href,
      })
    },
    // The report must come before the switch: while the table is open, the label and the word
    // "Hide" describe what the customer has just clicked.
    toggleTable() {
      report(CommonEvent.ACTION_BUTTON, toggleLabel.value, `status modal | ${isTableOpen.value ? 'Hide' : 'Show'}`)
      isTableOpen.value = !isTableOpen.value
    },
  }
}

/*
 * Turns the button that the server offers for a promotion into what a component can render: a
 * button, a status or nothing, with its label and look. A tap is reported to analytics and then
 * translated into an event through a table. The action itself is left to the owner that listens
 * for the event.
 */
import { computed, type EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PromotionActionButtonState, PromotionActionButtonType } from '@/api/enums/promotions'
import type { PromotionActionButton } from '@/api/types/promotions/promotions'
import { type PromotionAnalyticsData, usePromotionDetailsCore } from '@/promotions/details/usePromotionDetailsCore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CommonEvent, TournamentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'

export interface PromotionButtonProps {
  /** What the server offers this visitor. */
  buttonItem: PromotionActionButton
  /** Acts on the button only: a status and a hint ignore it. */
  isDisabled?: boolean
  /** The owner's mutation is under way. */
  buttonIsLoading?: boolean
  /** What the owner's countdown counts to. */
  timestamp?: number
  /** Of the promotion. */
  name?: string | null
  /** Goes with the report of each tap. */
  analyticsData?: PromotionAnalyticsData
}

export type PromotionButtonEvents = {
  participate: []
  leaderboard: []
  exchange: []
  login: []
  'on-bonus-wallet': []
  custom: []
  play: []
  'play-complex': []
  'identification-needed': []
  deposit: []
  bet: []
  'go-to-broadcast': []
  'go-to-results': []
}

type ButtonEvent = keyof PromotionButtonEvents
/**
 * The enum's values as plain strings, which lets the tables and comparisons below use literals.
 */
type ButtonType = `${PromotionActionButtonType}`

/**
 * A type that is missing here, such as PARTICIPATING or EXCHANGED, emits nothing on a tap, and its
 * status is not clickable. MAKE_BET and GET_COUPON share one event, so the owner cannot tell them
 * apart by its name.
 */
const EVENTS: Partial<Record<ButtonType, ButtonEvent>> = {
  PARTICIPATE: 'participate',
  LEADERBOARD: 'leaderboard',
  EXCHANGE: 'exchange',
  LOGIN: 'login',
  ON_BONUS_WALLET: 'on-bonus-wallet',
  CUSTOM: 'custom',
  PLAY: 'play',
  PLAY_COMPLEX: 'play-complex',
  IDENTIFICATION_NEEDED: 'identification-needed',
  DEPOSIT: 'deposit',
  MAKE_BET: 'bet',
  GET_COUPON: 'bet',
  GO_TO_BROADCAST: 'go-to-broadcast',
  WATCH_RESULTS: 'go-to-results',
}

/**
 * The types whose `isStatusIcon` is true. LEADERBOARD is the only one of them that also has an
 * event.
 */
const TICKED: readonly ButtonType[] = ['PARTICIPATING', 'LEADERBOARD', 'EXCHANGED']

export function usePromotionButton(props: PromotionButtonProps, emit: EmitFn<PromotionButtonEvents>) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const analytics = useAnalyticsService()
  const { isLeaderBoardPromo } = usePromotionDetailsCore()

  const type = computed((): ButtonType => props.buttonItem.buttonType)
  // INFO makes a status of the item, and any other state a button, so `showButton` and
  // `showButtonStatus` are never both true. The type NONE hides both.
  const isStatus = computed(() => props.buttonItem.state === PromotionActionButtonState.INFO)

  const buttonLabel = computed(() => {
    const title = props.buttonItem.title ?? ''
    // `Number` gives NaN for a missing or unreadable value, and `|| 0` turns that into zero before
    // it is formatted.
    const money = formatMoney(Number(props.buttonItem.value) || 0)
    if (type.value === 'ON_BONUS_WALLET') return `${money} ${title}`
    if (type.value !== 'EXCHANGE' && type.value !== 'EXCHANGED') return title
    // While an exchange is loading, its text replaces both title and amount. Otherwise the amount
    // follows the title, the reverse of the bonus wallet's label above: a value of 50 comes after
    // the title here and before it there.
    return props.buttonIsLoading ? $t('TOVU_BONUS_EXCHANGE_LOADING') : `${title} ${money}`
  })

  // The general report goes out for each tap, even when the type has no event. `analyticsData` is
  // spread last, so it can override `event_action`.
  function onClick() {
    analytics.pushDL(CommonEvent.CTA_BUTTON, { event_action: 'Promo button click', ...props.analyticsData })
    const event = EVENTS[type.value]
    // Enrolment is reported for leaderboard promotions only; in others `participate` is emitted
    // without this second report.
    if (event === 'participate' && isLeaderBoardPromo.value) {
      analytics.pushDL(TournamentEvent.TOURNAMENT_ENROLMENT, {
        event_action: 'Successful tournament enrolment',
        event_label: `Tournament page | ${props.name ?? ''}`,
        tournament_enroll_type: 'by button',
        time_to_end: String(props.timestamp ?? 0),
      })
    }
    // None of the events has a value, but the compiler cannot pick an overload for a union of names.
    if (event) (emit as (name: ButtonEvent) => void)(event)
  }

  return {
    showButton: computed(() => type.value !== 'NONE' && !isStatus.value),
    showButtonStatus: computed(() => type.value !== 'NONE' && isStatus.value),
    isStatusIcon: computed(() => TICKED.includes(type.value)),
    isStatusClickable: computed(() => !!EVENTS[type.value]),
    buttonLabel,
    buttonProperties: computed(() => ({
      label: buttonLabel.value,
      kind: type.value === 'PARTICIPATION_PROCESSING' ? ButtonKind.SECONDARY : ButtonKind.PRIMARY,
      disabled: props.isDisabled,
      isLoading: props.buttonIsLoading,
    })),
    onClick,
  }
}

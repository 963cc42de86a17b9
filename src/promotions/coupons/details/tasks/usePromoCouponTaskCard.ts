/*
 * Turns one step of a coupon promotion into the texts, picture and button of its card. The step's
 * type is looked up in a table that gives its number and task; the number picks the translation
 * keys, and the task goes to the caller's callback on a click. The promotion's start, the login
 * and the completed flags decide between them whether the button is locked, disabled or active,
 * while the promotions store tells whether joining is still under way.
 */
import { computed } from 'vue'
import { ParticipationStepType, PromotionActionButtonType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import { reportCouponClick, toReportedCampaign } from '@/promotions/coupons/couponAnalytics'
import betPicture from '@/promotions/coupons/pictures/step-bet.svg'
import depositPicture from '@/promotions/coupons/pictures/step-deposit.svg'
import joinPicture from '@/promotions/coupons/pictures/step-join.svg'
import loginPicture from '@/promotions/coupons/pictures/step-login.svg'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const { AUTHORIZATION, CONFIRMATION, DEPOSIT, BET } = ParticipationStepType
const { IDENTIFICATION_NEEDED, PARTICIPATION_PROCESSING } = PromotionActionButtonType

export type CouponTask = 'login' | 'participate' | 'deposit' | 'bet' | 'identification-needed'

export interface TaskCardProps {
  promotion: Promotion
  /** What has to be done. */
  type?: ParticipationStepType | null
  /** It has been done. */
  completed: boolean
  /** So has the step before it. */
  isPrevStepCompleted: boolean
  /** Its place among all the steps, such as "2/4". */
  position: string
  /** Before the start only logging in is possible. */
  isPromoCouponStarted: boolean
}

/**
 * The keys are typed as unknown so that a null or undefined type can be looked up without a cast;
 * it finds nothing, and the caller supplies the fallback.
 */
const STEPS = new Map<unknown, { number: number; task: CouponTask; picture?: string }>([
  [AUTHORIZATION, { number: 1, task: 'login', picture: loginPicture }],
  [CONFIRMATION, { number: 2, task: 'participate', picture: joinPicture }],
  [DEPOSIT, { number: 3, task: 'deposit', picture: depositPicture }],
  [BET, { number: 4, task: 'bet', picture: betPicture }],
])

export function usePromoCouponTaskCard(props: TaskCardProps, perform: (task: CouponTask) => void) {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const store = usePromotionsStore()

  // A type outside the table borrows the texts and the task of step 1 but has no picture.
  const step = computed(() => STEPS.get(props.type) ?? { number: 1, task: 'login' as const, picture: undefined })
  const promotionButton = computed(() => props.promotion.actionButton?.buttonType)
  // The page may also open while an earlier attempt is still being processed.
  const isJoining = computed(
    () =>
      store.isDoingActionButton || store.isParticipationSettling || promotionButton.value === PARTICIPATION_PROCESSING,
  )
  // Before the start this holds for a missing type too, as it spares nothing but AUTHORIZATION.
  const isLocked = computed(() => !props.isPromoCouponStarted && props.type !== AUTHORIZATION)
  const actionLabel = computed(() =>
    $t(
      isLocked.value
        ? 'TOVU_PROMO_COUPON_TASK_CARD_AVAILABLE_AFTER_PROMO_STARTS'
        : `TOVU_PROMO_COUPON_TASK_CARD_STEP_${step.value.number}_BUTTON_LABEL`,
    ),
  )

  // The default argument is read at call time, so the computed that calls this tracks the props.
  // The login card stays clickable for a visitor who is logged out, even if marked completed.
  // Joining needs a login but ignores the previous step, whereas a deposit and a bet depend on
  // that step. A type that matches none of the four is left enabled.
  function isDisabled({ type, completed, isPrevStepCompleted } = props): boolean {
    if (type === AUTHORIZATION) return isLoggedIn.value && completed
    if (type === CONFIRMATION) return !isLoggedIn.value || isLocked.value || completed
    return (type === DEPOSIT || type === BET) && (isLocked.value || !isPrevStepCompleted || completed)
  }

  const button = computed((): VButtonProps => {
    const { type, completed } = props
    // The lock outranks this choice: a step completed before the start keeps the secondary look,
    // though its label already says that it is done.
    const openKind = completed ? ButtonKind.PRIMARY_OPACITY : ButtonKind.PRIMARY
    return {
      label: completed ? $t('TOVU_PROMO_COUPON_TASK_CARD_STEP_COMPLETED_BUTTON_LABEL') : actionLabel.value,
      kind: isLocked.value ? ButtonKind.SECONDARY : openKind,
      iconName: completed ? CommonIconName.CHECK : undefined,
      disabled: isDisabled(),
      // It spins for as long as the attempt lasts, however that ends.
      isLoading: type === CONFIRMATION && !completed && isJoining.value,
    }
  })

  function onButtonClick() {
    reportCouponClick(CommonEvent.CTA_BUTTON, toReportedCampaign(props.promotion), {
      click_text: actionLabel.value,
      event_label: `Required steps modal | ${props.type}`,
      step: props.position,
    })
    // The need for identification replaces the task of whichever step was clicked, so the callback
    // must handle it for each card.
    perform(promotionButton.value === IDENTIFICATION_NEEDED ? 'identification-needed' : step.value.task)
  }

  // Before the start the active flag can hold for an uncompleted login card alone; afterwards it
  // follows the previous step. With DEPOSIT not completed and the step before it done, it is false
  // before the start and true after.
  return {
    picture: computed(() => step.value.picture),
    cardTitle: computed(() => $t(`TOVU_PROMO_COUPON_TASK_CARD_STEP_${step.value.number}_TITLE`)),
    cardDescription: computed(() => $t(`TOVU_PROMO_COUPON_TASK_CARD_STEP_${step.value.number}_DESCRIPTION`)),
    isTaskButtonActive: computed(
      () => !props.completed && (props.isPromoCouponStarted ? props.isPrevStepCompleted : !isLocked.value),
    ),
    hasInfoLink: computed(() => props.type === BET && !!props.promotion.howWorksItems?.length),
    button,
    onButtonClick,
  }
}

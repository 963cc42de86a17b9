import { computed } from 'vue'
import { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { ConfirmEmailStage as Stage } from './ConfirmEmailStage'

export interface ConfirmEmailProps {
  /** What there is to tell. */
  stage?: Stage
  /** The address that is being confirmed. */
  email?: string
  /** The confirm button's request is running. */
  isPending?: boolean
  /** Switches the confirm button off. */
  confirmDisabled?: boolean
  /** Only a customer can ask for a new link. */
  isLoggedIn?: boolean
  /** It stands in a window, which brings the space around it. */
  isInModal?: boolean
}

interface View {
  /** Translation keys. */
  heading: string
  text: string
  /** The label of the confirm button, beside which stands a cancel button. */
  confirm?: string
  isSuccess?: boolean
}

const NOT_CONFIRMED = { heading: 'TOVU_CONFIRM_EMAIL_CAPTION_NOT_CONFIRMED', confirm: 'TOVU_MODAL_CONFIRM' }

const VIEWS: Partial<Record<Stage, View>> = {
  [Stage.EMAIL_UNKNOWN]: { ...NOT_CONFIRMED, text: 'TOVU_CONFIRM_EMAIL_ENTER_MAIL' },
  [Stage.EMAIL_IS_NOT_CONFIRMED]: { ...NOT_CONFIRMED, text: 'TOVU_CONFIRM_EMAIL_FOLLOW_LINK' },
  [Stage.WAIT_FOR_CONFIRMATION]: {
    heading: 'TOVU_CONFIRM_EMAIL_CAPTION_CHECK',
    text: 'TOVU_CONFIRM_EMAIL_SENT',
    isSuccess: true,
  },
  [Stage.TOO_MANY_REQUESTS]: {
    heading: 'TOVU_CONFIRM_EMAIL_CAPTION_TOO_MANY_REQUESTS',
    text: 'TOVU_CONFIRM_EMAIL_MANY_REQUESTS',
  },
  [Stage.CONFIRM_SUCCESS]: {
    heading: 'TOVU_CONFIRM_EMAIL_CAPTION_SUCCESS',
    text: 'TOVU_CONFIRM_EMAIL_SUCCESS_TEXT',
    isSuccess: true,
  },
  [Stage.ALREADY_CONFIRMED]: {
    heading: 'TOVU_CONFIRM_EMAIL_CAPTION_WRONG_TOKEN',
    text: 'TOVU_CONFIRM_EMAIL_WRONG_TOKEN',
  },
  [Stage.TECH_ERROR]: {
    heading: 'TOVU_CONFIRM_EMAIL_CAPTION_TECH_ERROR',
    text: 'TOVU_CONFIRM_EMAIL_TECH_ERROR',
    confirm: 'TOVU_TRY_AGAIN',
  },
  [Stage.WRONG_TOKEN]: {
    heading: 'TOVU_CONFIRM_SUBSCRIPTION_CAPTION_WRONG_TOKEN',
    text: 'TOVU_CONFIRM_SUBSCRIPTION_WRONG_TOKEN',
    confirm: 'TOVU_TRY_AGAIN',
  },
}

export function useConfirmEmail(props: ConfirmEmailProps) {
  const { $t } = useI18n()

  /** Nothing while the loader shows. */
  const view = computed(() => {
    const { stage, isLoggedIn } = props
    const texts = stage && VIEWS[stage]
    if (!texts || (stage === Stage.EMAIL_UNKNOWN && !isLoggedIn)) return undefined
    const confirm = stage === Stage.WRONG_TOKEN && !isLoggedIn ? undefined : texts.confirm
    return {
      jumbotronProps: {
        heading: $t(texts.heading),
        icon: texts.isSuccess ? CommonIconName.CHECK_OUTLINE : CommonIconName.ATTENTION_OUTLINE,
        iconSize: texts.isSuccess ? IconSize.SIZE_80 : IconSize.SIZE_60,
        iconKind: texts.isSuccess ? JumbotronIconKind.SUCCESS : undefined,
      },
      text: $t(texts.text),
      confirmButtonLabel: confirm && $t(confirm),
    }
  })

  return { view }
}

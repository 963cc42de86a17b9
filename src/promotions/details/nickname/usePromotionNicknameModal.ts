/*
 * Holds the state of the form that saves a nickname, and describes the dialog around it. A submit
 * sends the value to the user store; success fills `nickname`, which turns the dialog from an
 * offer into a confirmation. A failure that concerns the nickname is shown at its field and blocks
 * the submit button until the next input.
 */
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { computed, ref, shallowRef } from 'vue'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { DialogAction, JumbotronIconKind, ModalWidth } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const schema: FormSchema = { type: 'object', required: ['nickname'], properties: { nickname: { type: 'string' } } }

export function usePromotionNicknameModal() {
  const { $t } = useI18n()
  const user = useUserStore()

  /** Empty until it is saved. */
  const nickname = ref('')
  const isPending = ref(false)
  // Raised when a nickname is turned down and lowered by onInput, so the same text cannot go out
  // again unedited.
  const isSubmitDisabled = ref(false)
  const customErrors = shallowRef<FormCustomErrors | null>(null)

  const uiSchema = computed((): FormUiSchema => ({
    submitButton: {
      id: 'nickname-submit-button',
      label: $t('TOVU_CREATE_BONUS_CODE'),
      disabled: isSubmitDisabled.value,
    },
    fields: { nickname: { title: $t('TOVU_NICKNAME'), options: { autocomplete: 'off' } } },
  }))

  // `nickname` is the switch between the two dialogs. Both close with the same action, so the
  // owner need not know which one was showing.
  const modal = computed((): DialogOptions => {
    const common = { width: ModalWidth.SMALL, isCentered: true, isTopBarHidden: false }
    const action = DialogAction.MODAL_CLOSE
    if (nickname.value) {
      return {
        ...common,
        iconName: CommonIconName.CHECK_OUTLINE,
        iconKind: JumbotronIconKind.SUCCESS,
        title: $t('WEB_NICKNAME_SAVED'),
        buttons: [{ action, kind: ButtonKind.PRIMARY, label: $t('JSP_PCL_FBOT_CLOSE') }],
      }
    }
    return {
      ...common,
      iconName: CommonIconName.PERSON,
      title: $t('TOVU_CREATE_NICKNAME'),
      confirmMessage: $t('TOVU_NICKANAME_PROPOSAL'),
      buttons: [{ action, kind: ButtonKind.TRANSPARENT, label: $t('TOVU_LATER') }],
    }
  })

  // Leaves before isPending is raised when the form has errors or the value is not a string, so
  // nothing is sent.
  async function onSubmit({ errors, formData: { nickname: value } }: FormOutput) {
    if (errors || !isString(value)) return
    isPending.value = true
    try {
      await user.updateNickname({ nickname: value })
      nickname.value = value
      // Not awaited: the nickname is saved by now, and a failed refresh must not reach the catch
      // below, which would show it as refused.
      user.loadCustomerData().catch(reportQuietly)
    } catch (error) {
      // Neither says anything of the nickname, which may go out again as it is.
      if (error instanceof NothingChangedError || error instanceof OutcomeUnknownError)
        return showOutcomeUnknown(error.message)
      isSubmitDisabled.value = true
      // The error carries the value it was given for, beside the message.
      customErrors.value = { nickname: [{ value, message: toAbstractError(error).message }] }
    } finally {
      // Runs after the early return as well, so the form does not stay pending on any path.
      isPending.value = false
    }
  }

  return {
    nickname,
    modal,
    schema,
    uiSchema,
    customErrors,
    isPending,
    onSubmit,
    onInput: () => void (isSubmitDisabled.value = false),
  }
}

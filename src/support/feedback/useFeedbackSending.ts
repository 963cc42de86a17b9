/*
 * Connects the general feedback form with the server: it computes the form's props from
 * configuration, customer data and the sending state, and turns each attempt into one of four
 * results. While a request runs, the submitting flag reaches the form through the props. A taken
 * email address goes back the same way, as a message together with the address it concerns. The
 * caller acts on the result and does not need to catch errors.
 */
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { type UserResponse, useUserFeedbackResponse } from './useUserFeedbackResponse'
import { computed, ref, shallowRef } from 'vue'
import type { FeedbackForm, VFeedbackCompositionProps } from '@/forms/feedback/useVFeedBackComposition'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { FeedbackApiErrorCode } from './FeedbackApiErrorCode'
import { showFeedbackNotSent } from './showFeedbackNotSent'
import { reportQuietly } from '@/kernel/errors/reportQuietly'

/** The state around `VFeedbackComposition`: what the form is given, and the sending of what it gives back. */
export function useFeedbackSending() {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { sendUserResponse } = useUserFeedbackResponse()

  const submitting = ref(false)
  // Address and message are kept as one value, so the form can tell which address the message is
  // about.
  const duplicate = shallowRef<{ email: string; message: string }>()

  const formProps = computed((): VFeedbackCompositionProps => ({
    feedbackFormMaxChars: siteConfig.feedbackFormMaxChars,
    haveValidEmailValue: customer.haveValidEmailValue,
    submitting: submitting.value,
    isApiErrorEmailMessage: duplicate.value?.message,
    savedErrorDuplicateEmail: duplicate.value?.email,
    textareaPlaceholder: $t('TOVU_YOUR_FEEDBACK_PLACEHOLDER'),
    emailPlaceholder: $t('TOVU_YOUR_FEEDBACK_EMAIL_PLACEHOLDER'),
    emailLabel: $t('TOVU_EMAIL_INPUT_LABEL'),
    emailPatternError: $t('TOVU_FORM_ERROR_PATTERN_DEFAULT').replace(
      '%field%',
      $t('TOVU_RATE_PROMOTION_FEEDBACK_EMAIL'),
    ),
    submitLabel: $t('TOVU_BUTTON_SEND'),
    processingLabel: $t('TOVU_PROCESSING'),
  }))

  /** Never rejects. An address that is taken shows in the form itself, and what is not known is told here. */
  async function send(
    form: FeedbackForm,
    subject: Partial<UserResponse> = {},
  ): Promise<'sent' | 'duplicate' | 'failed' | 'unknown'> {
    submitting.value = true
    // Cleared before each attempt, so an old message does not outlast a new sending.
    duplicate.value = undefined
    try {
      // The subject is spread first, so it can add fields but cannot replace the comment or the
      // email. A valid address on the customer's account takes precedence over the one typed into
      // the form.
      await sendUserResponse({
        ...subject,
        body: form.comment,
        email: customer.haveValidEmailValue ? customer.email : form.email,
      })
      return 'sent'
    } catch (error) {
      // A taken address counts as a duplicate only if the customer typed it. When the account's
      // own address was sent, there is nothing to correct in the form, so the same error is
      // treated as a failure below.
      if (
        error instanceof GqlApiBatchedSubRequestError &&
        error.extensions.errorCode === FeedbackApiErrorCode.EMAIL_ALREADY_EXISTS &&
        !customer.haveValidEmailValue
      ) {
        duplicate.value = { email: form.email, message: error.message }
        return 'duplicate'
      }
      // Duplicates have returned by now, so only the remaining errors are reported.
      reportQuietly(error)
      // With "failed" the caller still has to tell the customer; with "unknown" the dialog has
      // already been shown here.
      if (!(error instanceof OutcomeUnknownError)) return 'failed'
      showFeedbackNotSent(error)
      return 'unknown'
    } finally {
      submitting.value = false
    }
  }

  return { formProps, send }
}

import { emailPattern } from '@/kernel/text/emailPattern'
import { computed, ref } from 'vue'
import { whenever } from '@vueuse/core'

export interface VFeedbackCompositionProps {
  /** The text above the form, unless the default slot is given. */
  description?: string
  /** The most characters of the comment. */
  feedbackFormMaxChars?: number
  /** The customer's address is known, so the form does not ask for one. */
  haveValidEmailValue?: boolean
  /** The feedback is being sent. */
  submitting?: boolean
  /** Empties the comment. */
  isClearTextarea?: boolean
  /** The server's message for an address that is taken. */
  isApiErrorEmailMessage?: string
  /** The address that got that message. */
  savedErrorDuplicateEmail?: string
  /** Of the comment. */
  textareaPlaceholder?: string
  /** Of the address. */
  emailPlaceholder?: string
  /** The label of the address. */
  emailLabel?: string
  /** The error of a malformed address. */
  emailPatternError?: string
  submitLabel?: string
  /** The button's label while sending. */
  processingLabel?: string
}

export interface FeedbackForm {
  comment: string
  email: string
}

export enum FeedbackTextareaRowsSize {
  MIN = 6,
}

const isMalformed = (email: string) => email !== '' && !new RegExp(emailPattern).test(email)

const isRefused = ({ savedErrorDuplicateEmail }: VFeedbackCompositionProps, email: string) =>
  !!savedErrorDuplicateEmail && savedErrorDuplicateEmail === email

export function getEmailFieldError(props: VFeedbackCompositionProps, email: string): string {
  if (isMalformed(email)) return props.emailPatternError ?? ''
  return (isRefused(props, email) && props.isApiErrorEmailMessage) || ''
}

export function getIsSubmitButtonDisabled(props: VFeedbackCompositionProps, { comment, email }: FeedbackForm): boolean {
  if (isRefused(props, email) || !comment.trim()) return true
  return !props.haveValidEmailValue && (!email || isMalformed(email))
}

export function useVFeedBackComposition(props: VFeedbackCompositionProps) {
  const comment = ref('')
  const email = ref('')
  const form = computed((): FeedbackForm => ({ comment: comment.value, email: email.value }))

  whenever(
    () => props.isClearTextarea,
    () => (comment.value = ''),
  )

  return {
    comment,
    email,
    form,
    emailError: computed(() => getEmailFieldError(props, email.value)),
    buttonProps: computed(() => ({
      label: (props.submitting ? props.processingLabel : props.submitLabel) ?? '',
      isLoading: props.submitting,
      disabled: getIsSubmitButtonDisabled(props, form.value),
    })),
  }
}

/*
 * Runs the support request page: it loads the feedback types, turns them into a schema and a UI
 * schema, and sends what the form gives back. One form state drives the submit button and the
 * pending flag, moving from INITIAL to PENDING and then to SUCCESS or ERROR. The types live in the
 * store, so the schemas follow them as soon as they arrive. Analytics goals are reached along the
 * way.
 */
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { useSupportFeedbackStore } from '@/support/feedback/useSupportFeedbackStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useLeavingDialog } from '@/stores/dialogs/useLeavingDialog'
import { computed, onBeforeUnmount, onMounted, ref } from 'vue'
import { FormState } from '@/forms/schema/FormState'
import { getFeedbackTypesForSchema, getSchema, getUiSchema } from './supportRequestForm'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { getBetId } from '@/support/hub/getBetId'
import { FEEDBACK_NOT_SENT_ID, showFeedbackNotSent } from '@/support/feedback/showFeedbackNotSent'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useDialogs } from '@/stores/dialogs/useDialogs'

enum YMFeedbackActions {
  OPEN_EMAIL = 'openEmailPage',
  SEND_EMAIL = 'sendEmail',
}

/**
 * The action becomes the key inside email, so SEND_EMAIL reports { email: { sendEmail: true } }.
 */
const reachGoal = (action: YMFeedbackActions) => reachSupportGoal({ email: { [action]: true } })

export function useSupportFeedback() {
  const store = useSupportFeedbackStore()
  const customer = useCustomerDataStore()
  const route = useAppRoute()
  const { $t } = useI18n()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const thankAndLeave = useLeavingDialog()

  const state = ref(FormState.INITIAL)
  // Read once during setup; it prefills the description.
  const subject = getHistoryState()?.supportSubject
  const choices = computed(() => getFeedbackTypesForSchema(store.feedbackTypes))

  async function loadTypes() {
    // The goal counts only a load that gave a result. A rejected load ends in reportQuietly and
    // does not reach the caller.
    if (await store.fetchTypes().catch(reportQuietly)) reachGoal(YMFeedbackActions.OPEN_EMAIL)
  }

  async function onSubmit({ formData, errors, customErrors }: FormOutput) {
    // Input that fails validation is not sent, and the button returns to its first label.
    if (errors || customErrors) return void (state.value = FormState.INITIAL)
    state.value = FormState.PENDING
    // Reached before the server answers, so it counts attempts and not accepted requests.
    reachGoal(YMFeedbackActions.SEND_EMAIL)

    // Stays false unless the server accepts, so the finally block also sets ERROR when sending
    // throws. The error itself then passes on to the caller, and the steps below are skipped.
    let isAccepted = false
    try {
      const { email, description, type } = formData
      isAccepted = await store.sendFeedback({
        email: String(email),
        description: String(description),
        type: String(type),
        betId: getBetId(route),
      })
    } finally {
      state.value = isAccepted ? FormState.SUCCESS : FormState.ERROR
    }
    if (!isAccepted) return showFeedbackNotSent()

    pushSupportAnalytics({ event_action: EventActionGoogleAnalytics.SUPPORT_EMAIL_REQUEST_CLICK, status: 'Success' })
    await thankAndLeave({
      title: $t('JS_FEEDBACK_SUCCESS_TITLE'),
      confirmMessage: $t('TOVU_FEEDBACK_SUCCESS_MESSAGE'),
      fullHeight: false,
      dataTestId: 'feedback-success-message',
    })
  }

  onMounted(loadTypes)
  // The notice has a fixed id, so it can be closed here without a handle and does not stay open
  // over the next page.
  onBeforeUnmount(() => useDialogs().closeDialog(FEEDBACK_NOT_SENT_ID))

  return {
    status: computed(() => store.typesStatus),
    schema: computed(() => getSchema(choices.value.typesArray)),
    uiSchema: computed(() =>
      getUiSchema(
        state.value,
        { email: customer.haveValidEmailValue ? customer.email : '', description: subject },
        choices.value.types,
        $t,
      ),
    ),
    isPending: computed(() => state.value === FormState.PENDING),
    loadTypes,
    onSubmit,
  }
}

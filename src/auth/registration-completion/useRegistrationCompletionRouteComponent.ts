/*
 * Drives the page that collects the data a customer still owes before an action such as a deposit.
 * The target, taken from the route and optionally overridden by a prop, decides which form the
 * store fetches, which texts appear and where a save is sent. Before mounting, the page notes any
 * running resend wait, loads a form if there is none and then resumes a save. A later change of
 * action loads again, and the end of the wait triggers a quiet refetch that leaves the form on
 * screen.
 */
import { computed, onBeforeMount, onMounted, ref, useTemplateRef, watch } from 'vue'
import type { VFormRef } from '@/forms/engine/formContract'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useCpfFormErrorPatterns, useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportAnotherMethodClick } from './completionAnalytics'
import { type CompletionTarget, getCompletionTarget, getPaymentsListName } from './completionTarget'
import { useCompletionSave } from './useCompletionSave'
import { usePreparedFormSchemas } from './usePreparedFormSchemas'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

/**
 * Pushes the refetch slightly past the end of the wait, so that it does not land on the very edge.
 * A wait of 30000 gives a deadline 30100 ms from now.
 */
const RELOAD_MARGIN_MS = 100

/**
 * Holds only the actions with a fixed text. One that is absent falls back to the caller's
 * description and then to the general text.
 */
const DESCRIPTION_KEYS: Partial<Record<CustomerCompletionAction, string>> = {
  [CustomerCompletionAction.ExAllowedCountry]: 'TOVU_REGISTRATION_COMPLETION_DESCRIPTION_EXCLUDED_COUNTRY',
  [CustomerCompletionAction.ForbiddenCountry]: 'TOVU_REGISTRATION_COMPLETION_DESCRIPTION_FORBIDDEN_COUNTRY',
  [CustomerCompletionAction.Withdrawal]: 'TOVU_REGISTRATION_DESCRIPTION_WITHDRAWAL',
  [CustomerCompletionAction.Deposit]: 'TOVU_REGISTRATION_COMPLETION_DESCRIPTION_DEPOSITS',
}

export interface RegistrationCompletionProps {
  /** Replaces the route's action, for a page that stands inside another. */
  manualCustomerAction?: CustomerCompletionAction
  /** Says why the data is needed, for an action that has no text of its own. */
  description?: string
}

export function useRegistrationCompletionRouteComponent(props: RegistrationCompletionProps, onSaved: () => void) {
  const router = useAppRouter()
  const route = useAppRoute()
  const store = useRegistrationCompletionStore()
  const { $t } = useI18n()
  const { preparedFormSchemas, getResendWait } = usePreparedFormSchemas()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()
  const { cpfErrorPatterns } = useCpfFormErrorPatterns()
  const form = useTemplateRef<VFormRef>('form')
  const isLoading = ref(false)
  const hasNoForm = ref(false)
  /** When another code may go to the phone; 0 while one may go already. */
  const unlockAt = ref(0)

  // The prop replaces the action alone; the payment system still comes from the route.
  const target = computed((): CompletionTarget => {
    const { customerAction, paymentSystemId } = getCompletionTarget(route)
    return { customerAction: props.manualCustomerAction ?? customerAction, paymentSystemId }
  })
  const action = computed(() => target.value.customerAction)
  const isExAllowedCountry = computed(() => action.value === CustomerCompletionAction.ExAllowedCountry)
  // The two names picked out are used inside this function. The rest of the save state reaches the
  // page through the spread in the return value.
  const { isCpfCheckBlocked, resumeSave, ...saving } = useCompletionSave(target, onSaved)

  // AsoTerms gets an empty text even if the caller passed a description. For other actions a text
  // from the map beats the prop, and an empty prop counts as none.
  const descriptionText = computed(() => {
    if (action.value === CustomerCompletionAction.AsoTerms) return ''
    const key = action.value && DESCRIPTION_KEYS[action.value]
    return key ? $t(key) : props.description || $t('TOVU_REGISTRATION_COMPLETION_DESCRIPTION')
  })

  // The server's part is spread first, so the button and the error patterns set here replace its
  // own as a whole. Before a form is loaded the spread adds nothing.
  const uiSchema = computed((): FormUiSchema => ({
    ...preparedFormSchemas.value?.uiSchema,
    submitButton: {
      label:
        action.value === CustomerCompletionAction.ForbiddenCountry
          ? $t('TOVU_REGISTRATION_COMPLETION_CONFIRM')
          : $t('TOVU_REGISTRATION_COMPLETION_SAVE'),
      disabled: isCpfCheckBlocked.value,
    },
    validatorErrorPatterns: {
      byWidget: {
        ...phoneErrorPatterns.value,
        ...cpfErrorPatterns.value,
        [FormControlType.AsoTermsCheckbox]: {
          [FormErrorKeyword.Required]: $t('TOVU_REGISTRATION_FORM_ERROR_REQUIRED_DEFAULT'),
        },
      },
    },
  }))

  // A failed fetch still rejects to the caller once the flags are set. The failure flag asks
  // whether a form exists now, not whether this fetch worked, so an earlier form outlives a failed
  // reload.
  async function loadSchemas() {
    if (!action.value) return
    isLoading.value = true
    try {
      await store.fetchIncompleteRegistrationFields(target.value)
    } finally {
      isLoading.value = false
      hasNoForm.value = !preparedFormSchemas.value
    }
  }

  /** The number can be changed again. The form stays, for the customer may be filling it in. */
  function unlockPhone() {
    // Leaves isLoading untouched and catches the error, so neither the wait nor a failure disturbs
    // the form.
    store.fetchIncompleteRegistrationFields(target.value).catch(reportQuietly)
  }

  // A form with one visible field shows its errors at once; with two or more it stays quiet. A
  // field counts as hidden by its flag or by its widget.
  function onFilled() {
    const fields = Object.values(uiSchema.value.fields ?? {})
    const shown = fields.filter(({ hidden, widget }) => !hidden && widget !== FormControlType.Hidden)
    if (shown.length === 1) form.value?.showValidationErrors()
  }

  function goPaymentsList() {
    reportAnotherMethodClick(action.value, $t('TOVU_CHOOSE_ANOTHER_METHOD'))
    return router.push({ name: getPaymentsListName(action.value) })
  }

  useDeadline(unlockAt, unlockPhone)
  // Vue does not await this hook, so the page mounts while the load may still be running, which is
  // what isLoading shows.
  onBeforeMount(async () => {
    const wait = getResendWait()
    if (wait > 0) unlockAt.value = ServerDate.now() + wait + RELOAD_MARGIN_MS
    // An already prepared form is used again, and ExAllowedCountry does without one. Resuming the
    // save comes after the load has finished.
    if (!preparedFormSchemas.value && !isExAllowedCountry.value) await loadSchemas()
    await resumeSave()
  })
  onMounted(() => store.setKeepLastEnteredPhone(false))
  watch(action, loadSchemas)

  return {
    ...saving,
    schema: computed(() => preparedFormSchemas.value?.schema),
    uiSchema,
    descriptionText,
    isExAllowedCountry,
    isLoading,
    hasLoadFailed: computed(() => hasNoForm.value && !isLoading.value && !isExAllowedCountry.value),
    loadSchemas,
    hasPaymentsList: computed(() => isRouteRegistered(getPaymentsListName(action.value))),
    onFormMounted: () => form.value?.focus(),
    // An error from the last save is about the old input, so an edit removes it.
    onChange: () => void (saving.customErrors.value = null),
    onFilled,
    goHome: () => router.push({ name: RouteName.HOME }),
    goPaymentsList,
  }
}

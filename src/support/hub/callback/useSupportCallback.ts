/*
 * Runs the callback request form: it builds the phone field and the button from the current state,
 * sends the number through the store and reports to analytics. The state starts at INITIAL, is
 * PENDING while the request runs, and ends at SUCCESS or, after a failure, back at INITIAL. Clicks
 * on a phone link in the operator's text are handled here too. Because it calls provide and
 * onMounted, it has to run in a component's setup.
 */
import type { FormSchema } from '@/forms/schema/FormSchema'
import { FormState } from '@/forms/schema/FormState'
import { useSupportCallbackStore } from './useSupportCallbackStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useLeavingDialog } from '@/stores/dialogs/useLeavingDialog'
import { computed, onMounted, provide, ref } from 'vue'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { FormControlType } from '@/forms/schema/FormControlType'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { YMCallSupportActions } from './YMCallSupportActions'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import type { CmsActionParams } from '@/support/cms/useCmsHtmlTransformer'
import { safeCall } from '@/kernel/async/safeCall'
import { setLocationHref } from '@/kernel/dom/pageNavigation'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { formPhoneValueToApiPhoneInput } from '@/forms/server/formParams'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { cmsDataKey } from '@/support/cms/cmsPlaceholders'

/**
 * Only prefix and suffix are required, so a phone value without countryCode still passes.
 */
export const callbackSchema: FormSchema = {
  type: 'object',
  required: ['phone'],
  properties: {
    phone: {
      type: 'object',
      required: ['suffix', 'prefix'],
      properties: { prefix: { type: 'string' }, suffix: { type: 'string' }, countryCode: { type: 'string' } },
    },
  },
}

/**
 * ERROR shares the label of INITIAL, so the button offers the same request again.
 */
const BUTTON_KEYS = {
  [FormState.INITIAL]: 'TOVU_CALLBACK_REQUEST_BTN',
  [FormState.ERROR]: 'TOVU_CALLBACK_REQUEST_BTN',
  [FormState.PENDING]: 'TOVU_CALLBACK_SENDING_BTN',
  [FormState.SUCCESS]: 'JS_CALLBACK_SUCCESS_TITLE',
}

export function useSupportCallback() {
  const store = useSupportCallbackStore()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { $t } = useI18n()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()
  const { parsePhone, getDefaultPhoneValueForForm } = useFormDefaultPhoneValue()
  const thankAndLeave = useLeavingDialog()

  const state = ref(FormState.INITIAL)
  const isCallbackFormEnabled = computed(() => !!siteConfig.callCenterCallbackEnabled)

  // A number of which the server hides digits is of no use in the field.
  const defaultPhone = computed(() => {
    const phone = customer.phoneDecodedStringFull
    // Only a plus followed by digits is parsed: "+4912345" is, while "+49***45" goes straight to
    // the default value. A number that parsePhone gives nothing for ends there as well.
    return (/^\+\d+$/.test(phone) && parsePhone(phone)) || getDefaultPhoneValueForForm()
  })

  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      phone: {
        title: $t('TOVU_PHONE_INPUT_LABEL'),
        widget: FormControlType.Phone,
        default: defaultPhone.value,
        options: { placeholder: $t('TOVU_PHONE_INPUT_PLACEHOLDER') },
      },
    },
    submitButton: {
      label: $t(BUTTON_KEYS[state.value]),
      iconName: state.value === FormState.SUCCESS ? CommonIconName.CHECK_FILLED : undefined,
    },
    validatorErrorPatterns: { byWidget: phoneErrorPatterns.value },
  }))

  // The enum value becomes the key of the report, as in { callSupport: { clickOrderCall: true } }.
  const reachGoal = (action: YMCallSupportActions) => reachSupportGoal({ callSupport: { [action]: true } })
  // Shared by the form and the phone link, so both ways of asking for a call report the same
  // event.
  const reportCall = () =>
    pushSupportAnalytics({ event_action: EventActionGoogleAnalytics.SUPPORT_CALL_REQUEST_CLICK, status: 'Success' })

  async function onSubmit({ formData: { phone }, errors, customErrors }: FormOutput) {
    // The guard also narrows phone for the conversion below. When a check fails nothing is sent or
    // reported, and the state stays as it was.
    if (errors || customErrors || !isFormPhoneValue(phone)) return
    state.value = FormState.PENDING
    // Reached before the request is sent, so the goal counts orders that fail as well.
    reachGoal(YMCallSupportActions.ORDER_CALL)
    try {
      await store.requestCallback(formPhoneValueToApiPhoneInput(phone))
    } catch (error) {
      // Without this reset isPending would stay true after a failure. The error is thrown on, so
      // the caller still learns of it.
      state.value = FormState.INITIAL
      throw error
    }
    state.value = FormState.SUCCESS
    await thankAndLeave({
      title: $t('TOVU_CALLBACK_SUCCESS_TITLE'),
      confirmMessage: $t('TOVU_CALLBACK_SUCCESS_MESSAGE'),
      fullHeight: true,
      dataTestId: 'callback-success',
      buttons: [{ kind: ButtonKind.BASE }],
    })
    // Runs only once the dialog's promise has resolved; a rejected request never gets this far.
    reportCall()
  }

  function onAction(action: string, data: CmsActionParams) {
    // Other actions from the operator's text are ignored.
    if (action !== 'click-phone') return
    safeCall(() => setLocationHref(`tel:${data.phone ?? ''}`))
    useAnalyticsService().phoneCall()
    reportCall()
  }

  // What is provided is a computed ref, so components that inject it follow later changes of the
  // setting or the number.
  provide(
    cmsDataKey,
    computed(() => ({ isCallbackFormEnabled: isCallbackFormEnabled.value, phone: customer.phoneDecodedStringFull })),
  )
  onMounted(() => reachGoal(YMCallSupportActions.OPEN_CALL_SUPPORT))

  return {
    isCallbackFormEnabled,
    uiSchema,
    isPending: computed(() => state.value === FormState.PENDING),
    onSubmit,
    onAction,
  }
}

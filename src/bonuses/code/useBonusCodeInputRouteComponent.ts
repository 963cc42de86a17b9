/*
 * Runs the form in which a customer enters a bonus code: its fields, the sending, the refusal and
 * the success state. The activation's outcome is not taken from its return value but read from the
 * bonus store once the press is done. A refusal shows at the field through customErrors, and also
 * as a dialog if the customer has left by then.
 */
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useNewBonuses } from '@/bonuses/my-bonuses/useNewBonuses'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

export const bonusCodeSchema: FormSchema = {
  type: 'object',
  required: ['bonusCode'],
  properties: { bonusCode: { type: 'string' } },
}

export function useBonusCodeInputRouteComponent() {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const bonuses = useBonusStore()
  const isStillHere = useStillHere()
  const findNewBonuses = useNewBonuses()
  const isSuccessState = ref(false)
  // The code sent last, for the report on closing; it stays empty if none was sent. Nothing
  // renders it, so it needs no ref.
  let lastCode = ''

  // A route with ?bcode=ABC fills the field with ABC. Without the parameter the default is an
  // empty string, not the text "undefined".
  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { label: $t('TOVU_ACTIVATE_BUTTON') },
    fields: {
      bonusCode: {
        title: $t('TOVU_BONUS_CODE_INPUT_LABEL_MODAL'),
        default: String(route.query.bcode ?? ''),
        autofocus: true,
        options: { autocomplete: 'off' },
      },
    },
  }))

  // An error with an empty message counts as no error.
  const customErrors = computed((): FormCustomErrors | null => {
    const error = bonuses.activateBonusCodeError
    return error.message ? { bonusCode: [error] } : null
  })

  const { press: activate, isPending: isLoading } = usePress(
    (code: string) => {
      lastCode = code
      const click = { click_text: 'Activate', event_action: 'Promo bonus code activation button click', code }
      analytics.pushDL(CommonEvent.CTA_BUTTON, click)
      return bonuses.activateBonusCode(code, findNewBonuses)
    },
    {
      async onDone() {
        // Anything but OK, a missing result included, sets this to false.
        isSuccessState.value = bonuses.activateBonusCodeSuccess?.result === 'OK'
        // Taken out before the wait below, so the dialog shows the message of this activation even
        // if the store's error is replaced meanwhile.
        const { message } = bonuses.activateBonusCodeError
        if (!message || (await isStillHere())) return
        // The customer has gone on, in the belief that the bonus is theirs.
        useDialogs().showDialog({ presetName: PresetName.ALERT_WARNING, options: { confirmMessage: message } })
      },
    },
  )

  /** Enter submits an empty field too. A code that was refused may be sent again. */
  async function formSubmit({ formData, errors }: FormOutput) {
    if (!errors) await activate(String(formData.bonusCode))
  }

  async function onCloseModal() {
    const click = { click_text: 'Close', event_action: 'Promo bonus code activation popup modal click', code: lastCode }
    analytics.pushDL(CommonEvent.ACTION_BUTTON, click)
    // Replacing the route keeps the code form out of the history. The success state is cleared
    // only after the navigation, since clearing it first would switch the view back while it is
    // still open.
    await router.replace({ name: RouteName.PROFILE })
    isSuccessState.value = false
  }

  return { uiSchema, customErrors, isSuccessState, isLoading, formSubmit, onCloseModal }
}

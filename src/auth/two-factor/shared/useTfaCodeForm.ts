/*
 * Builds the one-field form that the enable, disable and renewal steps have in common. A submit
 * without errors hands the code to the caller's `send`; if that throws, the error is shown and the
 * field is emptied and focused for another try. The caller supplies the request and the button,
 * and this composable owns the pending state.
 */
import { computed, nextTick, ref, shallowRef } from 'vue'
import type { VFormRef } from '@/forms/engine/formContract'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { FormFieldTouchedStrategy, type FormSubmitButton, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'
import { getTypedCode, tfaCodeFieldOptions, tfaCodeSchema } from './tfaCodeForm'
import { useTfaDialogs } from './useTfaDialogs'

interface CodeFormOptions {
  submitButton: () => FormSubmitButton
  hasPlaceholder?: boolean
  /** Errors show while the customer types, not only once the field is left. */
  isValidatedOnChange?: boolean
  /** Gets a well-formed code. Whatever it throws is shown. */
  send: (code: string) => Promise<void>
}

/** The form with which a customer confirms a change of the two-factor settings. */
export function useTfaCodeForm({ submitButton, hasPlaceholder, isValidatedOnChange, send }: CodeFormOptions) {
  const { $t } = useI18n()
  const { showTfaErrorDialog } = useTfaDialogs()
  const form = shallowRef<VFormRef>()
  const isPending = ref(false)

  // `submitButton` is called inside the computed, so a label that depends on reactive state stays
  // current.
  const uiSchema = computed((): FormUiSchema => ({
    validatorErrorPatterns: { common: { [FormErrorKeyword.Pattern]: $t('TOVU_INVALID_CODE') } },
    order: ['code'],
    submitButton: { ...submitButton(), isLoading: isPending.value },
    fields: {
      code: {
        title: $t('TOVU_ENTER_CODE'),
        hintMessage: $t('TOVU_TFA_COPY_CODE'),
        touchedStrategy: isValidatedOnChange ? FormFieldTouchedStrategy.Change : undefined,
        autofocus: true,
        options: {
          ...tfaCodeFieldOptions,
          placeholder: hasPlaceholder ? $t('JSPACC_SETT_G2SV_ENTER_CODE') : undefined,
        },
      },
    },
  }))

  async function onSubmit(output: FormOutput) {
    // A malformed code gets no further than this: the field is focused and `send` is not called.
    if (output.errors) return form.value?.focusByName('code')
    isPending.value = true
    try {
      // Pending ends before the catch block runs, so the button is not left loading while the
      // error dialog waits for an answer.
      await send(getTypedCode(output)).finally(() => (isPending.value = false))
    } catch (error) {
      await showTfaErrorDialog(error)?.promise
      // The field is emptied only after the dialog has closed, and the focus waits a tick for the
      // page to take in the reset. The form may have gone by then, hence the optional calls.
      form.value?.reset()
      await nextTick()
      form.value?.focus()
    }
  }

  return { form, schema: tfaCodeSchema, uiSchema, isPending, onSubmit }
}

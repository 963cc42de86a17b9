import BonusCodeInput from '@/forms/inputs/text/BonusCodeInput.vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import { useFormCheckbox, useFormCheckboxEvents } from './choice/checkboxWidgets'
import { createFormFieldWidget } from './core/createFormFieldWidget'
import RegistrationTermsAcceptionCheckbox from './terms/RegistrationTermsAcceptionCheckbox.vue'

export const FormBonusCode = createFormFieldWidget(BonusCodeInput, { name: 'FormBonusCode' })

export const FormRegistrationTermsCheckbox = createFormFieldWidget(RegistrationTermsAcceptionCheckbox, {
  name: 'FormRegistrationTermsCheckbox',
  useComponentProps: useFormCheckbox,
  useEvents: useFormCheckboxEvents,
})

/** What the registration screens add to a form, through one slot for each name. */
export const commonRegistrationWidgetsWidgets = Object.freeze({
  [FormControlType.BonusCode]: FormBonusCode,
  [FormControlType.TermsAcceptionCheckbox]: FormRegistrationTermsCheckbox,
})

/** What the form for missing registration data adds. */
export const completionRegistrationWidgets = Object.freeze({
  ...commonRegistrationWidgetsWidgets,
  [FormControlType.AsoTermsCheckbox]: FormRegistrationTermsCheckbox,
})

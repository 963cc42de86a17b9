import type { UiFormField } from '@/api/types/forms'
import { FormControlType } from '@/forms/schema/FormControlType'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'

/** Widget names that servers still send, and that the forms engine knows by other names. */
export enum LegacyFormControlType {
  Captcha = 'Captcha',
  CaptchaV3 = 'CaptchaV3',
  CaptchaTurnstile = 'CaptchaTurnstile',
  PhoneInput = 'PhoneInput',
  PhoneCountriesSelectorInput = 'PhoneCountriesSelectorInput',
  PasswordValidator = 'PasswordValidator',
}

const legacyFormControlTypeMap = Object.freeze({
  [LegacyFormControlType.Captcha]: FormControlType.Hidden,
  [LegacyFormControlType.CaptchaV3]: FormControlType.Hidden,
  [LegacyFormControlType.CaptchaTurnstile]: FormControlType.Hidden,
  [LegacyFormControlType.PhoneInput]: FormControlType.Phone,
  [LegacyFormControlType.PhoneCountriesSelectorInput]: FormControlType.Phone,
  [LegacyFormControlType.PasswordValidator]: FormControlType.Password,
})

const isLegacyWidget = bindIsEnumValueType(LegacyFormControlType)

/** Renames the widget in the server's own record, so that whoever reads it later sees the new name. Returns a copy. */
export function remapLegacyWidgets(field: UiFormField): UiFormField {
  if (isLegacyWidget(field.widget)) field.widget = legacyFormControlTypeMap[field.widget]
  return { ...field }
}

/*
 * Describes the two short registration forms as data for the client. FORM_FIELDS holds the fields
 * of each form, and describeForm adds the step, the name and the progress around them.
 * describeFields turns a field list into two schemas, one to validate with and one to draw from,
 * and fills in earlier values and errors. The same field list also serves for checking a submitted
 * form, so a change to a field affects both what is shown and what is accepted.
 */
import { CustomerFieldType, CustomerRegistrationType, RegistrationFormStep } from '@/api/enums/auth'
import type { UiFormField } from '@/api/types/forms'
import type { RegistrationForm } from '@/api/types/auth/registration'
import type { JsonSchema } from '@/forms/schema/FormSchema'
import { fieldSchemas } from '@backend/forms/formSchemas'
import { COUNTRIES } from '@backend/system/countries'

const { BONUS_CODE, COUNTRY_SELECT, CURRENCY_SELECT, EMAIL, PASSWORD, PHONE_INPUT, TERMS_CHECKBOX } = CustomerFieldType

export type ShortRegistrationType = CustomerRegistrationType.SIMPLE_PHONE | CustomerRegistrationType.SIMPLE_EMAIL

/**
 * Keyed by field id, but open to other names too, since a submission also carries entries such as
 * step and code.
 */
export type FormValues = Partial<Record<string, UiFormField['defaultValue']>>

export interface FormField extends UiFormField {
  schema: JsonSchema
  /**
   * Keeps the field out of the required list and lets an empty value pass when the form is
   * checked.
   */
  isOptional?: boolean
}

/**
 * Shared by both forms, so a change here shows in each.
 */
const COMMON_FIELDS: FormField[] = [
  {
    id: COUNTRY_SELECT,
    widget: 'SelectWithSearch',
    title: 'Country',
    hintMessage: 'Cannot be changed later',
    labels: COUNTRIES.map(({ code, name }) => ({ key: code, value: name })),
    options: [
      { key: 'label', value: 'Country' },
      { key: 'isCountrySelector', value: 'true' },
    ],
    schema: { type: 'string', enum: COUNTRIES.map(({ code }) => code) },
  },
  {
    id: CURRENCY_SELECT,
    widget: 'CurrencySelect',
    title: 'Currency',
    options: [{ key: 'relatedCountryFieldId', value: COUNTRY_SELECT }],
    schema: fieldSchemas.text,
  },
  { id: BONUS_CODE, widget: 'BonusCode', title: 'Bonus code', schema: fieldSchemas.text, isOptional: true },
]

/**
 * The order of each list is the order on the screen, because describeFields copies it into the
 * form.
 */
export const FORM_FIELDS: Record<ShortRegistrationType, FormField[]> = {
  [CustomerRegistrationType.SIMPLE_PHONE]: [
    {
      id: PHONE_INPUT,
      widget: 'Phone',
      type: 'OBJECT',
      title: 'Phone number',
      hintMessage: 'We will send a code to this number',
      options: [{ key: 'placeholder', value: 'Your number' }],
      schema: fieldSchemas.phone,
    },
    ...COMMON_FIELDS,
  ],
  [CustomerRegistrationType.SIMPLE_EMAIL]: [
    {
      id: EMAIL,
      widget: 'Email',
      title: 'E-mail',
      options: [{ key: 'placeholder', value: 'name@example.com' }],
      schema: fieldSchemas.email,
    },
    {
      id: PASSWORD,
      widget: 'Password',
      title: 'Password',
      options: [{ key: 'placeholder', value: '8 or more letters and digits' }],
      schema: fieldSchemas.newPassword,
    },
    ...COMMON_FIELDS,
    {
      id: TERMS_CHECKBOX,
      widget: 'TermsAcceptionCheckbox',
      type: 'BOOLEAN',
      hidden: false,
      schema: { type: 'boolean', const: true },
    },
  ],
}

/**
 * Travels with the form and comes back with the submission, where doRegistration reads it to tell
 * an entered code from a first attempt.
 */
const STEP_FIELD: FormField = { id: 'step', widget: 'Hidden', schema: fieldSchemas.text, isOptional: true }

interface FormState {
  step?: RegistrationFormStep
  /** Sent back as the defaults, except for the password. */
  values?: FormValues
  /** By field. */
  errors?: Partial<Record<string, string>>
}

/** The two schemas of a form with these fields. */
export function describeFields(
  fields: FormField[],
  defaults: FormValues,
  errors: FormState['errors'] = {},
): RegistrationForm {
  // Both schemas come from the same list, so their fields cannot drift apart. Each field is copied
  // before its default and error are added, which leaves the shared definitions unchanged for the
  // next visitor.
  return {
    hasFieldsErrors: Object.keys(errors).length > 0,
    formValidationSchema: JSON.stringify({
      type: 'object',
      properties: Object.fromEntries(fields.map(({ id, schema }) => [id, schema])),
      required: fields.filter(({ isOptional }) => !isOptional).map(({ id }) => id),
    }),
    uiFormSchema: {
      order: fields.map(({ id }) => id),
      fields: fields.map((field) => ({ ...field, defaultValue: defaults[field.id], error: errors[field.id] })),
    },
  }
}

/**
 * Without a state it gives the empty first step, as the list of available forms needs.
 */
export function describeForm(
  type: ShortRegistrationType,
  { step = RegistrationFormStep.Initial, values = {}, errors = {} }: FormState = {},
): RegistrationForm {
  const fields = [...FORM_FIELDS[type], STEP_FIELD]
  // The order matters: null replaces an entered password so that it is not sent back, and the
  // current step replaces the one that came with the submitted values.
  const defaults: FormValues = { ...values, [PASSWORD]: null, step }
  const isByPhone = type === CustomerRegistrationType.SIMPLE_PHONE
  const formName = isByPhone ? 'short-phone' : 'short-email'

  // A phone form at the Sms step is named short-phone, has the schema short-phone-1 and priority
  // 1, stands at 50 and names Sms as its delivery method too. At the initial step the progress is
  // 0 and the method null.
  return {
    registrationType: type,
    formName,
    schemaId: `${formName}-1`,
    priority: isByPhone ? 1 : 2,
    formStep: step,
    formProgress: step === RegistrationFormStep.Initial ? 0 : 50,
    codeDeliveryMethod: step === RegistrationFormStep.Initial ? null : step,
    isPhoneVerificationRequired: isByPhone,
    ...describeFields(fields, defaults, errors),
  }
}

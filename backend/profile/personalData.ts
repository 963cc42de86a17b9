/*
 * Describes the personal data form and saves what comes back from it. Both operations answer with
 * the form built by describeProfile, so after a save the client sees the stored state or the
 * errors by field. An edit token decides whether a customer's own fields are open, and it travels
 * through the form as a hidden field, so that it returns with the save. A first e-mail address
 * takes its own branch, which stores it unconfirmed and mails a link.
 */
import { CustomerFieldType as Field, PinCodePlace } from '@/api/enums/auth'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { describeFields, type FormField } from '@backend/auth/registration/registrationForms'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { fieldSchemas } from '@backend/forms/formSchemas'
import { GERMAN_PROFILE_FORM } from '@backend/system/german'
import { isGerman } from '@backend/system/languages'
import { readSiteConfig } from '@backend/system/siteConfigPatch'
import { isEmailTaken, mailConfirmationLink } from './emailConfirmation'

/**
 * Sent with each form and compared on saving. Change it when the fields change, and forms that are
 * still open are turned away as out of date.
 */
const SCHEMA_ID = 'profile-1'
const TOKEN = 'TOKEN'

type Values = Partial<Record<string, unknown>>
type Errors = Partial<Record<string, string>>

/** The fields that a customer may type over. */
const OWN_FIELDS = [
  { id: Field.NICKNAME, member: 'nickname', title: 'Nickname', widget: 'Text' },
  { id: Field.CITY, member: 'city', title: 'City', widget: 'AutocompleteAddress' },
  { id: Field.ADDRESS, member: 'address', title: 'Street and number', widget: 'Text' },
] as const

/**
 * Shown but locked. It is optional as well, so a customer with no phone number or address yet is
 * not held up by a field they cannot fill.
 */
const fixed = (field: Omit<FormField, 'schema'>, schema: FormField['schema'] = fieldSchemas.text): FormField => ({
  ...field,
  schema,
  disabled: true,
  isOptional: true,
})

/**
 * Options carry strings, so the flag is sent as 'true' or 'false'. A flag that is null or missing
 * counts as not confirmed.
 */
const confirmation = (isConfirmed?: boolean | null) => [{ key: 'isVerificationRequired', value: String(!isConfirmed) }]

/**
 * The English text is itself the key of the German table, so rewording a title or an error here
 * loses its translation until the table follows. A text without an entry stays English.
 */
const translate = (call: Call, text: string) => (isGerman(call) && GERMAN_PROFILE_FORM[text]) || text

/** Without a token the form is only to be read, unless the site has no edit mode. */
const isEditable = (call: Call, token?: string) => Boolean(token) || !readSiteConfig(call).profile?.profileV2Enabled

function describeProfile(call: Call, token?: string, errors: Errors = {}): RegistrationForm {
  const { data } = requireCustomer(call)
  const fields: FormField[] = [
    fixed({ id: Field.EMAIL, widget: 'Email', title: 'E-mail', options: confirmation(data.isEmailConfirmed) }),
    fixed(
      { id: Field.PHONE_INPUT, widget: 'Phone', title: 'Phone number', options: confirmation(data.isPhoneConfirmed) },
      fieldSchemas.phone,
    ),
    fixed({
      id: Field.COUNTRY_SELECT,
      widget: 'Text',
      title: 'Country',
      hintMessage: translate(call, 'Set when you registered. It cannot be changed.'),
    }),
    ...OWN_FIELDS.map(({ id, title, widget }): FormField => ({
      id,
      title,
      widget,
      schema: { type: 'string', maxLength: 60 },
      disabled: !isEditable(call, token),
      isOptional: id === Field.NICKNAME,
      options: id === Field.CITY ? [{ key: 'isCityType', value: 'true' }] : [],
    })),
    { id: Field.SUBSCRIBE, widget: 'Checkbox', title: 'News by e-mail', schema: { type: 'boolean' }, isOptional: true },
    ...(token ? [{ id: TOKEN, widget: 'Hidden', schema: fieldSchemas.text, isOptional: true }] : []),
  ]
  // Values come from the stored customer and not from the request, so a rejected entry is answered
  // with the old value beside its error.
  const values = {
    ...Object.fromEntries(OWN_FIELDS.map(({ id, member }) => [id, data[member]])),
    [Field.EMAIL]: data.email,
    [Field.PHONE_INPUT]: data.phone,
    [Field.COUNTRY_SELECT]: data.countryName,
    [TOKEN]: token,
  }
  // The hidden token field has no title, and the check passes it by untranslated.
  const titled = fields.map((field) => ({ ...field, title: field.title && translate(call, field.title) }))
  const explained = Object.fromEntries(Object.entries(errors).map(([id, text = '']) => [id, translate(call, text)]))
  return { schemaId: SCHEMA_ID, ...describeFields(titled, values, explained) }
}

function findErrors(call: Call, customer: Customer, values: Values): Errors {
  const errors: Errors = {}
  for (const { id } of OWN_FIELDS) {
    // Letters of any script count, so '12' is refused and 'Straße 5' passes. An empty field is
    // left alone here.
    if (values[id] && !/\p{L}/u.test(String(values[id]))) errors[id] = 'This needs at least one letter'
  }
  const email = String(values[Field.EMAIL] ?? '')
  // The ordinary form without an address ends here; the checks below concern only a customer's
  // first address.
  if (!email) return errors
  // The first rule that fails gives the message. The format is tested before the search for
  // another account with the same address.
  if (customer.data.email) errors[Field.EMAIL] = 'Your account has an address already'
  else if (!new RegExp(fieldSchemas.email.pattern).test(email)) errors[Field.EMAIL] = 'Enter a valid address'
  else if (isEmailTaken(call, customer, email)) errors[Field.EMAIL] = 'This address belongs to another account'
  return errors
}

function saveOwnFields({ data }: Customer, values: Values): void {
  // A field absent from the request is stored as an empty string, so callers have to send all
  // three, not just the changed one.
  for (const { id, member } of OWN_FIELDS) data[member] = String(values[id] ?? '')
}

export const personalDataOperations = {
  getCustomerProfileFields: ({ token }, call) => describeProfile(call, token),

  updateCustomerProfileFields({ schemaId, formParams }, call) {
    const customer = requireCustomer(call)
    if (schemaId !== SCHEMA_ID) throw new OperationError('INVALID_PARAMETER', 'This form is out of date')
    // If a key comes twice, the last value wins.
    const values: Values = Object.fromEntries(formParams.map(({ key, value }) => [key, value]))
    // An empty token counts as none, which locks the own fields again in the answer.
    const token = values[TOKEN] ? String(values[TOKEN]) : undefined
    const errors = findErrors(call, customer, values)

    // One error stops the whole save: a city that is right is not stored beside a nickname that is
    // wrong.
    if (Object.keys(errors).length === 0) {
      // A first address comes alone, from the form of the subscriptions page.
      if (values[Field.EMAIL]) {
        // The address must be stored before the link is mailed, because the letter is addressed
        // from the customer's data. In this branch any own fields in the request are not saved.
        Object.assign(customer.data, { email: String(values[Field.EMAIL]), isEmailConfirmed: false })
        mailConfirmationLink(call, customer)
      } else if (isEditable(call, token)) {
        saveOwnFields(customer, values)
      } else {
        // A message for the form as a whole, sent without fields, since no single field is at
        // fault.
        return { result: 'OK', registrationForm: { formError: translate(call, 'Press Edit before you save') } }
      }
    }
    return { result: 'OK', registrationForm: describeProfile(call, token, errors) }
  },

  getAssertProfile(_, call) {
    requirePinGrant(call, PinCodePlace.PROFILE_SETTINGS)
    return { result: 'OK' }
  },
} satisfies Handlers

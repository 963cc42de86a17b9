/*
 * Asks customers for details their account still lacks and stores the answers. getMissingFields
 * decides from the stored data and the customer's action which fields are due, and both operations
 * use it: one describes them as a form, the other checks and saves what was entered. Each field
 * carries its own check and save, so the operations need not know what a field means. Saving
 * changes the data that getMissingFields reads, which is how a field stops being asked for.
 */
import { CustomerFieldType as Field, PhoneCodeMethod, RegistrationFormStep } from '@/api/enums/auth'
import type { UiFormField } from '@/api/types/forms'
import type {
  IncompleteFieldsInput,
  IncompleteFieldsResult,
  UpdateIncompleteFieldsInput,
  UpdateIncompleteFieldsResult,
} from '@/api/types/auth/registrationCompletion'
import { currentCustomer, type Customer, requireCustomer } from '@backend/accounts/customers'
import { requirePinOwner } from '@backend/auth/login/pendingLogin'
import { phoneCodeOperations } from '@backend/auth/codes/phoneCodes'
import type { Call } from '@backend/core/sessions'
import { fieldSchemas } from '@backend/forms/formSchemas'
import { COUNTRIES } from '@backend/system/countries'

const RESULT_OK = 'OK'

/**
 * The schema is sent out as part of the form, while check is what the update runs on the submitted
 * value.
 */
interface MissingField extends UiFormField {
  schema: object
  /** Gives the complaint about a value, if there is one. */
  check?: (value: unknown) => string | undefined
  /**
   * A field without it is not written to the customer by the update.
   */
  save?: (data: Customer['data'], value: string) => void
}

function textField(id: Field, title: string, save: MissingField['save']): MissingField {
  // Accepts a letter of any script, so 12 is refused and 12b passes. A missing value is treated as
  // empty text and refused.
  const check = (value: unknown) => (/\p{L}/u.test(String(value ?? '')) ? undefined : 'This needs at least one letter')
  return { id, title, widget: 'Text', schema: { type: 'string', minLength: 2, maxLength: 60 }, check, save }
}

/**
 * The order matters: the last name is joined to the first name saved just before, so Ann and then
 * Lee give the full name Ann Lee. That full name is also the sign that neither has to be asked for
 * again.
 */
const NAME_FIELDS = [
  textField(Field.FIRST_NAME, 'First name', (data, name) => (data.firstName = name)),
  textField(Field.LAST_NAME, 'Last name', (data, name) => (data.fullName = `${data.firstName} ${name}`)),
]
const CITY_FIELD = textField(Field.CITY, 'City', (data, city) => (data.city = city))
const ADDRESS_FIELD = textField(Field.ADDRESS, 'Street and number', (data, address) => (data.address = address))

const findCountry = (value: unknown) => COUNTRIES.find(({ code }) => code === value)

const COUNTRY_FIELD: MissingField = {
  id: Field.COUNTRY_SELECT,
  title: 'Country',
  widget: 'SelectWithSearch',
  labels: COUNTRIES.map(({ code, name }) => ({ key: code, value: name })),
  schema: { type: 'string', enum: COUNTRIES.map(({ code }) => code) },
  // Returns undefined for a known country code, which means no complaint.
  check: (value) => (findCountry(value) ? undefined : 'Choose a country'),
  // Sets both flags that getMissingFields looks at for forbiddenCountry, so the question is not
  // repeated.
  save: (data, country) =>
    Object.assign(data, {
      country,
      countryName: findCountry(country)?.name,
      isCountryConfirmed: true,
      forbiddenCountry: false,
    }),
}

const TERMS_FIELD: MissingField = {
  id: Field.ACCEPTED_OFFER,
  widget: 'AsoTermsCheckbox',
  schema: { type: 'boolean' },
  // Needs the boolean itself; the text 'true' would be refused.
  check: (value) => (value === true ? undefined : 'Please accept the terms'),
  save: (data) => (data.isAsoTermsConfirmationNeeded = false),
}

/** The number is stored only once its code has been entered. */
const PHONE_FIELD: MissingField = {
  id: Field.PHONE_INPUT,
  title: 'Phone number',
  widget: 'Phone',
  schema: fieldSchemas.phone,
}

/**
 * The three actions named first ask for their own field or nothing, and skip the personal details.
 * With other actions an unfinished registration is asked for its personal gaps, and a withdrawal
 * also for a phone number. A withdrawal with a name and an address but no city or phone gives city
 * and phone.
 */
function getMissingFields({ data }: Customer, action: string | null): MissingField[] {
  if (action === 'exAllowedCountry') return []
  if (action === 'asoTerms') return data.isAsoTermsConfirmationNeeded ? [TERMS_FIELD] : []
  if (action === 'forbiddenCountry') return !data.isCountryConfirmed || data.forbiddenCountry ? [COUNTRY_FIELD] : []
  // The two name fields are a nested list, which flat() below spreads among the others.
  const personal = [data.fullName ? [] : NAME_FIELDS, data.city ? [] : CITY_FIELD, data.address ? [] : ADDRESS_FIELD]
  return [
    ...(data.isRegistrationFinish ? [] : personal.flat()),
    ...(action === 'withdrawal' && !data.phone ? [PHONE_FIELD] : []),
  ]
}

export const completionOperations = {
  getIncompleteRegistrationFields({ customerAction }: IncompleteFieldsInput, call: Call): IncompleteFieldsResult {
    // A login that waits for its PIN may be replacing it, but cannot change the profile yet.
    const customer = requirePinOwner(call)
    // With no logged-in customer the form comes back empty, not as an error.
    const fields = currentCustomer(call) ? getMissingFields(customer, customerAction) : []
    const order = fields.map(({ id }) => id)
    const properties = Object.fromEntries(fields.map(({ id, schema }) => [id, schema]))
    return {
      schemaId: `completion-${customerAction}`,
      formValidationSchema: JSON.stringify({ type: 'object', properties, required: order }),
      uiFormSchema: { order, fields },
    }
  },

  updateIncompleteRegistrationFields(input: UpdateIncompleteFieldsInput, call: Call): UpdateIncompleteFieldsResult {
    const customer = requireCustomer(call)
    const values = Object.fromEntries(input.formParams.map(({ key, value }) => [key, value]))
    // Works the list out again from the stored data, so submitted values for fields that are not
    // missing are ignored.
    const fields = getMissingFields(customer, input.customerAction).map((field) => ({
      ...field,
      error: field.check?.(values[field.id]),
    }))
    // One complaint stops everything: nothing has been saved and no code sent at this point.
    if (fields.some(({ error }) => error)) {
      return { result: RESULT_OK, registrationForm: { hasFieldsErrors: true, uiFormSchema: { fields } } }
    }

    const needsCode = fields.some(({ id }) => id === Field.PHONE_INPUT)
    if (needsCode) {
      // Object() turns a missing value into an empty object, so taking it apart does not throw.
      const { prefix, suffix } = Object(values[Field.PHONE_INPUT])
      // Goes before the saving, so an error thrown here leaves the customer unchanged.
      phoneCodeOperations.sendPhoneVerificationCode(
        { phone: { prefix, suffix }, phoneCodeMethod: PhoneCodeMethod.SMS },
        call,
      )
    }
    for (const { id, save } of fields) save?.(customer.data, String(values[id]))
    // A null action counts personal details alone, so a phone number that is still missing does
    // not keep the registration unfinished.
    if (getMissingFields(customer, null).length === 0) customer.data.isRegistrationFinish = true
    const formStep = needsCode ? RegistrationFormStep.Sms : RegistrationFormStep.Initial
    return { result: RESULT_OK, registrationForm: { formStep } }
  },
}

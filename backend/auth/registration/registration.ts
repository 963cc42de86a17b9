/*
 * Opens customer accounts from two short forms, one by e-mail and one by phone. doRegistration
 * gathers the submitted pairs into one object and checks the captcha and the fields. An e-mail
 * form then becomes an account at once, while a phone form is kept in session state until its code
 * arrives, so both phone requests must belong to the same session. Both ways end in createAccount,
 * which adds the customer, pays the starting money and opens the account for the call.
 */
import { randomInt } from 'node:crypto'
import { validate } from 'jsonschema'
import { type CaptchaType, CustomerFieldType, CustomerRegistrationType, RegistrationFormStep } from '@/api/enums/auth'
import type { AvailableFormsResult, RegisterInput, RegistrationResult } from '@/api/types/auth/registration'
import { addCustomer, findCustomer } from '@backend/accounts/customers'
import { getUserData } from '@backend/accounts/subject'
import { defineSubject } from '@backend/core/defineSubject'
import { announce } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { getCountryCurrencies } from '@backend/forms/currencies'
import { COUNTRIES } from '@backend/system/countries'
import { checkCaptcha } from '@backend/auth/captcha/captcha'
import { openAccount, passFurtherCodes } from '@backend/auth/login/login'
import { redeemSecret, sendCode } from '@backend/auth/codes/outbox'
import { bonusOperations } from '@backend/bonuses/bonusOperations'
import { CAMPAIGNS, findByCode } from '@backend/bonuses/campaigns'
import { payOut } from '@backend/bonuses/payOut'
import { describeForm, FORM_FIELDS, type FormValues, type ShortRegistrationType } from './registrationForms'

const { BONUS_CODE, COUNTRY_SELECT, CURRENCY_SELECT, EMAIL, PASSWORD, PHONE_INPUT } = CustomerFieldType
const { SIMPLE_EMAIL, SIMPLE_PHONE } = CustomerRegistrationType

/** What a new account has to bet with. */
export const PLAY_MONEY = 100

const CODE_PURPOSE = 'registration'
/**
 * Matches a whole password made of one of these words with digits or nothing after it, in any
 * case: Qwerty2024 matches, password1x does not.
 */
const COMMON_PASSWORD = /^(password|qwerty)\d*$/i

export interface RegistrationRules {
  isExcludedCountry?: boolean
  regBannerUrl?: string
  /** When set, the main form needs the answer to a captcha of this kind. */
  captchaType?: CaptchaType
  /** The code comes by a call, and has four digits. */
  isCodeByCall?: boolean
  /** A known e-mail address with its password logs the owner in. */
  isAutoLoginEnabled?: boolean
}

/**
 * Starts empty, which leaves the flags undefined and so switched off until setRegistrationRules
 * fills them in.
 */
const useRules = defineState((): RegistrationRules => ({}))

/** The phone form that waits for its code. */
const useWaitingForm = defineSessionState((): { values?: FormValues } => ({}))

/**
 * Prefix 1 and suffix 5550100 give +15550100. A missing or differently shaped value gives an empty
 * string, which requireFreeNumber then refuses as too short.
 */
function getPhoneNumber({ [PHONE_INPUT]: phone }: FormValues): string {
  return phone && typeof phone === 'object' && 'prefix' in phone && 'suffix' in phone
    ? `+${phone.prefix}${phone.suffix}`
    : ''
}

/** Of characters that cannot be taken for one another. */
function generatePassword(): string {
  // The upper bound of randomInt is exclusive, so the index stays inside the string.
  const pick = (characters: string, length: number) =>
    Array.from({ length }, () => characters[randomInt(characters.length)]).join('')
  // Seven letters and then three digits, ten characters in all.
  return pick('abcdefghjkmnpqrstuvwxyz', 7) + pick('23456789', 3)
}

/**
 * Returns one complaint for each bad field, keyed by field id; an empty object means that the form
 * can go on.
 */
function findFieldErrors(type: ShortRegistrationType, values: FormValues): Record<string, string> {
  const errors: Record<string, string> = {}
  for (const { id, schema, isOptional } of FORM_FIELDS[type]) {
    // An empty value never reaches the schema: it passes if the field is optional and fails
    // otherwise. An unticked checkbox, being false, counts as empty too.
    const isValid = values[id] ? validate(values[id], schema).valid : isOptional
    if (!isValid) errors[id] = 'Check this field'
  }
  if (values[BONUS_CODE] && !findByCode(Object.values(CAMPAIGNS), String(values[BONUS_CODE]))) {
    errors[BONUS_CODE] = 'We do not know this bonus code'
  }
  const currencies = getCountryCurrencies(String(values[COUNTRY_SELECT]))
  // The currency must be one that the chosen country offers. The entry '-' is refused even when it
  // is in that list.
  if (!currencies.some(({ value }) => value === values[CURRENCY_SELECT] && value !== '-')) {
    errors[CURRENCY_SELECT] = 'Choose a currency'
  }
  return errors
}

/**
 * Expects values that have passed findFieldErrors, and a contact that the caller has found to be
 * free.
 */
function createAccount(
  call: Call,
  type: ShortRegistrationType,
  values: FormValues,
  password: string,
): RegistrationResult {
  // An account starts with one contact, the one its form asked for.
  const contact = type === SIMPLE_PHONE ? { phone: getPhoneNumber(values) } : { email: String(values[EMAIL]) }
  const customer = addCustomer(call, {
    ...contact,
    password,
    currency: String(values[CURRENCY_SELECT]),
    balance: 0,
  })
  const country = COUNTRIES.find(({ code }) => code === values[COUNTRY_SELECT])
  Object.assign(customer.data, {
    registrationType: type,
    isSimpleRegistrant: true,
    isEmailConfirmed: false,
    country: country?.code,
    countryName: country?.name,
    city: '',
    address: '',
  })
  // The customer was added with a balance of 0 because the starting amount comes from this
  // payment.
  payOut(call, customer, 'Play money', PLAY_MONEY)
  // Must come before the bonus and the user data below, which are given the call and not the
  // customer.
  openAccount(call, customer)
  announce(call, 'customerRegistered', { customer, call })
  if (values[BONUS_CODE]) bonusOperations.doActivateBonusCode({ bonusCode: String(values[BONUS_CODE]) }, call)
  return { result: 'SUCCESS', customerData: getUserData({}, call).customerData }
}

function registerByEmail(call: Call, values: FormValues): RegistrationResult {
  const password = String(values[PASSWORD])
  const owner = findCustomer(call, String(values[EMAIL]))
  // Tested before the duplicate error, so that an owner who types the right password into this
  // form is logged in and not turned away.
  if (owner?.password === password && useRules(call).isAutoLoginEnabled) {
    passFurtherCodes(call, owner)
    return { result: 'SUCCESS', autoLoginPerformed: true }
  }
  if (owner) throw new OperationError('DUPLICATE_EMAIL', 'There is already an account with this e-mail address.')
  if (COMMON_PASSWORD.test(password))
    throw new OperationError('PASSWORD_VALIDATION_FAILED', 'This password is too easy to guess')
  return createAccount(call, SIMPLE_EMAIL, values, password)
}

function requireFreeNumber(call: Call, values: FormValues): string {
  const number = getPhoneNumber(values)
  // The plus sign counts as a character, so the shortest number that passes has eight digits:
  // +15550100 is just long enough.
  if (number.length < 9) throw new OperationError('INVALID_PHONE', 'There is no such phone number')
  if (findCustomer(call, number)) {
    throw new OperationError('DUPLICATE_PHONE_NUMBER', 'There is already an account with this phone number.')
  }
  return number
}

function startPhoneCheck(call: Call, values: FormValues): RegistrationResult {
  const { isCodeByCall } = useRules(call)
  // requireFreeNumber throws before the code is sent, so a bad or taken number leaves no waiting
  // form behind.
  sendCode(call, { to: requireFreeNumber(call, values), purpose: CODE_PURPOSE }, isCodeByCall ? 4 : 6)
  useWaitingForm(call).values = values
  const step = isCodeByCall ? RegistrationFormStep.CallPasswordCode : RegistrationFormStep.Sms
  return { result: 'OK', form: describeForm(SIMPLE_PHONE, { step, values }) }
}

/**
 * Builds the account from the form kept in the session, not from the values sent along with the
 * code.
 */
function finishPhoneCheck(call: Call, code: string): RegistrationResult {
  const waiting = useWaitingForm(call)
  const { values } = waiting
  if (!values)
    throw new OperationError('REGISTRATION_STATE_ERROR', 'Your registration has expired. Please start again.')
  // The number is checked again because somebody else may have registered it since the code was
  // sent. A wrong code keeps the waiting form, so the visitor can try another.
  if (!redeemSecret(call, { to: requireFreeNumber(call, values), purpose: CODE_PURPOSE }, code)) {
    throw new OperationError('WRONG_CODE', 'Wrong code')
  }
  // Removed before the account is created, so the same form cannot be finished twice.
  delete waiting.values
  const generatedPassword = generatePassword()
  // The visitor never chose a password, so this result is where the generated one is handed over.
  return { ...createAccount(call, SIMPLE_PHONE, values, generatedPassword), generatedPassword }
}

function doRegistration({ simpleRegistration: input }: RegisterInput, call: Call): RegistrationResult {
  const type = input?.registrationType
  if (!input || (type !== SIMPLE_PHONE && type !== SIMPLE_EMAIL)) {
    throw new OperationError('INVALID_PARAMETER', 'There is no such registration form')
  }
  // What the visitor entered comes first, and wins over the values that are only sent back.
  const values: FormValues = Object.fromEntries([...input.formParams].reverse().map(({ key, value }) => [key, value]))
  // Leaves before the captcha and the field checks, which this form went through when it was first
  // sent.
  if (values.step === RegistrationFormStep.Sms) return finishPhoneCheck(call, String(values.code))

  checkCaptcha(call, useRules(call).captchaType, String(values.CAPTCHA_ANSWER ?? ''))
  const errors = findFieldErrors(type, values)
  // Bad fields come back as a form with the entered values, not as a thrown error.
  if (Object.keys(errors).length > 0) return { result: 'ERROR', form: describeForm(type, { values, errors }) }
  return type === SIMPLE_PHONE ? startPhoneCheck(call, values) : registerByEmail(call, values)
}

export const registration = defineSubject({
  name: 'registration',

  operations: {
    getAvailableForms(_input: unknown, call: Call): AvailableFormsResult {
      const { isExcludedCountry = false, regBannerUrl } = useRules(call)
      return { forms: [describeForm(SIMPLE_EMAIL), describeForm(SIMPLE_PHONE)], isExcludedCountry, regBannerUrl }
    },
    doRegistration,
  },

  controls: {
    // Merges into the current rules, so a rule that is not named keeps its value.
    setRegistrationRules: (world, rules: RegistrationRules) => void Object.assign(useRules(world), rules),
  },

  siteConfig: (call) => ({
    registration: {
      isRegistrationAutologinEnabled: useRules(call).isAutoLoginEnabled ?? false,
      isRegistrationFormCompactEnabled: true,
      isRegistrationShowLoginMessageEnabled: true,
      isRegistrationHintMessageEnabled: true,
      registrationHintMessageLink: '/responsible-gambling',
      registrationFormMaxPreloadTimeout: 3,
      isSuggestedEmailRegistrationEnabled: true,
      suggestedEmailRegistrationTimeout: 30,
    },
  }),
})

/*
 * Holds the fixed texts of the registration reports and turns a registration type into the name
 * that each receiver expects. The data layer, the web counter and AppsFlyer spell the same type
 * differently, so their converters are not interchangeable: a phone registration is "Phone",
 * "byPhone" and "phone" in turn.
 */
import { CustomerRegistrationType } from '@/api/enums/auth'
import { OAuthStorage } from '@/auth/oauth/OAuthStorage'
import { getOAuthProviderLabel, GOOGLE_LABEL } from '@/stores/auth/oauthProviders'

/** Actions, labels and methods of the data layer. Reports are built on these exact texts. */
export enum RegistrationLabel {
  REGISTRATION_PROCESS = 'Registration process',
  REGISTRATION_PHONE_CHECK_BUTTON_CLICK = 'Registration phone check button click',
  REGISTRATION_PHONE_CHANGE_BUTTON_CLICK = 'Registration phone change button click',
  REGISTRATION_NOTE_BUTTON_CLICK = 'Registration note button click',
  REGISTRATION_START = 'Registration start',
  REGISTRATION_MISSING_DETAILS = 'Registration missing details',
  REGISTRATION_MISSING_DETAILS_ERROR = 'Registration missing details error',
  REGISTRATION_ERROR_BUTTON_CLICK = 'Registration error button click',
  ALREADY_HAVE_ACCOUNT_POPUP_BUTTON_CLICK = 'Button click on already have an account pop-up',
  ALREADY_HAVE_ACCOUNT_LOGIN_LABEL = 'Login click',
  ALREADY_HAVE_ACCOUNT_LOGIN_CLICK_TEXT = 'Log in',
  ALREADY_HAVE_ACCOUNT_HELP_LABEL = 'Help Center click',
  ALREADY_HAVE_ACCOUNT_HELP_CLICK_TEXT = 'Help',
  PRE_DEPOSIT = 'Pre deposit',
  PRE_WITHDRAWAL = 'Pre withdrawal',
  DEPOSIT_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS = 'Deposit modal choose another method clicks',
  WITHDRAWAL_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS = 'Withdrawal modal choose another method clicks',
  DEFAULT = 'default',
  AUTO_LOGIN = 'Auto-login',
  ALREADY_REGISTERED = 'Already-registered',
}

/**
 * These values become keys in the web counter's nested parameters, so changing one starts a new
 * branch in its reports.
 */
export enum RegistrationTypeMetrika {
  PHONE = 'byPhone',
  EMAIL = 'byEmail',
}

export enum RegistrationTypeAppsFlyer {
  PHONE = 'phone',
  EMAIL = 'email',
}

/**
 * Exported for events of the phone screens, which know the method without having a registration
 * type.
 */
export const PHONE_METHOD = 'Phone'

/**
 * A type that is neither e-mail nor social counts as a phone registration here, whereas the two
 * converters below give an empty text for it.
 */
export function getRegistrationMethod(type: CustomerRegistrationType): string {
  if (type === CustomerRegistrationType.SIMPLE_EMAIL) return 'Email'
  if (type !== CustomerRegistrationType.SIMPLE_SOCIAL_V2) return PHONE_METHOD
  // A social registration is named after the stored provider, and after Google when none is
  // stored. The answer therefore depends on the storage at the time of the call.
  const provider = OAuthStorage.getProvider()
  return provider ? getOAuthProviderLabel(provider) : GOOGLE_LABEL
}

/**
 * Only the social type has the country form; the others share one label.
 */
export function getFormLabel(type: CustomerRegistrationType): string {
  return type === CustomerRegistrationType.SIMPLE_SOCIAL_V2 ? 'Country form' : 'Initial form'
}

/** The web counter's name for the type; empty for one that it does not know. */
export function registrationTypeFormat(type: CustomerRegistrationType): string {
  if (type === CustomerRegistrationType.SIMPLE_PHONE) return RegistrationTypeMetrika.PHONE
  return type === CustomerRegistrationType.SIMPLE_EMAIL ? RegistrationTypeMetrika.EMAIL : ''
}

/**
 * Social registrations, like other types outside phone and e-mail, give an empty text.
 */
export function getRegistrationTypeAppsFlyer(type: CustomerRegistrationType): string {
  if (type === CustomerRegistrationType.SIMPLE_PHONE) return RegistrationTypeAppsFlyer.PHONE
  return type === CustomerRegistrationType.SIMPLE_EMAIL ? RegistrationTypeAppsFlyer.EMAIL : ''
}

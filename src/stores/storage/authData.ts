import { isRecord, isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { getAppGUID, getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { isNameOf, isOwnerOfPhone } from '@/native/sessions/owner'
import { getLoginType } from '@/stores/user/getLoginType'
import { forgetBiometricLogin } from './biometricToken'
import { DeviceCustomerLoginStorage } from './DeviceCustomerLoginStorage'

/** Survives a logout: biometric login needs it. */
const CREDENTIALS_KEY = '[m-key]'

/** The credentials of the customer who last logged in with a password. Never to be logged. */
export interface AuthData {
  login: string
  password: string
}

export interface FullAuthData extends AuthData {
  cordovaDeviceUUID: string
  appGUID: string
}

function parseAuthData(text: string): AuthData {
  try {
    const stored: unknown = JSON.parse(text)
    if (isRecord(stored) && isString(stored.login) && isString(stored.password)) {
      return { login: stored.login, password: stored.password }
    }
  } catch {
    // The parser's own error quotes the text, password and all.
  }
  throw new Error('The stored credentials are unreadable')
}

/** Both members are empty when nothing is stored. */
export async function getAuthData(): Promise<AuthData> {
  const text = await SecuredKeyStoreManager.getInstance().get(CREDENTIALS_KEY)
  return text ? parseAuthData(text) : { login: '', password: '' }
}

/** Asks nobody whose they are: `storeCredentials` does. */
export async function setAuthData(data: AuthData | string): Promise<void> {
  const text = isString(data) ? data : JSON.stringify({ login: data.login, password: data.password })
  await SecuredKeyStoreManager.getInstance().set(CREDENTIALS_KEY, text)
}

/** Biometric login sends them, so it goes as well. */
export async function removeAuthData(): Promise<void> {
  await Promise.all([SecuredKeyStoreManager.getInstance().delete(CREDENTIALS_KEY), forgetBiometricLogin()])
}

/** Replaces the password of the stored login, if there is one, without waiting for the write. */
export async function updateAuthPassword(password: string): Promise<void> {
  const { login } = await getAuthData()
  if (login) setAuthData({ login, password }).catch((error) => logger.error('Failed to store the new password', error))
}

/** For a new e-mail address or phone number: replaces what the login page offers, if it is of that kind. Never fails. */
export async function updateAuthLogin(login: string): Promise<void> {
  const isReplaced = (held: string | null) => !!held && getLoginType(held) === getLoginType(login)
  if (isReplaced(DeviceCustomerLoginStorage.getLogin())) DeviceCustomerLoginStorage.setLogin(login)
  try {
    const held = await getAuthData()
    if (isReplaced(held.login)) await setAuthData({ ...held, login })
  } catch (error) {
    logger.warn('Unable to store the new login', error)
  }
}

/** Whether the stored login is the account that goes by this name, as far as the phone knows. */
export function isLoginOf(login: string, username: string): boolean {
  return isNameOf({ others: [login] }, username) || isOwnerOfPhone({ others: [username] })
}

/** For a password that was set without a session: it replaces the stored one only of the same customer. Never fails. */
export async function updateAuthPasswordOf(username: string, password: string): Promise<void> {
  try {
    const { login } = await getAuthData()
    if (login && isLoginOf(login, username)) await setAuthData({ login, password })
  } catch (error) {
    logger.warn('Unable to store the new password', error)
  }
}

/** The credentials with the device's identity, under the names that the login requests use. */
export async function getFullAuthData(): Promise<FullAuthData> {
  const [data, cordovaDeviceUUID, appGUID] = await Promise.all([getAuthData(), getUniqueDeviceID(), getAppGUID()])
  return { ...data, cordovaDeviceUUID, appGUID }
}

import { isRecord, isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { getAppGUID, getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { forgetBiometricLogin } from './biometricToken'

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

const toComparable = (login: string) => (login.includes('@') ? login.toLowerCase() : login.replace(/[\s()+-]/g, ''))

function writeAuthData(data: AuthData | string): Promise<void> {
  const text = isString(data) ? data : JSON.stringify({ login: data.login, password: data.password })
  return SecuredKeyStoreManager.getInstance().set(CREDENTIALS_KEY, text)
}

/** Biometric login belongs to the login that it was switched on for, and goes when another is stored. */
export async function setAuthData(data: AuthData | string): Promise<void> {
  const held = await getAuthData().catch(() => undefined)
  const isSameLogin = held && !isString(data) && toComparable(held.login) === toComparable(data.login)
  await Promise.all([writeAuthData(data), isSameLogin || forgetBiometricLogin()])
}

export async function removeAuthData(): Promise<void> {
  await Promise.all([SecuredKeyStoreManager.getInstance().delete(CREDENTIALS_KEY), forgetBiometricLogin()])
}

/**
 * For a session that was opened without storing a password. Credentials under any other name would renew that session
 * as another customer, and receive this customer's next password. Never fails.
 */
export async function keepAuthDataOnlyOf(...usernames: (string | null | undefined)[]): Promise<void> {
  try {
    const login = toComparable((await getAuthData()).login)
    if (login && !usernames.some((username) => username && toComparable(username) === login)) await removeAuthData()
  } catch (error) {
    logger.warn('Unable to drop the credentials of another customer', error)
  }
}

/** Replaces the password of the stored login, if there is one, without waiting for the write. */
export async function updateAuthPassword(password: string): Promise<void> {
  const { login } = await getAuthData()
  if (login)
    writeAuthData({ login, password }).catch((error) => logger.error('Failed to store the new password', error))
}

/** For a password that was set without a session: it replaces the stored one only under the same name. Never fails. */
export async function updateAuthPasswordOf(username: string, password: string): Promise<void> {
  try {
    const { login } = await getAuthData()
    if (login && toComparable(login) === toComparable(username)) await writeAuthData({ login, password })
  } catch (error) {
    logger.warn('Unable to store the new password', error)
  }
}

/** The credentials with the device's identity, under the names that the login requests use. */
export async function getFullAuthData(): Promise<FullAuthData> {
  const [data, cordovaDeviceUUID, appGUID] = await Promise.all([getAuthData(), getUniqueDeviceID(), getAppGUID()])
  return { ...data, cordovaDeviceUUID, appGUID }
}

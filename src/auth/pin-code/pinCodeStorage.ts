/*
 * Keeps what the PIN screens need after a restart: the previous step and the return route in local
 * storage, the reset token in the key store. What is read back is checked field by field, so
 * damaged text gives undefined and a bad field gives a default, not an exception. Writing the
 * token is started but not awaited, and a failure there is only logged.
 */
import type { RouteLocationAsRelativeGeneric } from 'vue-router'
import { isRecord, isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { PinCodeStep } from './PinCodeStep'

export const PIN_CODE_DATA = 'PIN_CODE_DATA'
/** In the key store. Earlier versions kept it in local storage. */
export const PIN_CODE_RESET_TOKEN = 'PIN_CODE_RESET_TOKEN'
/** "0" once the offer to create a PIN before a withdrawal has been closed. */
export const IS_PIN_CODE_MODAL_CREATE_AVAILABLE = 'IS_PIN_CODE_MODAL_CREATE_AVAILABLE'

/** Where the PIN screens lead back to. */
export type PinCodeRoute = RouteLocationAsRelativeGeneric

export interface PinCodeData {
  prevStep: PinCodeStep | null
  routeFrom: PinCodeRoute | null
}

export interface PinResetToken {
  resetToken: string
  isPhoneReset: boolean
}

function parseRecord(text: string | null | undefined) {
  try {
    const stored: unknown = JSON.parse(text ?? 'null')
    return isRecord(stored) ? stored : undefined
  } catch {
    // Not logged: the parser's error quotes the text, which may hold the token.
    return undefined
  }
}

const isPinCodeRoute = (value: unknown): value is PinCodeRoute => isRecord(value) && isString(value.name)

/**
 * Each field is checked by itself, so a bad one does not cost the other:
 * {"routeFrom":{"name":"home"}} gives prevStep null and keeps the route. A route needs at least a
 * name that is a string.
 */
export function readPinCodeData(): PinCodeData | undefined {
  const stored = parseRecord(useLocalStorageManager().getItem(PIN_CODE_DATA))
  if (!stored) return undefined
  return {
    prevStep: Object.values(PinCodeStep).find((step) => step === stored.prevStep) ?? null,
    routeFrom: isPinCodeRoute(stored.routeFrom) ? stored.routeFrom : null,
  }
}

export function writePinCodeData(data: PinCodeData): void {
  useLocalStorageManager().setItem(PIN_CODE_DATA, JSON.stringify(data))
}

/** An empty token removes the entry. */
export function writeResetToken(token: PinResetToken): void {
  const keyStore = SecuredKeyStoreManager.getInstance()
  const change = token.resetToken
    ? keyStore.set(PIN_CODE_RESET_TOKEN, JSON.stringify(token))
    : keyStore.delete(PIN_CODE_RESET_TOKEN)
  change.catch((error) => logger.warn('Unable to store the PIN reset token', error))
}

function parseResetToken(text: string | null | undefined): PinResetToken | undefined {
  const stored = parseRecord(text)
  if (!stored) return undefined
  return {
    resetToken: isString(stored.resetToken) ? stored.resetToken : '',
    isPhoneReset: Boolean(stored.isPhoneReset),
  }
}

export async function readResetToken(): Promise<PinResetToken | undefined> {
  const storage = useLocalStorageManager()
  // An entry in local storage is carried over to the key store at the first read. It is removed
  // even when it cannot be parsed, so that no token text stays behind in local storage.
  const leftBehind = parseResetToken(storage.getItem(PIN_CODE_RESET_TOKEN))
  storage.removeItem(PIN_CODE_RESET_TOKEN)
  if (leftBehind) writeResetToken(leftBehind)
  try {
    return parseResetToken(await SecuredKeyStoreManager.getInstance().get(PIN_CODE_RESET_TOKEN))
  } catch (error) {
    // A key store that cannot be read counts as one without a token, so the caller need not handle
    // a rejection.
    logger.warn('Unable to read the PIN reset token', error)
    return undefined
  }
}

/*
 * Remembers a deposit started from the slip, so that the return from it can be recognised and led
 * back. The session and a copy of its token are stored separately, and saving or clearing treats
 * both together. The readers all go through readSession, which validates the stored value and
 * removes it once it has expired.
 */
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { isNumberFinite, isRecord, isString, isUndefined } from '@/kernel/guards/guards'
import { isArrayOfNumbers } from '@/kernel/guards/listGuards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { HOUR_MS } from '@/kernel/time/durations'

export const PENDING_DEPOSIT_PLACE_BET_STORAGE_TTL_MS = 12 * HOUR_MS
const SESSION_KEY = 'slip_deposit_session'
const TOKEN_KEY = 'slip_deposit_return_token'

/** The placement that waits for a deposit. */
export interface PendingDepositPlacement {
  requestPayload: BatchMakeBetRequest
  maxAvailableStakes: readonly number[]
  slipEventsCount: number
}

/** A deposit that was started from the slip. There is one at a time on a device. */
export interface SlipDepositSession {
  returnPath: string
  /** By the device's clock. */
  createdAt: number
  /** Marks the return as this page's own. */
  returnToken: string
  pending?: PendingDepositPlacement
}

const isFilledText = (value: unknown): value is string => isString(value) && value !== ''

/**
 * A stored value that fails any of these checks is read as no session. For pending, the list names
 * the alternatives: absent, or a complete placement.
 */
const isDepositSession = bindIsValidInterface<SlipDepositSession>({
  returnPath: isFilledText,
  createdAt: isNumberFinite,
  returnToken: isFilledText,
  pending: [
    isUndefined,
    bindIsValidInterface<PendingDepositPlacement>({
      // The server judges what is in it.
      requestPayload: (request): request is BatchMakeBetRequest => isRecord(request),
      maxAvailableStakes: isArrayOfNumbers,
      slipEventsCount: isNumberFinite,
    }),
  ],
})

/** A return leads to another page of this application: not out of it, and not to where the customer already is. */
export function isUnusableBetSlipReturnPath(currentPath: string, returnPath: string): boolean {
  // The path must begin with one slash that no second slash or backslash follows: '/live' passes,
  // while '//host', '/\host' and 'live' do not. Browsers treat a backslash there like a slash, so
  // both forms would lead to another host.
  return !/^\/(?![/\\])/.test(returnPath) || returnPath === currentPath
}

export function useSlipPendingDepositPlaceBetStorage() {
  const pageStorage = useSessionStorageManager()
  const debug = getDebugLogger('slip:deposit')

  function saveSession(session: SlipDepositSession) {
    writeStored(SESSION_KEY, session)
    pageStorage.setItem(TOKEN_KEY, session.returnToken)
  }

  function clearSession() {
    writeStored(SESSION_KEY, undefined)
    pageStorage.removeItem(TOKEN_KEY)
  }

  // Reading can also write: an expired session is cleared on the spot, together with the token.
  function readSession(): SlipDepositSession | null {
    const session = readStored(SESSION_KEY, isDepositSession) ?? null
    if (!session || Date.now() - session.createdAt <= PENDING_DEPOSIT_PLACE_BET_STORAGE_TTL_MS) return session
    debug('storage: pending session expired (TTL); clearing')
    clearSession()
    return null
  }

  function readPendingSession(): SlipDepositSession | null {
    const session = readSession()
    return session?.pending ? session : null
  }

  function isOwnDepositReturn(): boolean {
    const session = readSession()
    // A tab without the token gets null here, which cannot match because a valid session has a
    // non-empty token.
    return !!session && session.returnToken === pageStorage.getItem(TOKEN_KEY)
  }

  function resolveReturnPath(currentPath: string): string | null {
    // An expired or missing session gives undefined, and so ends in null just like an unusable
    // path.
    const returnPath = readSession()?.returnPath
    return returnPath && !isUnusableBetSlipReturnPath(currentPath, returnPath) ? returnPath : null
  }

  return {
    saveSession,
    readPendingSession,
    clearSession,
    hasStoredSession: () => readSession() !== null,
    isOwnDepositReturn,
    resolveReturnPath,
  }
}

/*
 * Keeps a short log of failed connections in storage, rewriting the whole list with each new error
 * while debugging is on.
 */
import type { ApiError } from '@/api/errors/ApiError'
import { isArray } from '@/kernel/guards/guards'
import { isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'

export const API_CONNECTION_ERRORS_KEY = 'ApiConnectionErrors'
const MOST_KEPT = 10

/** The latest connection errors, oldest first. */
export const readConnectionErrors = () => readStored(API_CONNECTION_ERRORS_KEY, isArray) ?? []

/** Only while debugging is on. */
export function recordConnectionError(error?: ApiError): void {
  if (!isDebugEnabled()) return
  const record = { date: new Date().toISOString(), ...(error?.toJSON() ?? { name: 'Unknown error' }) }
  // With ten entries stored, an eleventh makes eleven, and slice(-10) drops the first, which is
  // the oldest.
  writeStored(API_CONNECTION_ERRORS_KEY, [...readConnectionErrors(), record].slice(-MOST_KEPT))
}

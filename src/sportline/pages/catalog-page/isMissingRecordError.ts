import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { SportlineRestErrorCode } from '@/sportline/data/wire/SportlineRestErrorCode'

/** The server knows no such sport, region or league. It says so with the same code as for an event. */
export function isMissingRecordError(error: unknown): boolean {
  return SportlineRestErrorCode.MISSING_EVENT.equals(toAbstractError(error).code)
}

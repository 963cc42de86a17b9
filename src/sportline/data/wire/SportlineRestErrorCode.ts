import { AppErrorCode } from '@/kernel/errors/app/AppErrorCode'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'

export class SportlineRestErrorCode extends AppErrorCode {
  static readonly MISSING_EVENT = new SportlineRestErrorCode('MISSING')
  /** The change tag is out of date: fetch the new one and ask again. */
  static readonly INVALID_CTAG = new SportlineRestErrorCode('INVALID_CODE')
  /** No refusal, but the `vtag` of an answer that could not be served as changes. */
  static readonly INVALID_VTAG = new SportlineRestErrorCode('invalid')
  static readonly MISSING_EVENT_STATISTIC = new SportlineRestErrorCode('UNKNOWN_EVENT_ID')
}

/** True when the list has to be loaded in full. */
export function isInvalidVTagError(list?: { vtag?: string } | null): boolean {
  return !!list?.vtag && SportlineRestErrorCode.INVALID_VTAG.equals(list.vtag)
}

export function isStatisticNotFoundError(error: unknown): boolean {
  return SportlineRestErrorCode.MISSING_EVENT_STATISTIC.equals(toAbstractError(error).code)
}

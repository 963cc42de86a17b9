import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { toAbstractError } from './UnexpectedError'

/** For a failure that the screen tells of by itself: it is recorded and can end an expired session, but opens no dialog. */
export function reportQuietly(failure: unknown): void {
  const error = toAbstractError(failure)
  error.silent = true
  useEventsBus().emit(BusEvent.HANDLE_ERROR, { error })
}

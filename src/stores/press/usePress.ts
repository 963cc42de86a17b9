import { effectScope, readonly, ref } from 'vue'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { showOutcomeUnknown } from './showOutcomeUnknown'

/** "unknown": the answer was lost, so the server may or may not have acted. */
export type PressOutcome<Result> = { status: 'done'; result: Result } | { status: 'refused' | 'unknown'; error: Error }

/** Each may be asynchronous, and the press lasts until it has ended. What one throws does not change the outcome. */
export interface PressHandlers<Args extends unknown[], Result> {
  onDone?(result: Result, ...args: Args): unknown
  /** Unless given, the error dialog shows the server's reason. */
  onRefused?(error: Error, ...args: Args): unknown
  /** Unless given, a dialog says that we do not know whether it went through. */
  onUnknown?(error: Error, ...args: Args): unknown
  /** Runs after any of the three: the place to reload what may have changed. */
  onSettled?(...args: Args): unknown
}

/** `NoInfer` for a list of arguments. The built-in one would refuse a handler that takes only the first few. */
type Given<Args> = [Args][Args extends unknown ? 0 : never]

function showError(error: Error): void {
  useEventsBus().emit(BusEvent.HANDLE_ERROR, { error })
}

/**
 * A press that moves money, points, spins or prizes. `send` makes the one mutation, and throws when the answer is a no.
 * What follows from it belongs in the handlers, where a failure cannot pass for the mutation's.
 */
export function usePress<Args extends unknown[], Result>(
  send: (...args: Args) => Promise<Result>,
  handlers: PressHandlers<Given<Args>, NoInfer<Result>> = {},
) {
  const isPending = ref(false)
  const latest = createLatestGuard()

  async function attempt(args: Args): Promise<PressOutcome<Result>> {
    try {
      return { status: 'done', result: await send(...args) }
    } catch (failure) {
      return { status: isAnswerLost(failure) ? 'unknown' : 'refused', error: toAbstractError(failure) }
    }
  }

  async function announce(outcome: PressOutcome<Result>, args: Args): Promise<unknown> {
    if (outcome.status === 'done') return handlers.onDone?.(outcome.result, ...args)
    const { error } = outcome
    if (outcome.status === 'refused') {
      // An expired session is the whole app's business, whatever the caller does about refusals.
      if (!handlers.onRefused || error instanceof GqlApiSessionExpiredError) return showError(error)
      return handlers.onRefused(error, ...args)
    }
    reportQuietly(error)
    return handlers.onUnknown ? handlers.onUnknown(error, ...args) : showOutcomeUnknown()
  }

  function drop() {
    latest.cancel()
    isPending.value = false
  }

  /** In a scope of its own: a press outlives the screen on which it was made. */
  function dropAtLogout() {
    const scope = effectScope(true)
    scope.run(() => onLogout(drop))
    return scope
  }

  async function carryOut(args: Args): Promise<PressOutcome<Result> | undefined> {
    const isCurrent = latest.start()
    const logoutWatch = dropAtLogout()
    const outcome = await attempt(args)
    for (const step of [() => announce(outcome, args), async () => handlers.onSettled?.(...args)]) {
      if (isCurrent()) await step().catch(reportQuietly)
    }
    logoutWatch.stop()
    if (!isCurrent()) return undefined
    isPending.value = false
    return outcome
  }

  /** Never rejects. Gives `undefined` when it was ignored for an earlier press, or when a logout came in between. */
  async function press(...args: Args): Promise<PressOutcome<Result> | undefined> {
    if (isPending.value) return undefined
    isPending.value = true
    const outcome = carryOut(args)
    useSnackbarsStore().keepPageUntil(outcome)
    return outcome
  }

  return { press, isPending: readonly(isPending) }
}

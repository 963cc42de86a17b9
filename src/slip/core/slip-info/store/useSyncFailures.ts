import { ApiError } from '@/api/errors/ApiError'
import { GqlApiServiceSuspendedError } from '@/api/errors/subRequestErrors'
import { ApiTechnicalError } from '@/api/errors/transportErrors'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { AddSlipEntriesError } from '@/slip/core/entries/AddSlipEntriesError'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { BetSlipWarningTypes } from '@/slip/core/root/slipWarning'
import type { AddingError } from '@/slip/core/slip-info/answerReaders'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

const ADDING_WARNINGS: Record<AddSlipEntriesError, BetSlipWarningTypes> = {
  [AddSlipEntriesError.LIMIT]: BetSlipWarningTypes.MARKET_STATUS_LIMIT,
  [AddSlipEntriesError.DUPLICATE]: BetSlipWarningTypes.MARKET_STATUS_DUPLICATE,
}

/** What happens when the server refuses an adding, or cannot be asked. */
export function useSyncFailures(
  state: SlipState,
  { updates, answers, reports }: Pick<SlipModules, 'updates' | 'answers' | 'reports'>,
) {
  const bus = useEventsBus()

  function cancelSlipAdding() {
    state.markLocalChange()
    state.wantedSlipType.value = null
    state.forgetEntries(state.slipEntryCache.value.map(getSlipEntryId))
    // The adding may have chosen a mode that the remaining entries are too few for.
    answers.matchSlipType()

    if (state.slipEntries.value.length > 0) {
      updates.enableUpdates()
      // The adding may have overtaken the answer to an earlier change.
      return updates.runBackgroundUpdate()
    }
    bus.emit(BusEvent.CLAIM_TO_SLIP_CLOSE, {})
  }

  function onAddingToSlipError({ message, entriesError }: AddingError) {
    if (entriesError === AddSlipEntriesError.LIMIT) reports.logLimitProblem()
    cancelSlipAdding()
    const type = entriesError ? ADDING_WARNINGS[entriesError] : BetSlipWarningTypes.GENERIC_WARNING
    bus.emit(BusEvent.SHOW_SLIP_MODAL_WARNING, { type, message })
  }

  /** The slip stays as it is, and locked, until the customer retries or closes the warning. */
  function handleRoundFailure(error: unknown) {
    if (error instanceof GqlApiServiceSuspendedError) return onAddingToSlipError({ message: error.message })
    logger.error('Unable to sync the slip', error)
    // The connection notice has asked already, and was closed.
    if (error instanceof ApiError && error.isRetryDeclined) return cancelSlipAdding()
    const isTechnical = error instanceof ApiTechnicalError || error instanceof UnreadableAnswerError
    const type = isTechnical ? BetSlipWarningTypes.TECHNICAL_ERROR : BetSlipWarningTypes.CONNECTION_ERROR
    bus.emit(BusEvent.SHOW_SLIP_MODAL_WARNING, { type })
  }

  return { cancelSlipAdding, onAddingToSlipError, handleRoundFailure }
}

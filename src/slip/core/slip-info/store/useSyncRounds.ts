import { watch } from 'vue'
import { SlipStatus } from '@/api/enums/bets'
import type { BatchedSlipInfo } from '@/api/types/bets/slip'
import { sleep } from '@/kernel/async/sleep'
import { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { checkIfNotAllSuitableBBSelectionsLoaded, checkSlipSyncErrors } from '@/slip/core/slip-info/answerReaders'
import { getSafeSlipType, shouldForceSingleMode, SINGLE_SLIP_TYPE } from '@/slip/core/slip-info/slipTypeRules'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'
import { requireAnswer } from './useSlipRequests'

export interface SyncOptions {
  isAdding?: boolean
  newSlipType?: string | null
  /** Takes the answer's odds as the agreed ones, except those that the customer has to accept. */
  refreshOriginalOdds?: boolean
  /** Reported when the round breaks up a bet builder. */
  updateReason?: BuilderDestroyedReason
  bbRetryCount?: number
}

/** Rows that change under the opening sheet make it stutter. */
const ANIMATION_PAUSE_MS = 100
const BET_BUILDER_PAUSE_MS = 200
const MAX_BET_BUILDER_RE_REQUESTS = 5

/** The round that follows each local change: all entries go to the server, and its answer comes back into the slip. */
export function useSyncRounds(
  state: SlipState,
  modules: Pick<SlipModules, 'prices' | 'requests' | 'answers' | 'questions' | 'updates' | 'failures' | 'reports'>,
) {
  const { prices, requests, answers, questions, updates, failures, reports } = modules
  const view = useSlipViewSettingsStore()
  const freebets = useFreebetStore()
  const { timeout: betBuilderPause } = useModuleTimeout('bet-builder-selections-re-request', BET_BUILDER_PAUSE_MS)

  /** Holds while the last round is under way and no change has overtaken it. */
  let isRoundCurrent: (() => boolean) | undefined
  /** Holds after a failed round, until the customer has answered its warning. */
  let isFailureCurrent: (() => boolean) | undefined

  function finishRound(answer: BatchedSlipInfo, { refreshOriginalOdds, updateReason }: SyncOptions) {
    const hadBetBuilder = state.hasConfirmedBetBuilder.value
    answers.applyBatchedSlipInfoUpdate({ updatedSlipInfo: answer })
    if (refreshOriginalOdds) prices.acceptAllowedOdds()
    state.wantedSlipType.value = null
    answers.matchSlipType()
    freebets.checkIfNeedToCancelFreebet(state.betMode.value)
    // Whoever has changed the slip goes on with the total that has come of it.
    questions.noteLeftOut()

    if (state.hasConfirmedBetBuilder.value === hadBetBuilder) return
    if (hadBetBuilder) reports.reportBuilderDestroyed(updateReason ?? BuilderDestroyedReason.UNKNOWN)
    else reports.reportBuilderFormed()
  }

  async function runRound(options: SyncOptions, isCurrent: () => boolean) {
    const { isAdding, updateReason, bbRetryCount = 0 } = options
    const entries = state.allEntries.value
    const wanted = state.wantedSlipType.value
    const slipType = getSafeSlipType(wanted ?? state.slipType.value, entries.length)
    const answer = requireAnswer(await requests.askAboutOwnSlip({ entries, slipType, isSlipTypeChanged: !!wanted }))
    if (!isCurrent()) return
    updates.noteAnswer()

    const [record, ...otherRecords] = answer.slipEntries
    const statuses = answer.slipEntries.map(({ status }) => status)
    if (isAdding && statuses.some((status) => status !== SlipStatus.OK)) {
      reports.logEntries('Problem on adding to the betslip', entries, { statuses })
    }

    if (slipType !== SINGLE_SLIP_TYPE && shouldForceSingleMode(answer)) {
      questions.takeApart(slipType ?? '')
      return syncAddedSlipItems({
        newSlipType: SINGLE_SLIP_TYPE,
        updateReason: BuilderDestroyedReason.BET_MODE_CHANGED,
      })
    }
    const refusal = isAdding && record && otherRecords.length === 0 && checkSlipSyncErrors(record)
    if (refusal) return failures.onAddingToSlipError(refusal)

    if (view.isLeaveEnterAnimationPlaying) await sleep(ANIMATION_PAUSE_MS)
    if (!isCurrent()) return
    finishRound(answer, options)

    if (!checkIfNotAllSuitableBBSelectionsLoaded(answer) || bbRetryCount >= MAX_BET_BUILDER_RE_REQUESTS) {
      return updates.enableUpdates()
    }
    await sleep(betBuilderPause.value)
    if (isCurrent()) void syncAddedSlipItems({ updateReason, bbRetryCount: bbRetryCount + 1 })
  }

  async function syncAddedSlipItems(options: SyncOptions = {}): Promise<void> {
    if (state.allEntries.value.length === 0) return
    if (options.newSlipType) state.wantedSlipType.value = options.newSlipType
    const isCurrent = state.noteLocalChanges()
    isRoundCurrent = isCurrent
    isFailureCurrent = undefined
    try {
      await runRound(options, isCurrent)
    } catch (error) {
      // The round of a later change answers for the slip now.
      if (!isCurrent()) return
      isFailureCurrent = isCurrent
      failures.handleRoundFailure(error)
    } finally {
      if (isRoundCurrent === isCurrent) isRoundCurrent = undefined
    }
  }

  /** For a change that needs no round of its own. A round that it overtakes starts again, or nobody would end it. */
  function markQuietChange() {
    const hasOvertakenRound = isRoundCurrent?.()
    state.markLocalChange()
    if (hasOvertakenRound) queueMicrotask(() => void syncAddedSlipItems())
  }

  /** For a warning that nobody saw, or that went away unanswered: the slip would stay locked. */
  function repeatFailedRound() {
    if (isFailureCurrent?.()) void syncAddedSlipItems()
  }

  watch(useOddsSettings().currentOddsType, () => {
    // The round would save a placed slip for a second bet.
    if (state.allEntries.value.length === 0 || state.isUnderPlacement.value) return
    updates.disableUpdates()
    void syncAddedSlipItems({ refreshOriginalOdds: true })
  })

  return { syncAddedSlipItems, repeatFailedRound, markQuietChange }
}

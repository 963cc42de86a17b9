import { onScopeDispose } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { Timer } from '@/kernel/time/Timer'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import type { SlipState } from './slipState'
import type { SlipAnswers } from './useSlipAnswers'
import type { SlipRequests } from './useSlipRequests'

export type BackgroundUpdates = ReturnType<typeof useBackgroundUpdates>

/** Re-syncs the slip while it is idle. */
export function useBackgroundUpdates(
  state: SlipState,
  { requests, answers }: { requests: SlipRequests; answers: SlipAnswers },
) {
  const { slipEventsUpdateInterval } = useSlipSiteConfigSettings()
  const unlessOvertaken = createOvertakingGuard()
  let updatesLocked = false
  let interval: number | undefined
  const freshness = useListFreshness({
    period: slipEventsUpdateInterval,
    isPolled: () => interval !== undefined && !updatesLocked && state.slipEntries.value.length > 0,
  })

  async function runBackgroundUpdate() {
    const entries = state.slipEntries.value
    if (entries.length === 0 || updatesLocked) return
    const isUnchanged = state.noteLocalChanges()
    const question = { entries, slipType: state.slipType.value }
    const answer = await unlessOvertaken(requests.askAboutOwnSlip(question, { silent: true }))
    freshness.noteAnswer()
    if (!answer || updatesLocked || !isUnchanged()) return
    answers.passOnBetBuilderInfo(answer)
    answers.applyBatchedSlipInfoUpdate({ updatedSlipInfo: answer, isBackgroundUpdate: true })
  }

  function enableUpdates() {
    updatesLocked = false
    // The round before has brought the odds.
    freshness.noteAnswer()
    // A failure is silent, and left to the application's handler. The next tick tries again.
    interval ??= Timer.setInterval(() => void runBackgroundUpdate(), slipEventsUpdateInterval.value)
  }

  /** For a change or a placement: no answer that was asked for earlier may touch the slip any more. */
  function disableUpdates() {
    state.markLocalChange()
    updatesLocked = true
    Timer.clearInterval(interval)
    interval = undefined
  }

  onScopeDispose(disableUpdates)

  return {
    /** No answer has come for so long that nobody stands by the live odds any more. */
    areOddsOld: freshness.isOld,
    runBackgroundUpdate,
    enableUpdates,
    disableUpdates,
    /** Locks for a moment, and leaves the interval running. */
    setUpdateLockStatus: (isLocked: boolean) => void (updatesLocked = isLocked),
  }
}

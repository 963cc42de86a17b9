import { onScopeDispose } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { onLogin } from '@/stores/auth/logoutHooks'
import { useModulesSyncStore } from '@/stores/sync/useModulesSyncStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** The phone has slept, or answers get lost. */
const LONG_SILENCE_MS = 10 * SECOND_MS

/** Re-syncs the slip while it is idle. */
export function useBackgroundUpdates(
  state: SlipState,
  { requests, answers }: Pick<SlipModules, 'requests' | 'answers'>,
) {
  const { slipEventsUpdateInterval } = useSlipSiteConfigSettings()
  const unlessOvertaken = createOvertakingGuard()
  let updatesLocked = false
  let interval: number | undefined
  let answeredAt = 0
  const freshness = useListFreshness({
    period: slipEventsUpdateInterval,
    isPolled: () => interval !== undefined && !updatesLocked && state.slipEntries.value.length > 0,
  })

  function noteAnswer() {
    answeredAt = ServerDate.now()
    freshness.noteAnswer()
  }

  /** `isForBet` asks in spite of a lock, for the customer waits. Nothing else may touch a slip that is being placed. */
  async function runBackgroundUpdate({ isForBet = false } = {}) {
    const isLocked = () => !isForBet && (updatesLocked || state.isUnderPlacement.value)
    const entries = state.slipEntries.value
    if (entries.length === 0 || isLocked()) return
    const isUnchanged = state.noteLocalChanges()
    const question = { entries, slipType: state.slipType.value }
    const answer = await unlessOvertaken(requests.askAboutOwnSlip(question, { silent: true }))
    if (!answer || isLocked() || !isUnchanged()) return
    noteAnswer()
    answers.applyBatchedSlipInfoUpdate({ updatedSlipInfo: answer, isBackgroundUpdate: true })
  }

  function enableUpdates() {
    updatesLocked = false
    // The round before has brought the odds, or else the next tick has its time to do so.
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

  // The app is back from the background, where the interval may have slept.
  useModulesSyncStore().watchGlobalSyncState(() => interval !== undefined && void runBackgroundUpdate())
  // Which bonuses can pay, only the customer's own answer says.
  onLogin(() => void runBackgroundUpdate())
  onScopeDispose(disableUpdates)

  return {
    /** No answer has come for so long that nobody stands by the live odds any more. */
    areOddsOld: freshness.isOld,
    /** What was polled may have changed since, be it what a bet does not name: its tax, or the customer's policy. */
    isLongSilent: () => Math.abs(ServerDate.now() - answeredAt) > LONG_SILENCE_MS,
    /** For each answer that the slip takes as a whole. */
    noteAnswer,
    runBackgroundUpdate,
    enableUpdates,
    disableUpdates,
    /** Locks for a moment, and leaves the interval running. */
    setUpdateLockStatus: (isLocked: boolean) => void (updatesLocked = isLocked),
  }
}

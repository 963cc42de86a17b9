import { useGraphqlClient } from '@/api/connection/apiClients'
import type { BatchedSlipInfo, SlipEntry } from '@/api/types/bets/slip'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { buildSlipInfoRequest, requestBatchedSlipInfo } from '@/slip/core/slip-info/slipInfoRequest'
import { getSafeSlipType } from '@/slip/core/slip-info/slipTypeRules'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

interface Question {
  entries: readonly SlipEntry[]
  /** Is fitted to the number of entries. */
  slipType?: string | null
  isSlipTypeChanged?: boolean
  currentComboDaysId?: number | null
}

export function requireAnswer(answer: BatchedSlipInfo | null): BatchedSlipInfo {
  if (!answer) throw new Error('Unable to get slip data')
  return answer
}

/** Asks the server what it makes of some entries. */
export function useSlipRequests(state: SlipState, { saving, wager }: Pick<SlipModules, 'saving' | 'wager'>) {
  const freebets = useFreebetStore()
  const stream = useSlipStreamModeStore()
  const { currentOddsType } = useOddsSettings()

  function ask(question: Question, { needSave = false, silent = false } = {}) {
    const request = buildSlipInfoRequest({
      ...question,
      slipType: getSafeSlipType(question.slipType, question.entries.length),
      oddsType: currentOddsType.value,
      freeBetId: freebets.activeFreeBetId,
      bonusId: wager.currentBonusId.value,
      needSave,
    })
    return requestBatchedSlipInfo(useGraphqlClient(), request, { silent })
  }

  return {
    /** About the slip as it stands. The server keeps it when it is the place where slips are saved. */
    askAboutOwnSlip(question: Question, { silent = false } = {}) {
      // The check before a bet can reach the server after the bet itself, and must not bring the placed slip back.
      const needSave = saving.isSavedOnServer.value && !stream.isStreamMode && !state.isUnderPlacement.value
      return ask({ ...question, currentComboDaysId: state.currentComboDaysId.value }, { silent, needSave })
    },
    /** About a slip that is yet to be loaded. */
    askAboutLoadedSlip: async (question: Question) => requireAnswer(await ask(question)),
  }
}

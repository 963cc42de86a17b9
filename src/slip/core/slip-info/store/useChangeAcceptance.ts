import { ref, watch } from 'vue'
import { PriceChangePolicy } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { logger } from '@/kernel/logging/logger'
import { SECOND_MS } from '@/kernel/time/durations'
import { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { getSlipEntriesWithChangedStatus, withoutPriceStatus } from '@/slip/core/entries/entryLists'
import { findSlipEntryById, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { clearStatusOnBatchedSlipInfo } from '@/slip/core/slip-info/answerReaders'
import { clearOldRunnerInfo, replaceOriginalOddsValues } from '@/slip/core/slip-info/betsInfoUpdates'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePriceChangePolicy } from '@/stores/customer/usePriceChangePolicy'
import { useUserStore } from '@/stores/user/useUserStore'
import type { SlipAmounts } from './deriveSlipAmounts'
import type { BetQuestion, SlipChanges } from './deriveSlipChanges'
import type { SlipState } from './slipState'
import type { BackgroundUpdates } from './useBackgroundUpdates'
import type { PriceAgreement } from './usePriceAgreement'
import type { SlipAnswers } from './useSlipAnswers'
import type { SlipRemoving } from './useSlipRemoving'
import type { SlipReports } from './useSlipReports'
import type { SlipSaving } from './useSlipSaving'
import type { SlipStakes } from './useSlipStakes'
import type { SyncRounds } from './useSyncRounds'

interface Modules {
  changes: SlipChanges
  amounts: SlipAmounts
  prices: PriceAgreement
  answers: SlipAnswers
  stakes: SlipStakes
  saving: SlipSaving
  updates: BackgroundUpdates
  rounds: SyncRounds
  removing: SlipRemoving
  reports: SlipReports
}

/** A slower answer would keep the bet itself waiting. */
const PRICE_CHECK_TIMEOUT_MS = 10 * SECOND_MS

/** Accepting covers what the customer sees. A price that moves again meanwhile has to be accepted again. */
export function useChangeAcceptance(state: SlipState, modules: Modules) {
  const { changes, amounts, prices, answers, stakes, saving, updates, rounds, removing, reports } = modules
  const { betsInfo, slipEntries, customWarningMessage } = state
  const { isLoggedIn } = useIsLoggedIn()
  const { savePriceChangePolicy } = usePriceChangePolicy()
  const user = useUserStore()

  const isPendingChanges = ref(false)

  function acceptPrices(accepted: readonly SlipEntry[]) {
    betsInfo.value = replaceOriginalOddsValues(betsInfo.value, accepted)
    state.setRecords(
      state.records.value.map((record) => ({
        ...record,
        entries: record.entries.map((entry) => (accepted.includes(entry) ? withoutPriceStatus(entry) : entry)),
      })),
    )
  }

  function acceptEntriesReplace() {
    betsInfo.value = clearOldRunnerInfo(betsInfo.value)
  }

  function answerQuestion(question: BetQuestion) {
    if (question !== 'tax') return stakes.answerBetQuestion(question)
    prices.acceptTerms({ isTax: true })
    saving.saveToLocalStorage()
  }

  async function acceptSlipChanges() {
    if (changes.openQuestion.value) return answerQuestion(changes.openQuestion.value)
    updates.disableUpdates()
    customWarningMessage.value = ''
    isPendingChanges.value = true
    try {
      reports.logEntries('Betslip changes accepted', slipEntries.value)
      prices.acceptTerms()
      if (changes.marketsChanged.value) {
        const lostIds = getSlipEntriesWithChangedStatus(slipEntries.value).map(getSlipEntryId)
        if (lostIds.length === state.slipEventsCount.value) return removing.removeBetEvents()
        removing.dropEntries(lostIds)
      }
      if (changes.pricesChanged.value) acceptPrices(slipEntries.value)
      if (changes.entriesHasChanged.value) acceptEntriesReplace()
      saving.saveToLocalStorage()
      await rounds.syncAddedSlipItems({ updateReason: BuilderDestroyedReason.ACCEPT_SLIP_CHANGES })
    } finally {
      isPendingChanges.value = false
    }
  }

  async function acceptSinglePriceChanges(id: string) {
    const entry = findSlipEntryById(id, slipEntries.value)
    if (!entry) return
    const wasReplaced = !!betsInfo.value[id]?.oldRunnerName
    reports.logEntries('Betslip changes accepted', [entry])
    rounds.markQuietChange()
    acceptPrices([entry])
    betsInfo.value = clearOldRunnerInfo(betsInfo.value, id)
    stakes.agreeToSingle(id)
    saving.saveToLocalStorage()

    if (wasReplaced) state.awaitingMatchingAnswer.value = false
    else await updates.runBackgroundUpdate()
  }

  /** A price can have risen since it was agreed, and whoever presses has seen the higher one. */
  function agreeToShownPrices() {
    const allowed = state.combinedEntriesInfo.value.filter(({ matchedPriceChangePolicy }) => matchedPriceChangePolicy)
    betsInfo.value = replaceOriginalOddsValues(betsInfo.value, allowed)
    prices.acceptTerms()
    prices.acceptTerms({ isTax: true })
  }

  /** Asks for the prices once more, right before a bet that relies on them. Answers whether it stands as agreed. */
  async function checkPrices(): Promise<boolean> {
    agreeToShownPrices()
    const isPolicyOld = updates.isLongSilent()
    const pricing = updates.runBackgroundUpdate({ isForBet: true })
    const promise = Promise.allSettled([pricing, isPolicyOld && user.loadCustomerData(true)])
    try {
      await promiseTimeout({ promise, timeout: PRICE_CHECK_TIMEOUT_MS })
    } catch (error) {
      logger.warn('Unable to check the prices before a bet', error)
    }
    return !amounts.isBetIncomplete.value && !changes.mustAcceptChanges.value
  }

  async function allowTotalHandicapChanges() {
    const saved = savePriceChangePolicy({ totalHandicapPriceChangePolicy: PriceChangePolicy.ALLOW_CHANGES })
    acceptEntriesReplace()
    await saved
  }

  function resetPriceChangesError() {
    customWarningMessage.value = ''
    const held = state.batchedSlipInfo.value
    if (!held) return
    answers.applyBatchedSlipInfoUpdate({
      updatedSlipInfo: clearStatusOnBatchedSlipInfo(held),
      isBackgroundUpdate: true,
    })
  }

  // The customer's policy arrives a moment after the login.
  watch(
    () => isLoggedIn.value && changes.autoAcceptTotalHandicapChanges.value,
    (isAutomatic) => isAutomatic && acceptEntriesReplace(),
  )

  return {
    isPendingChanges,
    acceptSlipChanges,
    acceptSinglePriceChanges,
    needsPriceCheck: () => prices.reliesOnBoost.value || updates.isLongSilent(),
    checkPrices,
    acceptEntriesReplace,
    allowTotalHandicapChanges,
    resetPriceChangesError,
    setCustomWarningMessage: (message = '') => void (customWarningMessage.value = message),
  }
}

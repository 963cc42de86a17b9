/*
 * Takes the customer's consent to what has changed: to the whole slip, to one single, or to the
 * prices on show when a bet is pressed. Consent makes the present odds the agreed ones and takes
 * the price marks off the records, after which the slip is asked about again, in a full round or a
 * background update. An open question is settled first and by itself. The check before a bet
 * agrees to what is shown, asks for fresh prices, and then judges whether anything new has to be
 * accepted.
 */
import { ref, watch } from 'vue'
import { PriceChangePolicy } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { logger } from '@/kernel/logging/logger'
import { SECOND_MS } from '@/kernel/time/durations'
import { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { getLastingSlipEntries, withoutPriceStatus } from '@/slip/core/entries/entryLists'
import { findSlipEntryById, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { clearStatusOnBatchedSlipInfo } from '@/slip/core/slip-info/answerReaders'
import { clearOldRunnerInfo, replaceOriginalOddsValues } from '@/slip/core/slip-info/betsInfoUpdates'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePriceChangePolicy } from '@/stores/customer/usePriceChangePolicy'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** A slower answer would keep the bet itself waiting. */
const PRICE_CHECK_TIMEOUT_MS = 10 * SECOND_MS

/** Accepting covers what the customer sees. A price that moves again meanwhile has to be accepted again. */
export function useChangeAcceptance(
  state: SlipState,
  modules: Pick<
    SlipModules,
    'changes' | 'amounts' | 'prices' | 'answers' | 'questions' | 'updates' | 'rounds' | 'removing' | 'reports'
  >,
) {
  const { changes, amounts, prices, answers, questions, updates, rounds, removing, reports } = modules
  const { betsInfo, slipEntries, customWarningMessage } = state
  const { isLoggedIn } = useIsLoggedIn()
  const { savePriceChangePolicy } = usePriceChangePolicy()

  const isPendingChanges = ref(false)

  function acceptPrices(accepted: readonly SlipEntry[]) {
    betsInfo.value = replaceOriginalOddsValues(betsInfo.value, accepted)
    // Entries are matched by identity, not by id: a copy with the same id would keep its price
    // status.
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

  /** Closed selections only leave the slip. What else has changed is asked about after that. */
  async function acceptSlipChanges() {
    const question = changes.openQuestion.value
    question?.agree()
    questions.noteAgreedStakes()
    // A press that answers a question goes no further. Changed prices or closed markets need a
    // press of their own.
    if (question) return
    updates.disableUpdates()
    customWarningMessage.value = ''
    isPendingChanges.value = true
    try {
      reports.logEntries('Betslip changes accepted', slipEntries.value)
      if (changes.marketsChanged.value) {
        const lasting = getLastingSlipEntries(slipEntries.value)
        // With nothing left to bet on, the whole selection is removed and no round starts here.
        // The await keeps isPendingChanges true until the removal is done.
        if (lasting.length === 0) return await removing.removeMultipleBets(state.selectedIds.value)
        // Of three selections with one closed, the two others stay. Their prices are not accepted
        // in this branch, so a change in them still has to be agreed to after the round.
        removing.dropEntries(slipEntries.value.filter((entry) => !lasting.includes(entry)).map(getSlipEntryId))
      } else {
        prices.acceptTerms()
        if (changes.pricesChanged.value) acceptPrices(slipEntries.value)
        acceptEntriesReplace()
      }
      await rounds.syncAddedSlipItems({ updateReason: BuilderDestroyedReason.ACCEPT_SLIP_CHANGES })
    } finally {
      // Falls after a failure as well, while the error itself still reaches the caller.
      isPendingChanges.value = false
    }
  }

  async function acceptSinglePriceChanges(id: string) {
    const entry = findSlipEntryById(id, slipEntries.value)
    if (!entry) return
    // Has to be read before clearOldRunnerInfo wipes the name further down.
    const wasReplaced = !!betsInfo.value[id]?.oldRunnerName
    reports.logEntries('Betslip changes accepted', [entry])
    rounds.markQuietChange()
    acceptPrices([entry])
    betsInfo.value = clearOldRunnerInfo(betsInfo.value, id)
    questions.agreeToSingle(id)

    if (wasReplaced) state.awaitingMatchingAnswer.value = false
    else await updates.runBackgroundUpdate()
  }

  /** A price can have risen since it was agreed, and whoever presses has seen the higher one. */
  function agreeToShownPrices() {
    // Three steps, for each covers another part: the odds that the customer's policy allows, then
    // all terms but the tax, then the tax. Odds against the policy are left for the customer to
    // accept.
    prices.acceptAllowedOdds()
    prices.acceptTerms()
    prices.acceptTerms({ isTax: true })
  }

  /** Asks for the prices right before a bet, after a long silence. Answers whether it stands as agreed. */
  async function checkPrices(): Promise<boolean> {
    // Agreeing has to come before asking. The other way round, it would accept prices that the
    // answer has just brought and nobody has seen.
    agreeToShownPrices()
    try {
      await promiseTimeout({
        promise: updates.runBackgroundUpdate({ isForBet: true }),
        timeout: PRICE_CHECK_TIMEOUT_MS,
      })
    } catch (error) {
      logger.warn('Unable to check the prices before a bet', error)
    }
    // A failed request is logged and no more, so the state held by now decides, with or without a
    // fresh answer.
    return !amounts.isBetIncomplete.value && !changes.mustAcceptChanges.value
  }

  async function allowTotalHandicapChanges() {
    const saved = savePriceChangePolicy({ totalHandicapPriceChangePolicy: PriceChangePolicy.ALLOW_CHANGES })
    // The old names go without waiting for the save. A failed save still reaches the caller
    // through the await below.
    acceptEntriesReplace()
    await saved
  }

  function resetPriceChangesError() {
    customWarningMessage.value = ''
    const held = state.batchedSlipInfo.value
    if (!held) return
    // Sends the held records, with their status cleared, down the same road as an answer, so no
    // request is needed.
    answers.applyBatchedSlipInfoUpdate({
      updatedSlipInfo: clearStatusOnBatchedSlipInfo(held),
      isBackgroundUpdate: true,
    })
  }

  // The customer's policy arrives a moment after the login.
  watch(
    () => isLoggedIn.value && state.autoAcceptTotalHandicapChanges.value,
    (isAutomatic) => isAutomatic && acceptEntriesReplace(),
  )

  return {
    isPendingChanges,
    acceptSlipChanges,
    acceptSinglePriceChanges,
    needsPriceCheck: updates.isLongSilent,
    checkPrices,
    acceptEntriesReplace,
    allowTotalHandicapChanges,
    resetPriceChangesError,
    setCustomWarningMessage: (message = '') => void (customWarningMessage.value = message),
  }
}

/*
 * Describes the result screen of a placed bet as one computed view: icon, tone, texts, terms and
 * actions. The root context supplies the mode and the counts, and the placing store the terms of
 * the bet and any doubts about it. One of four describing functions is picked from these, and
 * their buttons mostly share `logged` and `leave`, which tie a click to its log entry and to what
 * stays in the slip.
 */
import { computed } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import { ActionEventId } from '@/slip/core/analytics/slipEventEnums'
import { getDepositReturnErrorMessage } from '@/slip/core/deposit/getDepositReturnErrorMessage'
import { getSelectionDetails } from '@/slip/core/entries/competitors'
import { BetSlipResultState, LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipShare } from '@/slip/core/sharing/useSlipShare'
import { useSlipRootContext } from '@/slip/screens/slipContext'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

interface ResultAction {
  label: string
  run: () => unknown
}

export interface ResultTerm {
  label: string
  value: string
  /** Takes a line of its own. */
  isWide?: boolean
}

interface ResultView {
  iconName: IconName
  tone: 'success' | 'warning' | 'danger'
  title: string
  text?: string
  /** What is bet on, what it costs, and what it can bring. */
  terms?: ResultTerm[]
  /** What to read before anything else. */
  advice?: string
  /** The first is the main one. */
  actions: ResultAction[]
}

/** What is shown after placing, and the ways out of it. */
export function useSlipResult() {
  const { $t } = useI18n()
  const root = useSlipRootContext()
  const placing = usePlaceBetStore()
  const slip = useSlipInfoStore()
  const formatMoney = useFormatMoney()
  const { isCustomerBetShareEnabled, shareLastBet } = useSlipShare()

  // The click is logged before `run`, because running may reset or leave the result that the entry
  // is about.
  function logged(label: string, id: ActionEventId, run: () => unknown, message?: string): ResultAction {
    return {
      label,
      run() {
        root.logActionButtonClick(id, message)
        return run()
      },
    }
  }

  // Returns a handler and does nothing yet, so a choice can be bound while the view is being
  // built.
  const leave = (choice: LeaveSlipResultChoice) => () => {
    root.handleSlipResultLeave(choice)
    // The slip is cleared once its sheet has closed, and over a stream it has none.
    if (root.isStreamMode) root.onDisplayAnimationEnd(false)
  }

  function describeSelections(entries: readonly SlipEntry[]): ResultTerm {
    const [first] = entries
    // A lone selection is shown by name. Several are shown as a count under the kind of bet, so
    // four selections in a system read "System 3 of 4" with the count as the value.
    if (first && entries.length === 1) return { label: getSelectionDetails(first), value: first.runnerName ?? '' }
    const isSystem = root.betSlipMainProps.betMode === SlipTypeId.SYSTEM
    return {
      label: isSystem ? `${$t('JAVA_ACCHITEM_SYSTEM')} ${slip.systemName ?? ''}` : $t('JAVA_ACCHITEM_COMBI'),
      value: $t('TOVU_SLIP_SELECTIONS_COUNT', { count: String(entries.length) }),
    }
  }

  function describeTerms() {
    // Without placed terms the view has no list of terms at all.
    if (!placing.placedTerms) return undefined
    const { stake, isFreeBet, odds, win, entries, isFromBonusWallet } = placing.placedTerms
    // Entries and odds are left out when missing, so no line appears without a value. Stake and
    // win are listed in every case.
    return [
      ...(entries ? [{ ...describeSelections(entries), isWide: true }] : []),
      { label: isFreeBet ? $t('TOVU_SLIP_FREEBET') : $t('TOVU_SLIP_STAKE'), value: formatMoney(stake) },
      ...(odds ? [{ label: $t('TOVU_SLIP_ODDS'), value: odds }] : []),
      { label: isFromBonusWallet ? $t('TOVU_SLIP_TO_BONUS_WALLET') : $t('TOVU_SLIP_TO_WIN'), value: formatMoney(win) },
    ]
  }

  function describeOtherTerms(): string {
    const odds = placing.otherOdds && $t('TOVU_SLIP_RESULT_OTHER_ODDS', placing.otherOdds)
    // Parts that do not apply are dropped before joining: both give two sentences with a space
    // between, and neither gives an empty string.
    return [odds, placing.isTaxOther && $t('TOVU_SLIP_TAX_CHANGED')].filter(Boolean).join(' ')
  }

  function describeSuccess(): ResultView {
    const actions = [
      logged($t('TOVU_SLIP_RESULT_DONE'), ActionEventId.BET_DONE, leave(LeaveSlipResultChoice.CLEAR_ALL)),
      logged($t('TOVU_SLIP_RESULT_KEEP'), ActionEventId.KEEP_IN_SLIP, leave(LeaveSlipResultChoice.SAVE_ALL)),
    ]
    // Over a stream there is no sheet to show the open bets in, and no room for another page.
    if (!root.isStreamMode) {
      // Added behind the first two, so "done" remains the main action.
      actions.push(logged($t('TOVU_SLIP_MY_BETS'), ActionEventId.AFTER_PLACED_MY_BETS, root.switchToMyBets))
      if (isCustomerBetShareEnabled.value) actions.push({ label: $t('TOVU_SLIP_SHARE'), run: shareLastBet })
    }
    const title =
      root.resultViewProps.totalBetsAccepted > 1 ? $t('TOVU_SLIP_RESULT_ACCEPTED_ALL') : $t('TOVU_SLIP_RESULT_ACCEPTED')
    // A bet recognised as the same one again replaces both the title and the text, whatever the
    // count says.
    return {
      iconName: CommonIconName.CHECK,
      tone: 'success',
      title: placing.isSameBetAgain ? $t('TOVU_SLIP_RESULT_ONCE') : title,
      text: placing.isSameBetAgain ? $t('TOVU_SLIP_RESULT_ONCE_HINT') : $t('TOVU_SLIP_RESULT_GOOD_LUCK'),
      terms: describeTerms(),
      advice: describeOtherTerms(),
      actions,
    }
  }

  function describePartialSuccess(): ResultView {
    const { totalBetsAccepted, totalBetsPlaced } = root.resultViewProps
    // Also keeps selections that were never placed. With three singles, one of them without a
    // stake and one rejected, the title says 1 of 2, and two selections stay in the slip.
    const keepRejected = leave(LeaveSlipResultChoice.SAVE_UNACCEPTED)
    return {
      iconName: CommonIconName.ATTENTION_OUTLINE,
      tone: 'warning',
      title: $t('TOVU_SLIP_RESULT_PARTIAL', { accepted: String(totalBetsAccepted), total: String(totalBetsPlaced) }),
      text: $t('TOVU_SLIP_RESULT_PARTIAL_HINT'),
      terms: describeTerms(),
      advice: describeOtherTerms(),
      actions: [
        logged($t('TOVU_SLIP_RESULT_KEEP_REJECTED'), ActionEventId.KEEP_REJECTED, keepRejected),
        logged($t('TOVU_SLIP_RESULT_CLEAR'), ActionEventId.CLEAR_AND_CLOSE, leave(LeaveSlipResultChoice.CLEAR_ALL)),
      ],
    }
  }

  /** Neither the stake nor the count on the coupon need be that of the bet which stands. */
  function describeRepeatedSuccess(): ResultView {
    const myBets = logged($t('TOVU_SLIP_MY_BETS'), ActionEventId.AFTER_PLACED_MY_BETS, root.switchToMyBets)
    const done = logged($t('TOVU_SLIP_RESULT_DONE'), ActionEventId.BET_DONE, leave(LeaveSlipResultChoice.CLEAR_ALL))
    // The open bets come first here, as they show what really stands. Over a stream that action is
    // dropped and "done" becomes the main one.
    return {
      iconName: CommonIconName.ATTENTION_OUTLINE,
      tone: 'warning',
      title: $t('TOVU_SLIP_RESULT_REPEATED'),
      text: $t('TOVU_SLIP_RESULT_REPEATED_HINT'),
      actions: root.isStreamMode ? [done] : [myBets, done],
    }
  }

  function allowChanges() {
    // The error is reset before the changes are allowed, which takes the refusal off the screen
    // first.
    root.resetResultErrorState()
    return root.allowTotalHandicapChanges()
  }

  function describeError(): ResultView {
    const { errorMessage, limitsExceeded, isTotalHandicapChanged, depositReturnErrorKind } = root.resultViewProps
    // The message of the placing comes before one derived from the deposit return.
    const reason = errorMessage || getDepositReturnErrorMessage(depositReturnErrorKind, $t)
    const advice = placing.isUnanswered ? $t('TOVU_SLIP_RESULT_UNANSWERED') : undefined
    // The general hint fills in only when there is neither a reason nor advice, so the customer is
    // never left without an explanation.
    const text = reason || (advice ? undefined : $t('TOVU_SLIP_RESULT_ERROR_HINT'))
    // The log gets what the customer reads: an unanswered bet without a reason has no `text`, so
    // the advice is logged in its place.
    const message = text ?? advice
    // Closing stays first and so remains the main action; the others join it only when their
    // condition holds.
    const actions = [logged($t('TOVU_CLOSE'), ActionEventId.BET_FAIL_CLOSE, root.resetResultErrorState, message)]
    // Exceeded limits alone are not enough, as the button also needs a page to lead to.
    if (limitsExceeded && root.hasLimitsPage) {
      actions.push(logged($t('TOVU_SLIP_RESULT_LIMITS'), ActionEventId.CHANGE_LIMIT, root.handleLimitsClick, message))
    }
    if (isTotalHandicapChanged) actions.push({ label: $t('TOVU_SLIP_ALWAYS_ACCEPT_TOTALS'), run: allowChanges })
    // An unanswered bet has not been refused, so it gets a warning and its own title instead of
    // the danger tone.
    if (advice) {
      const title = $t('TOVU_SLIP_RESULT_ERROR')
      return { iconName: CommonIconName.ATTENTION_OUTLINE, tone: 'warning', title, text, advice, actions }
    }
    return { iconName: CommonIconName.CROSS, tone: 'danger', title: $t('TOVU_SLIP_RESULT_REFUSED'), text, actions }
  }

  return computed((): ResultView => {
    const { mode, totalBetsAccepted, totalBetsPlaced } = root.resultViewProps
    // The order matters. An error goes before any counts, and a possible earlier attempt comes
    // before comparing them, since they need not belong to the bet that stands. After that, 1
    // accepted of 2 is partial and 2 of 2 is a full success.
    if (mode === BetSlipResultState.ERROR) return describeError()
    if (placing.mayBeEarlierAttempt) return describeRepeatedSuccess()
    return totalBetsAccepted < totalBetsPlaced ? describePartialSuccess() : describeSuccess()
  })
}

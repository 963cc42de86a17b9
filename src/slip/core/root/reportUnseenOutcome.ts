/*
 * Shows a snackbar with the outcome of a placement, chosen from what the placing store holds at
 * the time of the call. It therefore has to run before that result is reset.
 */
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

function describeOutcome() {
  const { $t } = useI18n()
  const { resultState, mayBeEarlierAttempt, isUnanswered, placeBetErrorText } = usePlaceBetStore()
  if (resultState === BetSlipResultState.SUCCESS) {
    // A success that may belong to an earlier attempt is told as a warning, without the good
    // wishes.
    return mayBeEarlierAttempt
      ? {
          type: SnackBarType.WARNING,
          title: $t('TOVU_SLIP_RESULT_REPEATED'),
          text: $t('TOVU_SLIP_RESULT_REPEATED_HINT'),
        }
      : { type: SnackBarType.SUCCESS, title: $t('TOVU_SLIP_RESULT_ACCEPTED'), text: $t('TOVU_SLIP_RESULT_GOOD_LUCK') }
  }
  // Whatever is neither a success nor an unanswered error ends up as refused, an `INITIAL` state
  // included. The error text is the only one not taken from the translations, and it is escaped
  // first.
  return resultState === BetSlipResultState.ERROR && isUnanswered
    ? { type: SnackBarType.WARNING, title: $t('TOVU_SLIP_RESULT_ERROR'), text: $t('TOVU_SLIP_RESULT_UNANSWERED') }
    : { type: SnackBarType.ERROR, title: $t('TOVU_SLIP_RESULT_REFUSED'), text: escapeHtml(placeBetErrorText) }
}

/** Tells how a placement has ended whose slip is being taken away before it could show that. */
export function reportUnseenOutcome(): void {
  useSnackbarsStore().show({ ...describeOutcome(), requiresAuth: true })
}

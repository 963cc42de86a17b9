/*
 * Takes a cash-out panel from its opening through the confirmation to its leaving. The mode in the
 * cash-out store steers it: it decides whether the panel may be left, what is logged and whether
 * the pending bets learn of the outcome.
 */
import { computed, onBeforeUnmount, onMounted } from 'vue'
import { BetCashoutMode } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutGtmLogging } from '@/slip/core/cash-out/useCashoutGtmLogging'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { useI18n } from '@/stores/i18n/useI18n'

/** The steps of a cash-out, wherever its panel is shown. `onLeave` learns whether the bet has been sold. */
export function useCashoutPanel(onLeave: (isSold: boolean) => void) {
  const { $t } = useI18n()
  const cashout = useCashoutStore()
  const pendingBets = usePendingBetsStore()
  const log = useCashoutGtmLogging()

  const isSold = computed(() => cashout.mode === BetCashoutMode.SUCCESS)
  const isPending = computed(() => cashout.mode === BetCashoutMode.PENDING)
  const getQuestion = () => $t('TOVU_CASHOUT_QUESTION')
  let isListUpdated = false

  /** A bet whose cash-out was merely looked at keeps its offer. */
  function updateList() {
    // Both `leave` and the unmount come here, so the flag keeps the result from being passed on
    // twice. An undecided mode returns before the flag is set, which leaves a later call free to
    // report.
    if (isListUpdated || (!isSold.value && cashout.mode !== BetCashoutMode.ERROR)) return
    isListUpdated = true
    pendingBets.updatePendingBetsOnCashout({ betId: cashout.currentBetId, result: cashout.mode })
  }

  function confirm() {
    log.logCashoutConfirm(getQuestion())
    return cashout.doCashout()
  }

  function leave() {
    // While the sale is pending there is no outcome to log or hand to `onLeave`.
    if (isPending.value) return
    if (isSold.value) log.logCashoutDone($t('TOVU_CASHOUT_SUCCESS'))
    else log.logCashoutCancel(cashout.errorMessage || getQuestion())
    updateList()
    onLeave(isSold.value)
  }

  onMounted(() => log.logCashoutPopup(getQuestion()))
  onBeforeUnmount(updateList)

  return { offer: computed(() => cashout.coreComponentProps), isPending, confirm, leave }
}

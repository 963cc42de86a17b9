/*
 * Withdraws a casino or sport bonus wallet and hands the amount to the calling component. The
 * request state sits in a Pinia store, so callers of the composable share one pending flag, and
 * the composable at the end binds the caller's handler and splits that flag by wallet kind. A
 * press notes the kind, sends the matching withdrawal, announces the amount or deals with the
 * refusal, and fetches the wagers anew once it has settled.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { isBonusTransferError, useBonusCollectSubmitHandler } from '@/bonuses/withdrawal/useBonusCollectSubmitHandler'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePress } from '@/stores/press/usePress'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { GrabbedBonus } from './useBonusBalanceCard'

export type WithdrawBonusHandler = (text: string, amount: number) => void

/**
 * The caller's fields are spread last, so an event_action among them would replace the default
 * one.
 */
export function reportWalletClick(fields: object): void {
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, { event_action: 'Bonus wallet button click', ...fields })
}

/** One at a time: the balances can be closed and opened again while the request is under way. */
const useBonusGrabStore = defineStore('bonus-grab', () => {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const { currency: ownCurrency } = useCurrency()
  const bonuses = useBonusStore()
  const { showFailNotificationModal } = useBonusCollectSubmitHandler()
  const isSport = ref(false)

  function announce(amount: number, { isSbc, currency }: GrabbedBonus, onWithdrawn: WithdrawBonusHandler) {
    // A sport withdrawal that comes to 0 ends in an error dialog, with no analytics entry and no
    // call of the handler. A casino one of 0 is still announced.
    if (isSbc && !amount) {
      const options = { confirmMessage: $t('TOVU_SPORT_BONUS_EXCHANGE_ERROR_MESSAGE') }
      useDialogs().showDialog({ presetName: PresetName.ALERT_ERROR, options })
      return
    }
    const text = formatMoney(amount, { currency })
    reportWalletClick({
      click_text: $t('TOVU_GRAB'),
      amount: text,
      currency: ownCurrency.value,
      reward_type: isSbc ? 'Sport bonus' : 'Egs bonus',
    })
    onWithdrawn(text, amount)
  }

  const { press: grab, isPending } = usePress(
    async ({ isSbc, amount }: GrabbedBonus, _onWithdrawn: WithdrawBonusHandler) => {
      // Set before the await, so that the pending flag is put down to the right wallet while the
      // request runs.
      isSport.value = isSbc
      // The card's amount steps in only for null or undefined. An answered 0 stays 0 and reaches
      // the check in announce.
      return (await (isSbc ? bonuses.doWithdrawBonusSBC() : bonuses.doWithdrawBonusCBC())) ?? amount
    },
    {
      onDone: announce,
      onRefused: (error) => void (isBonusTransferError(error) ? showFailNotificationModal() : reportQuietly(error)),
      onSettled: () => bonuses.fetchBonusWagers(),
    },
  )

  return { grab, isPending, isSport }
})

/** Moves a wagered bonus to the balance. Not the card's own business: the card goes when its wallet is emptied. */
export function useBonusGrab(onWithdrawn: WithdrawBonusHandler) {
  const store = useBonusGrabStore()

  return {
    grab: (bonus: GrabbedBonus) => store.grab(bonus, onWithdrawn),
    isGrabbingCasino: computed(() => store.isPending && !store.isSport),
    isGrabbingSport: computed(() => store.isPending && store.isSport),
  }
}

/*
 * Carries out the exchange of loyalty points for money, from the press to the dialog with its
 * outcome. A press runs exchange, which refreshes the rate, sends the request only if the rate has
 * not fallen, and looks at the remaining points when the answer leaves the outcome open. Then
 * showExchanged or showRefusal reports and opens the dialog, and leave refreshes the customer's
 * data and goes back. Amounts passed between these functions are points; formatWorth turns them
 * into money.
 */
import { onScopeDispose } from 'vue'
import { POINTS_LABEL, reportLoyalty } from '@/bonuses/loyalty/loyaltyReports'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import BonusWithdrawalModal from '@/bonuses/withdrawal/BonusWithdrawalModal.vue'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { sumAmounts } from '@/kernel/values/decimals'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { askFirst } from '@/stores/press/askFirst'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { usePress } from '@/stores/press/usePress'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { IconSize } from '@/vocabulary/icons/IconSize'

const NO_REWARD = { bonus_name: '', reward_id: '' }

/** Exchanges points for money, once. Whatever the outcome, the page is left and a dialog tells it. */
export function useEncashBonus() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const bonuses = useBonusStore()
  const points = useBonusLoyaltyStore()
  // Set when the owning scope is disposed, and read by leave after the exchange has ended.
  let isGone = false

  // Uses the rate in the store at the time of the call. At 0.01 per point, 1000 points are worth
  // 10 and 1234 points 12.34. After exchange has refreshed the rate, the success dialog names the
  // worth at the new one.
  const formatWorth = (amount: number, hideCurrency = false) =>
    formatMoney(bonuses.oneCoin * amount, { hideCurrency, minimumFractionDigits: 0, maximumFractionDigits: 2 })

  // Here amount is the worth in money, without its currency because that has its own key, while
  // loyalty_points_amount is the count of points.
  const describe = (amount: number, status: string) => ({
    ...NO_REWARD,
    event_action: EventActionGoogleAnalytics.LOYALTY_EXCHANGE_COMPLETION,
    event_label: 'Cash exchange',
    status,
    amount: formatWorth(amount, true),
    currency: currency.value,
    loyalty_points_amount: amount,
  })

  function showResult(presetName: PresetName, options: DialogOptions) {
    const report = (clickText: string) =>
      reportLoyalty(CommonEvent.ACTION_BUTTON, {
        ...NO_REWARD,
        event_action: 'Loyalty exchange error',
        event_label: 'Bonus exchange',
        click_text: clickText,
      })
    useDialogs()
      .showDialog({ presetName, options: { ...options, iconSize: IconSize.SIZE_80 } })
      .subscribe({
        [DialogAction.CONFIRM]: () => report($t('TOVU_BONUS_WITHDRAWAL_ERROR_CONTACT_SUPPORT_BUTTON')),
        [DialogAction.MODAL_CLOSE]: () => report($t('TOVU_MODAL_CANCEL')),
      })
  }

  function showExchanged(amount: number) {
    // Formatted once, so the report and the dialog name the same sum.
    const money = formatWorth(amount)
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_REDEEM_CASH, {
      click_text: `Exchange ${money}`,
      event_action: EventActionGoogleAnalytics.LOYALTY_REDEEM_CASH_CLICK,
      event_label: POINTS_LABEL,
      amount,
      currency: currency.value,
      loyalty_points_amount: amount,
    })
    showResult(PresetName.ALERT_SUCCESS, {
      modalComponent: DialogComponent.CustomModal,
      customComponent: BonusWithdrawalModal,
      props: { money },
      fullHeight: true,
      isFullHeightCentered: true,
      title: `${$t('TOVU_YOU_EXCHANGE')} ${escapeHtml(formatMoney(amount, { currency: bonusCurrency }))}`,
      confirmMessage: $t('TOVU_CREDITED_TO_THE_ACCOUNT'),
      buttons: [{ kind: ButtonKind.BASE }],
    })
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_EXCHANGE_COMPLETED, describe(amount, 'Success'))
  }

  function showRefusal(failure: Error, amount: number) {
    const { code, message } = toAbstractError(failure)
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_EXCHANGE_ERROR, {
      ...describe(amount, 'Error'),
      error_code: code.toString(),
      message,
    })
    showResult(PresetName.ALERT_WARNING, {
      title: $t('JS_CAPTION_ATTENTION'),
      confirmMessage: message,
      buttons: [{ kind: ButtonKind.PRIMARY }],
    })
  }

  // The refreshes are started together and allSettled does not reject, so one that fails neither
  // stops the others nor ends as an unhandled rejection.
  async function leave() {
    // Nothing waits for these: a customer who is kept from the outcome would exchange again.
    void Promise.allSettled([
      useUserStore().loadUserData(true),
      useCustomerHistoryStore().updateProfileHistoryList(),
      points.fetchBonusLoyalty(true, true),
    ])
    // Going back after the customer has already left would take them off the page they chose.
    if (!isGone) await router.backAsync()
  }

  /** The answer names no money, and the rate may have changed since the page was opened. */
  async function exchange(amount: number) {
    // Must be read before the refresh, which replaces the rate in the store.
    const promisedRate = bonuses.oneCoin
    // If this rejects, the exchange ends here with nothing sent.
    await askFirst(bonuses.fetchEncashBonusData)
    // Only a fall stops the exchange: from 0.01, a new rate of 0.005 is refused, while 0.02 or an
    // unchanged one goes through.
    if (bonuses.oneCoin < promisedRate) throw new AbstractError({ message: $t('TOVU_EXCHANGE_RATE_CHANGED') })
    // The holding just before sending, which the check below measures against.
    const held = points.amountNumber
    await sendAndCheck(
      () => bonuses.encashBonus(amount),
      async () => {
        // With 12500 held and 1000 exchanged, exactly 11500 left proves success. With 11505 left
        // the result is undefined, so the outcome stays unknown and does not count as a failure.
        await points.fetchBonusLoyalty(true)
        // Any other sum tells nothing: points may have been earned or spent meanwhile.
        return points.amountNumber === sumAmounts([held, -amount]) || undefined
      },
    )
  }

  // The finally step delays success and failure alike until a page change under way has ended. The
  // dialog then opens on the page where the customer arrives, and leave knows by then whether this
  // page has gone.
  const { press: encash, isPending: isProcessing } = usePress(
    (amount: number) => exchange(amount).finally(waitForPageChange),
    {
      onDone: (_, amount) => showExchanged(amount),
      onRefused: showRefusal,
      onSettled: leave,
    },
  )

  onScopeDispose(() => (isGone = true))

  return { encash, isProcessing, formatWorth }
}

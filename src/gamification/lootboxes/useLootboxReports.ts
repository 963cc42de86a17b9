/*
 * Shapes the events of the lootbox steps and hands them to reportLoyalty. They all pass through
 * one function, which adds the name and id of the offer; errors and purchases also carry the
 * payment. Without an offer the errors and clicks are still sent, with the name and id undefined.
 */
import { BONUS_EXCHANGE, POINTS_LABEL, reportLoyalty } from '@/bonuses/loyalty/loyaltyReports'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useLootboxesBonusesState } from './useLootboxesBonusesState'

const LOYALTY_SHOP_ITEM_ERROR = 'Loyalty shop item error'
const LOYALTY_SHOP_ITEM_ERROR_BUTTON_CLICK = 'Loyalty shop item error button click'

type ClickEvent = CommonEvent.CTA_BUTTON | CommonEvent.ACTION_BUTTON

/** The analytics events of the lootbox page. Each names the offer that was bought last. */
export function useLootboxReports() {
  const { currency } = useCurrency()
  const { oneCoin, lastActiveOffer } = useLootboxesBonusesState()

  function report(event: CommonEvent | MarketingEvent, fields: object) {
    const { name, id } = lastActiveOffer.value ?? {}
    // The fields are spread last, so a bonus_name or reward_id among them would win over that of
    // the offer.
    reportLoyalty(event, { bonus_name: name, reward_id: id, ...fields })
  }

  // With oneCoin at 0.01 and a price of 1500, the amount is 15. Without an offer the amount is 0,
  // while the points are undefined.
  const describePayment = () => ({
    amount: oneCoin.value * (lastActiveOffer.value?.price ?? 0),
    currency: currency.value,
    loyalty_points_amount: lastActiveOffer.value?.price,
  })

  return {
    reportError: (code: string | null, message: string) =>
      report(MarketingEvent.LOYALTY_POINTS_SHOP_ITEM_ERROR, {
        event_action: LOYALTY_SHOP_ITEM_ERROR,
        event_label: POINTS_LABEL,
        ...describePayment(),
        error_code: code,
        message,
      }),
    // Takes the same two click events as reportClick; the action text marks the press as one on an
    // error.
    reportErrorClick: (event: ClickEvent, label: string) =>
      report(event, {
        event_action: LOYALTY_SHOP_ITEM_ERROR_BUTTON_CLICK,
        event_label: POINTS_LABEL,
        click_text: label,
      }),
    /** Not for a box that is opened by its address. */
    reportPurchase() {
      if (!lastActiveOffer.value) return
      const payment = { status: 'Success', ...describePayment() }
      report(MarketingEvent.LOYALTY_POINTS_EXCHANGE_COMPLETED, { ...BONUS_EXCHANGE, ...payment })
    },
    reportClick: (event: ClickEvent, label: string) => report(event, { ...BONUS_EXCHANGE, click_text: label }),
  }
}

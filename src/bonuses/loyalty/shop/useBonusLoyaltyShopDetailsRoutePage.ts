/*
 * Drives the page of a single shop offer: it selects the offer that the route names, makes sure
 * the offer and the points are loaded, and carries out the purchase. Each change of the item id
 * starts a new visit, and an older one that is still waiting then does nothing more. The state of
 * the button follows from the offer, the customer's points and the order under way, and `buy`
 * checks that same state before it sends anything.
 */
import { computed, onUnmounted, ref, watch } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { BONUS_EXCHANGE, POINTS_LABEL, reportLoyalty, reportShopClick } from '@/bonuses/loyalty/loyaltyReports'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLoyaltyShopStore } from './useLoyaltyShopStore'
import { useShopSuccessDialog } from './useShopSuccessDialog'

export function useBonusLoyaltyShopDetailsRoutePage(getItemId: () => string) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const { handleError } = useErrorHandler()
  const shop = useLoyaltyShopStore()
  const points = useBonusLoyaltyStore()
  const bonuses = useBonusStore()
  const { showSuccess } = useShopSuccessDialog()
  const visit = createLatestGuard()
  const isStillHere = useStillHere()
  const isOpening = ref(true)

  const offer = computed(() => shop.currentOffer)
  const isSoldOut = computed(() => !!offer.value?.soldOut)
  // Points count as 0 until they have been loaded, so without the check of `isOpening` an offer
  // for 500 would look too expensive while the page opens.
  const isInteractLocked = computed(
    () => !isOpening.value && !isSoldOut.value && (offer.value?.price ?? 0) > points.amountNumber,
  )
  const isDisabled = computed(() => isSoldOut.value || isInteractLocked.value)
  const isLoading = computed(() => isOpening.value || shop.isOrdering)

  const buttonText = computed(() => {
    if (isDisabled.value) return $t(isSoldOut.value ? 'TOVU_ZERADURO_SOLD_OUT' : 'TOVU_NOT_ENOUGH_ORVOS')
    return `${$t('TOVU_BUY_FOR')} ${formatMoney(offer.value?.price ?? 0, { currency: bonusCurrency })}`
  })

  /** Whether there is an offer to show. */
  async function load(): Promise<boolean> {
    // The offer is computed from the list and the selected id, so once the list has arrived the
    // next line already sees the result.
    if (shop.offers.length === 0) await shop.fetchCustomerOffers()
    if (!offer.value) return false
    await points.fetchBonusLoyalty()
    return true
  }

  async function open(itemId: string) {
    // Ends the previous visit. When the id changes during a load, only the newest call may clear
    // `isOpening` or leave the page.
    const isCurrent = visit.start()
    isOpening.value = true
    // An id of '12' selects 12. Text without a number, and 0 as well, become -1, so that no offer
    // is expected to match and the page is left.
    shop.setSelectedItemId(Number.parseInt(itemId, 10) || -1)
    // A failure is reported and yields undefined, which sends the customer back to the programme
    // just as a missing offer does.
    const isFound = await load().catch((error) => void handleError(error))
    if (!isCurrent()) return
    // Without an offer `isOpening` stays true, so the page keeps loading until the programme has
    // replaced it.
    if (isFound) isOpening.value = false
    else await router.replace({ name: RouteName.LOYALTY_PROGRAM })
  }

  async function buy() {
    // `isLoading` includes an order under way, so a second press during the first does nothing.
    if (!offer.value || isDisabled.value || isLoading.value) return
    const { id, name, price } = offer.value
    // Taken before the order, so the event after it reports what was pressed even if the list has
    // changed meanwhile.
    const spent = {
      bonus_name: name,
      amount: bonuses.oneCoin * price,
      currency: currency.value,
      loyalty_points_amount: price,
    }
    shop.setLastActiveOffer(offer.value)
    reportShopClick('buy')
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_REDEEM_BONUS, {
      ...spent,
      click_text: `Exchange ${price} ${bonusCurrency}`,
      reward_id: id,
      event_action: EventActionGoogleAnalytics.LOYALTY_REDEEM_BONUS_CLICK,
      event_label: POINTS_LABEL,
    })

    const result = await shop.doCustomerOrder({ orderId: id }, isStillHere)
    // Runs after a refused order as well, and is not awaited, so the outcome of the purchase does
    // not wait for the new balance.
    points.fetchBonusLoyalty(true, true).catch(reportQuietly)
    if (!result) return
    // Read only now, because the store derives it from the order that has just been registered.
    const isBox = !!shop.lootboxLocation
    // The page of a box tells the rest. Where the way to it failed, nothing else would lead to what has been paid for.
    if (isBox && router.getName() === RouteName.LOOTBOXES) return
    await waitForPageChange()
    showSuccess()
    // The completed exchange is reported from here only for purchases that are not a box.
    if (isBox) return
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_EXCHANGE_COMPLETED, { ...spent, ...BONUS_EXCHANGE, status: 'Success' })
  }

  watch(getItemId, open, { immediate: true })
  // Without the cancel, a load that ends after the customer has left could still send them to the
  // programme.
  onUnmounted(() => {
    visit.cancel()
    shop.setSelectedItemId(null)
  })

  return {
    offer,
    isSoldOut,
    isInteractLocked,
    isDisabled,
    isLoading,
    buttonText,
    buy,
    reportDisabledTap: () => isDisabled.value && reportShopClick('notEnoughOrvos'),
  }
}

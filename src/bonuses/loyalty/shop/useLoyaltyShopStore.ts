/*
 * Holds the offers that points can buy and takes an order from the press to its outcome. An order
 * first has its price checked against a fresh list, is then sent, and is looked up in the history
 * if its answer was lost. A success is kept as `lastOrder`, which yields the details that pages
 * show and the way to a bought box; a refusal ends in a dialog and an analytics event. A logout
 * clears the selection and the last order.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { doRegisterCustomerOrder, getCustomerOffers } from '@/api/operations/bonuses/zeraDuro'
import type { RegisterShopOrderInput, RegisterShopOrderResult, ShopOffer } from '@/api/types/bonuses/loyaltyPoints'
import { BONUS_EXCHANGE, reportLoyalty } from '@/bonuses/loyalty/loyaltyReports'
import { LOYALTY_SHOP_STORE_ID } from '@/bonuses/loyalty/loyaltyShopStoreId'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isId, isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { replaceMoneyPlaceholders } from '@/kernel/text/placeholders'
import { ServerDate } from '@/kernel/time/ServerDate'
import { setterOf } from '@/kernel/values/setterOf'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { askFirst } from '@/stores/press/askFirst'
import { sendAndFind } from '@/stores/press/sendAndFind'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { findLostOrder } from './findLostOrder'

/**
 * An offer as the pages show it, with the placeholders in its texts filled in.
 */
export interface LoyaltyShopOffer extends ShopOffer {
  formattedPrice: string
}

/**
 * Tells whether the customer is still on the page where the order was pressed. It is asked only
 * after the order has gone through.
 */
type StillHere = () => Promise<boolean>

const ERROR_DIALOG_ID = 'bonus-loyalty-error'
/**
 * Refusals that have a title of their own, by error code. Every other code gets the general title
 * in `onRefused`.
 */
const ERROR_TITLES = new Map([
  ['bonus-points.not-enough', 'ZERADURO_BONUS_POINTS_NOT_ENOUGH_TITLE'],
  ['offer.not-available', 'ZERADURO_OFFER_NOT_AVAILABLE_TITLE'],
])

/**
 * Used for the list itself and again for the price check before an order, so both read the offers
 * by the same rules.
 */
async function requestOffers() {
  const answer = await getCustomerOffers(useGraphqlClient(), {})
  const text = optional(isString)
  return readNullableList(answer?.offers, {
    id: isNumber,
    name: isString,
    price: isNumber,
    description: text,
    imageUrl: text,
  })
}

/** What the customer can buy with points, and the orders. */
export const useLoyaltyShopStore = defineStore(LOYALTY_SHOP_STORE_ID, () => {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const list = useCustomerLoad(requestOffers, { initial: [], rejects: true })
  const selectedId = ref<number | null>(null)
  /** The offer whose purchase was started last. */
  const lastActiveOffer = shallowRef<LoyaltyShopOffer | null>(null)
  // Set when an order is done. The category, the free-spin games and the way to the box are all
  // computed from it.
  const lastOrder = shallowRef<RegisterShopOrderResult | null>(null)

  /** The page that opens the box of the last order, when that was a box and such pages are on. */
  const lootboxLocation = computed(() => {
    // Before the first order both values are undefined, and so is the result.
    const { order, orderId } = lastOrder.value ?? {}
    const canOpen = siteConfig.lootboxesEnabled && isRouteRegistered(RouteName.LOOTBOXES)
    return canOpen && orderId && order?.lootboxDetails ? { name: RouteName.LOOTBOXES, params: { orderId } } : undefined
  })

  // The price stays a number for comparing and reporting, and the formatted one stands beside it
  // without the currency.
  function describe(offer: ShopOffer): LoyaltyShopOffer {
    const placeholders = keepReadable(offer.placeholders)
    const countLabel = $t('TOVU_BONUSES_FREESPIN_COUNT')
    const fill = (text: string) => replaceMoneyPlaceholders({ text, placeholders, formatMoney, countLabel })
    return {
      ...offer,
      name: fill(offer.name),
      description: fill(offer.description ?? ''),
      formattedPrice: formatMoney(offer.price, { currency: bonusCurrency, hideCurrency: true }),
    }
  }

  // Computed from the raw list, so the texts are built again whenever the list is replaced.
  const offers = computed(() => list.data.value.map(describe))

  async function onOrdered(result: RegisterShopOrderResult, _request: RegisterShopOrderInput, isStillHere: StillHere) {
    // Has to come first, because `lootboxLocation` below is computed from it.
    lastOrder.value = result
    const box = result.order?.lootboxDetails
    if (box) useEventsBus().emit(BusEvent.LOOTBOX_ORDER_REGISTERED, { type: box.type })
    if (!lootboxLocation.value) return
    try {
      // The box opens by itself only for a customer who has stayed. For one who has gone on, the
      // push is skipped and the box is still kept below.
      if (await isStillHere()) await useAppRouter().push(lootboxLocation.value)
    } finally {
      // Not before: the offer's page would speak of it on the way.
      useLootboxesStore().keepBox(Number(result.orderId))
    }
  }

  function onRefused(failure: Error) {
    const { code, message } = toAbstractError(failure)
    // Codes are compared as text, since the keys of the map are strings.
    const title = $t(ERROR_TITLES.get(code.toString()) ?? 'JS_CAPTION_ATTENTION')
    useDialogs().showDialog({
      id: ERROR_DIALOG_ID,
      presetName: PresetName.ALERT_ERROR,
      options: { title, confirmMessage: message, dataTestId: ERROR_DIALOG_ID },
    })
    reportLoyalty(MarketingEvent.LOYALTY_POINTS_EXCHANGE_COMPLETED, {
      ...BONUS_EXCHANGE,
      bonus_name: '',
      amount: '',
      status: 'Error',
      error_code: code.toString(),
      message,
      currency: bonusCurrency,
    })
  }

  /** An order names no price, and that of the offer may have risen since it was shown. Gives the present one. */
  async function checkPrice(shown: LoyaltyShopOffer): Promise<number> {
    // Asks the server anew, because the list on the screen may be as old as the price in doubt.
    const present = await unlessLoggedOut(askFirst(requestOffers))
    // The points of whoever has logged in meanwhile are not the ones that were meant.
    if (!present) throw new ApiRequestAbortedError({ silent: true })
    // An offer that is gone from the fresh list keeps its shown price, so the order still goes out
    // and the server's answer decides.
    const { price } = present.find(({ id }) => id === shown.id) ?? shown
    // A price that fell is accepted: shown at 500 and now 450, the order goes on with 450. At 600
    // it stops here.
    if (price <= shown.price) return price
    // The page gets the new prices before the order is refused, so the customer sees what the next
    // press would cost.
    list.set(present)
    throw new AbstractError({ message: $t('TOVU_SHOP_PRICE_RISEN') })
  }

  const { press, isPending: isOrdering } = usePress(
    async (options: RegisterShopOrderInput, _isStillHere: StillHere) => {
      // Here `orderId` is the id of the offer, while the `orderId` in a result is that of the
      // order.
      const offer = offers.value.find(({ id }) => id === options.orderId)
      // The checked price is also what a lost order is recognised by, since its row in the history
      // must show the same amount.
      const price = offer ? await checkPrice(offer) : 0
      // Taken after the price check and right before sending, because rows older than this are not
      // accepted as the lost order.
      const startedAt = ServerDate.now()
      // The first function sends the order, and the second looks for it when the answer to the
      // first was lost. Sending again instead could buy the offer twice.
      return sendAndFind(
        async () => readRecord(await doRegisterCustomerOrder(useGraphqlClient(), { options }), { orderId: isId }),
        async () => {
          // If the last order was 41 and the history still shows 41, nothing was found. A row with
          // 42 is taken as the lost order.
          const order = await findLostOrder(price, startedAt)
          // The server's time is known only roughly, so the order from just before the press must not pass for the lost one.
          return order?.orderId === lastOrder.value?.orderId ? undefined : order
        },
      )
    },
    { onDone: onOrdered, onRefused },
  )

  /**
   * Opens the page of a bought box, unless the customer has gone on. Never rejects. Nothing when it failed, of which they
   * have been told, or while another order runs.
   */
  async function doCustomerOrder(
    request: RegisterShopOrderInput,
    isStillHere: StillHere = async () => true,
  ): Promise<RegisterShopOrderResult | undefined> {
    // A press that was refused or did not run has no done outcome, and the caller gets undefined
    // for both.
    const outcome = await press(request, isStillHere)
    return outcome?.status === 'done' ? outcome.result : undefined
  }

  // The next customer must not find the previous one's selection, or a link to their box.
  onLogout(() => (selectedId.value = lastActiveOffer.value = lastOrder.value = null))

  return {
    offers,
    status: list.status,
    currentOffer: computed(() => offers.value.find(({ id }) => id === selectedId.value)),
    orderCategory: computed(() => lastOrder.value?.order?.campaignType),
    freespinGameIds: computed(() => lastOrder.value?.order?.freespinGameIds ?? []),
    lootboxLocation,
    lastActiveOffer,
    isOrdering,
    // A guest causes no request, and the result is dropped because callers read `offers` and
    // `status` instead.
    fetchCustomerOffers: async () => void (isLoggedIn.value && (await list.refresh())),
    doCustomerOrder,
    setSelectedItemId: setterOf(selectedId),
    setLastActiveOffer: setterOf(lastActiveOffer),
  }
})

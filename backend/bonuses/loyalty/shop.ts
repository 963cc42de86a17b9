/*
 * Sells a fixed list of offers for loyalty points. Both operations read the list through offersOf,
 * so a closed shop shows nothing and sells nothing. An order takes the price through changePoints,
 * starts the reward, if there is one, through grantBonus, books a row in the history and keeps the
 * order under that row's id. The texts may hold an "{amount}", which travels with a placeholder
 * that gives its value in the customer's currency.
 */
import { BonusCampaignType } from '@/api/enums/bonuses'
import { TransactionGroup } from '@/api/enums/history'
import type { MoneyPlaceholder } from '@/kernel/text/placeholders'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { STARTS_LATER } from '@backend/bonuses/bonusRecords'
import { FREE_SPIN_GAMES, type Reward, sideOf } from '@backend/bonuses/campaigns'
import { mustWait } from '@backend/bonuses/heldBonuses'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { COMPLETED } from '@backend/bonuses/payOut'
import { pictureUrl } from '@backend/bonuses/pictureRoutes'
import { assertAllowed } from '@backend/core/checks'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import historyTexts from '@backend/history/texts'
import { addTransaction } from '@backend/history/transactions'
import { changePoints } from './points'

/**
 * The price is in points. An offer with a reward grants a bonus when bought; one with a
 * lootboxType instead has that type passed on in the order.
 */
interface Offer {
  id: number
  name: string
  description: string
  price: number
  picture: string
  reward?: Reward
  lootboxType?: string
  soldOut?: boolean
  /** For "{amount}" in the texts. The bonus then needs a name of its own. */
  template?: { amount: number; bonusName: string }
}

/**
 * Ids must stay unique, because an order finds its offer by id and takes the first match. The
 * amount in a template repeats that of the reward, as with 25 in casinoBonus, so the two have to
 * be changed together.
 */
export const SHOP_OFFERS = {
  freeSpins: {
    id: 1,
    name: '20 free spins',
    description: '<p>Twenty spins on the house. What they win becomes a casino bonus, to be wagered three times.</p>',
    price: 500,
    picture: 'spins.svg',
    reward: { kind: 'free-spins', count: 20, amount: 0.2 },
  },
  freeBet: {
    id: 2,
    name: 'Free bet of {amount}',
    description: '<p>A free bet of <b>{amount}</b> on a single or an accumulator at odds of 1.30 or more.</p>',
    price: 900,
    picture: 'sport.svg',
    reward: { kind: 'free-bets', count: 1, amount: 10 },
    template: { amount: 10, bonusName: 'Shop free bet' },
  },
  lootbox: {
    id: 3,
    name: 'Mystery box',
    description: '<p>Free spins, a free bet, a bonus or points: open it and see.</p>',
    price: 1000,
    picture: 'box.svg',
    lootboxType: 'GOLD',
  },
  casinoBonus: {
    id: 4,
    name: 'Casino bonus',
    description: '<p>{amount} in your casino bonus wallet, to be wagered ten times within a week.</p>',
    price: 2000,
    picture: 'casino.svg',
    reward: { kind: 'casino-money', amount: 25 },
    template: { amount: 25, bonusName: 'Casino bonus' },
  },
  tooDear: {
    id: 5,
    name: 'High roller bonus',
    description: '<p>{amount} in your casino bonus wallet, to be wagered five times within a week.</p>',
    price: 75_000,
    picture: 'casino.svg',
    reward: { kind: 'casino-money', amount: 1000, wagerTimes: 5 },
    template: { amount: 1000, bonusName: 'High roller bonus' },
  },
  soldOut: {
    id: 6,
    name: '100 free spins',
    description: '<p>A hundred spins at a launch price.</p>',
    price: 1500,
    picture: 'spins.svg',
    reward: { kind: 'free-spins', count: 100, amount: 0.2 },
    soldOut: true,
  },
} satisfies Record<string, Offer>

/**
 * Setting isOpen to false hides the offers but leaves the orders already made in place.
 */
export const useShop = defineCustomerState(() => ({
  isOpen: true,
  /** An order's id is that of its row in the history. */
  orders: [] as { orderId: number; offerId: number; lootboxType?: string }[],
}))

/**
 * An empty list also makes doRegisterCustomerOrder refuse, since it looks the offer up here.
 */
const offersOf = (customer: Customer): Offer[] => (useShop(customer).isOpen ? Object.values(SHOP_OFFERS) : [])

/**
 * Warns before the purchase that the bonus will not start at once. It asks the same mustWait as
 * startBonus, so the notice agrees with what a purchase at that moment would do.
 */
function describe(customer: Customer, { description, reward }: Offer): string {
  return reward && mustWait(customer, reward) ? `<p>${STARTS_LATER}.</p>${description}` : description
}

/**
 * The value stays a number with its currency, apart from the text, so the texts above need not
 * name a currency.
 */
function placeholdersOf({ wallet }: Customer, { template }: Offer): MoneyPlaceholder[] {
  return template ? [{ type: 'MONEY', name: '{amount}', value: template.amount, currency: wallet.currency }] : []
}

export const shopOperations = {
  getCustomerOffers(_, call) {
    const customer = requireCustomer(call)
    // The spread comes first, so that the fields after it win: a description that may carry the
    // notice, and a soldOut that is false rather than undefined. The shared SHOP_OFFERS stay
    // unchanged.
    const offers = offersOf(customer).map((offer) => ({
      ...offer,
      description: describe(customer, offer),
      soldOut: !!offer.soldOut,
      imageUrl: pictureUrl(call, offer.picture),
      placeholders: placeholdersOf(customer, offer),
    }))
    return { offers }
  },

  // The orderId that comes in is the id of an offer, hence the new name. The orderId in the answer
  // is another number, that of the history row.
  doRegisterCustomerOrder({ orderId: offerId }, call) {
    const customer = requireCustomer(call)
    const offer = offersOf(customer).find(({ id }) => id === offerId)
    // A closed shop, an unknown id and a sold-out offer all end in this same error.
    if (!offer || offer.soldOut) throw new OperationError('offer.not-available', 'This offer is no longer available.')
    assertAllowed(call, 'offer', { customer })
    const { name, price, reward, lootboxType, template } = offer

    // Payment comes before the grant. With 640 points, the spins at 500 leave 140, but the free
    // bet at 900 throws here, before a bonus or a history row exists.
    changePoints(call, customer, -price)
    // The offer's own name may contain "{amount}", and grantBonus takes no placeholders, so a
    // template brings a plain name for the bonus.
    if (reward) grantBonus(call, customer, { name: template?.bonusName ?? name, reward })
    const { objectId: orderId } = addTransaction(call, customer, {
      ...COMPLETED,
      objectType: TransactionGroup.ZERADURO,
      txTypeKind: historyTexts.TOVU_SHOP,
      txTypeName: name,
      placeholders: placeholdersOf(customer, offer),
      credit: price,
    })
    // Has to follow addTransaction, which supplies the order's id.
    useShop(customer).orders.push({ orderId, offerId, lootboxType })

    // The mystery box has no reward, so it answers with NONE, no game ids and its type in
    // lootboxDetails. The 20 free spins answer with the shared list of games and null for the box.
    const order = {
      campaignType: reward ? sideOf(reward) : BonusCampaignType.NONE,
      freespinGameIds: reward?.kind === 'free-spins' ? FREE_SPIN_GAMES.gameIds : [],
      lootboxDetails: lootboxType ? { type: lootboxType } : null,
    }
    return { orderId, order }
  },
} satisfies Handlers

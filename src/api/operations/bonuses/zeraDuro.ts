import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type {
  RegisterShopOrderInput,
  RegisterShopOrderResult,
  ShopOffersResult,
  ShopOrderInput,
  ShopOrderResult,
} from '@/api/types/bonuses/loyaltyPoints'

/** The offers of the loyalty shop. */
export const getCustomerOffers = defineQuery<NoInput, ShopOffersResult>({
  name: 'getCustomerOffers',
  path: 'zeraDuro.getCustomerOffers',
  select: `
    offers {
      id name price imageUrl description soldOut
      image { ...TovuImageFields }
      placeholders { name type value currency }
    }
  `,
  fragments: [tovuImageFields],
})

/** Orders an offer of the loyalty shop. */
export const doRegisterCustomerOrder = defineMutation<RegisterShopOrderInput, RegisterShopOrderResult>({
  name: 'doRegisterCustomerOrder',
  path: 'zeraDuro.registerCustomerOrder',
  input: 'RegisterShopOrderRequest!',
  select: `
    orderId
    order { campaignType freespinGameIds lootboxDetails { type } }
  `,
  sendOnce: true,
})

/** The state of one shop order. */
export const getCustomerOrder = defineQuery<ShopOrderInput, ShopOrderResult>({
  name: 'getCustomerOrder',
  path: 'zeraDuro.getCustomerOrder',
  input: 'CustomerOrderRequest!',
  select: `
    orderId
    order { status lootboxDetails { customerLootboxId type } }
  `,
})

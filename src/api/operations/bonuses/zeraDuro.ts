import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'

/** The offers of the loyalty shop. */
export const getCustomerOffers = defineQuery<NoInput, unknown>({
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
export const doRegisterCustomerOrder = defineMutation<unknown, unknown>({
  name: 'doRegisterCustomerOrder',
  path: 'zeraDuro.registerCustomerOrder',
  input: 'RegisterShopOrderRequest!',
  select: `
    orderId
    order { campaignType freespinGameIds lootboxDetails { type } }
  `,
})

/** The state of one shop order. */
export const getCustomerOrder = defineQuery<unknown, unknown>({
  name: 'getCustomerOrder',
  path: 'zeraDuro.getCustomerOrder',
  input: 'CustomerOrderRequest!',
  select: `
    orderId
    order { status lootboxDetails { customerLootboxId type } }
  `,
})

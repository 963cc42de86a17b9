import type { BonusCampaignType } from '@/api/enums/bonuses'
import type { MoneyPlaceholder } from '@/kernel/text/placeholders'
import type { Sparse, TovuImageFields } from '@/api/types/common'

export type LoyaltyPoints = Sparse<{
  /** The balance as the server formats it. */
  amount: string
  amountNumber: number
  /** Towards the least that can be exchanged; 1 or more is enough. */
  progress: number
  progressPercentString: string
  remainingAmount: string
  remainingAmountNumber: number
  isParticipating: boolean
}>

export type BonusLoyaltyResult = Sparse<{
  loyalty: LoyaltyPoints
  hideOnBoardingOnZeraDuroPage: boolean
  showExchangeTitle: boolean
}>

export interface ConfirmBonusResult {
  confirmed: boolean | null
}

export interface ShopOffer extends Sparse<{
  imageUrl: string
  image: TovuImageFields
  /** HTML. Like the name, it may hold placeholders. */
  description: string
  soldOut: boolean
  placeholders: MoneyPlaceholder[]
}> {
  id: number
  name: string
  /** In points. */
  price: number
}

export interface ShopOffersResult {
  offers: ShopOffer[] | null
}

export interface RegisterShopOrderInput {
  /** Despite its name, the id of the offer. */
  orderId: number
}

export interface RegisterShopOrderResult {
  orderId: number
  order: Sparse<{
    campaignType: BonusCampaignType
    freespinGameIds: string[]
    lootboxDetails: { type: string }
  }> | null
}

export interface ShopOrderInput {
  orderId: number
}

export interface ShopOrderResult {
  orderId: number
  order: Sparse<{
    /** Only "CANCELLED" means something to the client. */
    status: string
    /** The box has no id until the order is carried out. */
    lootboxDetails: Sparse<{ customerLootboxId: number | string; type: string }>
  }> | null
}

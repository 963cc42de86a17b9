import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { Acknowledgement, Sparse } from '@/api/types/common'
import type { GamePromotionsInput, LinkedPromotion, MarkAsShownInput } from '@/api/types/promotions/promotions'

/** The addresses and end dates of the promotions that a game counts for. */
export const getPromotionsByEgsGame = defineQuery<
  GamePromotionsInput,
  {
    result?: string | null
    promotions?: readonly { actionUrl?: string | null; endDateNumber?: number | null }[] | null
  }
>({
  name: 'getPromotionsByEgsGame',
  path: 'promotions.getPromotionsByEgsGame',
  input: 'GetPromotionsByEgsGameRequest!',
  select: 'result promotions { actionUrl endDateNumber }',
})

/** The promotions that a game counts for, with banners and prize pools. */
export const getLinkedPromotionsByEgsGame = defineQuery<
  GamePromotionsInput,
  Sparse<{ result: string; promotions: LinkedPromotion[] }>
>({
  name: 'getLinkedPromotionsByEgsGame',
  path: 'promotions.getLinkedPromotionsByEgsGame',
  input: 'GetPromotionsByEgsGameRequest!',
  select: `
    result
    promotions {
      categoryId actionUrl name bannerUrl
      bannerImage { ...TovuImageFields }
      shortBannerImage { ...TovuImageFields }
      endDateNumber termsOfActions bgColor isCustomerParticipating isAutoParticipating promotionType
      prizePool { amount { currency value } freespinCount }
    }
  `,
  fragments: [tovuImageFields],
})

/** Records that a promotion has been shown to the customer. */
export const doMarkAsShownMutation = defineMutation<MarkAsShownInput, Acknowledgement>({
  name: 'doMarkAsShownMutation',
  path: 'promotions.markAsShown',
  input: 'MarkAsShownPromotionMutationRequest!',
  select: 'result',
  sendOnce: false,
})

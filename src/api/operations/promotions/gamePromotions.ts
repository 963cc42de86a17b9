import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'

/** The addresses and end dates of the promotions that a game counts for. */
export const getPromotionsByEgsGame = defineQuery<unknown, unknown>({
  name: 'getPromotionsByEgsGame',
  path: 'promotions.getPromotionsByEgsGame',
  input: 'GetPromotionsByEgsGameRequest!',
  select: 'result promotions { actionUrl endDateNumber }',
})

/** The promotions that a game counts for, with banners and prize pools. */
export const getLinkedPromotionsByEgsGame = defineQuery<unknown, unknown>({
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
export const doMarkAsShownMutation = defineMutation<unknown, unknown>({
  name: 'doMarkAsShownMutation',
  path: 'promotions.markAsShown',
  input: 'MarkAsShownPromotionMutationRequest!',
  select: 'result',
})

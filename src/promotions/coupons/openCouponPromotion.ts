import { getPromotionDetailsLocation, type PromotionAddress } from '@/routing/getPromotionDetailsLocation'
import { useAppRouter } from '@/routing/useAppRouter'

/** Does nothing for a campaign whose promotion has no address. */
export async function openCouponPromotion(
  address: PromotionAddress | null | undefined,
  wish?: 'scrollToWinners' | 'showInfoModal',
) {
  const location = getPromotionDetailsLocation(address)
  if (location) await useAppRouter().push({ ...location, query: wish && { [wish]: 'true' } })
}

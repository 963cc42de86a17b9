import type { CouponCampaignPrize, CouponDetailsStage } from '@/api/types/promotions/coupons'
import type { Promotion } from '@/api/types/promotions/promotions'
import { ServerDate } from '@/kernel/time/ServerDate'

type Stage = Pick<CouponDetailsStage, 'stageNumber' | 'couponGenerationEnd' | 'translationEnd'>
type Stages<Item = Stage> = readonly Item[] | null | undefined

/** The server may leave holes in a list. */
export const withoutHoles = <Item>(list: readonly (Item | null | undefined)[] | null | undefined): Item[] =>
  (list ?? []).filter((item) => item != null)

export const getStages = ({ couponDetails }: Promotion = {}) => withoutHoles(couponDetails?.stages)

// A campaign's phases follow the server's clock throughout.
export const hasPassed = (moment: number | null | undefined, now = ServerDate.now()) => !!moment && now > moment

export function findCouponCollectionStage<Item extends Stage>(
  stages: Stages<Item>,
  now = ServerDate.now(),
): Item | undefined {
  return stages?.find(({ couponGenerationEnd }) => (couponGenerationEnd ?? 0) > now) ?? stages?.at(-1)
}

export function isCouponPromotionFinished(stages: Stages, now = ServerDate.now()): boolean {
  const end = stages?.at(-1)?.translationEnd
  return !end || now > end
}

/** The number of the stage whose draw is next or on; the last one's after it, and 0 without dates. */
export function findActiveStageByTranslation(stages: Stages, now = ServerDate.now()): number {
  if (!stages?.[0]?.translationEnd) return 0
  const active = stages.find(({ translationEnd }, index) => {
    const hasBegun = index === 0 || hasPassed(stages[index - 1]?.translationEnd, now)
    return hasBegun && now <= (translationEnd ?? 0)
  })
  return (active ?? stages.at(-1))?.stageNumber ?? 0
}

/** By the draws it gives a stage's number, by the collections its index. */
export function calculateActiveStage(stages: Stages, field: 'translationEnd' | 'couponGenerationEnd'): number {
  if (field === 'translationEnd') return findActiveStageByTranslation(stages)
  const stage = findCouponCollectionStage(stages)
  return stage && stages ? stages.indexOf(stage) : 0
}

/** Both groups keep their order. */
export const putFirst = <Item>(list: readonly Item[], isFirst: (item: Item) => unknown) => [
  ...list.filter(isFirst),
  ...list.filter((item) => !isFirst(item)),
]

export const sortCurrentCustomerPrizesFirst = (prizes: readonly CouponCampaignPrize[]) =>
  putFirst(prizes, (prize) => prize.isCurrentCustomerPrize)

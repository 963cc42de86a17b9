import { ScaledRating } from '@/api/enums/support'

export interface FeedbackCategory {
  categoryId?: string
  category?: string
  /** The ratings for which it is offered. */
  starSelection?: readonly ScaledRating[]
}

const SCALED_RATINGS = [
  ScaledRating.STAR_1,
  ScaledRating.STAR_2,
  ScaledRating.STAR_3,
  ScaledRating.STAR_4,
  ScaledRating.STAR_5,
]

export const toScaledRating = (stars: number): ScaledRating | undefined => SCALED_RATINGS[stars - 1]

/** Without a rating of one to five stars, every category is offered. */
export function isCategoryOffered({ starSelection }: FeedbackCategory, stars: number): boolean {
  const rating = toScaledRating(stars)
  return !rating || !!starSelection?.includes(rating)
}

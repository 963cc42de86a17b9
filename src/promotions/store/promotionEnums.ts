export enum PromotionCustomerRatingMethodType {
  INCREASE = 'increase',
  DECREASE = 'decrease',
}

/** The ids of the two lists that a details page loads. */
export enum PromotionsType {
  PROMO = 'promo',
  TOURNAMENTS = 'tournaments',
}

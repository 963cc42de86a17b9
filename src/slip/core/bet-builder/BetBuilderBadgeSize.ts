/**
 * Two badge sizes, each with a plain string as its value.
 */
export enum BetBuilderBadgeSize {
  DEFAULT = 'default',
  LARGE = 'large',
}

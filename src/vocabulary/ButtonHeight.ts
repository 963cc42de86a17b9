/**
 * The named height steps of a button, from largest to smallest.
 */
export enum ButtonHeight {
  X_LARGE = 'x-large',
  LARGE = 'large',
  MEDIUM = 'medium',
  SMALL = 'small',
  TINY = 'tiny',
  TINY_EXTRA = 'tiny-extra',
}

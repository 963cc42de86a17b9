/**
 * Text colours that can replace the one of a button's kind.
 */
export enum ButtonTextColor {
  WHITE = 'white',
  DEFAULT = 'default',
}

/**
 * Names the button looks by the strings that stand for them.
 */
export enum KVipButtonTypes {
  GRADIENT_BRAND = 'gradient-brand',
  BORDERED = 'bordered',
  BUTTON_1 = 'button-1',
  BUTTON_2 = 'button-2',
}

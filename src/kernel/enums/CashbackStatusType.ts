/**
 * Gives the states of a cashback their text values, in lower case with hyphens.
 */
export enum CashbackStatusType {
  NOT_ACTIVE = 'not-active',
  COLLECT = 'collect',
  CONFIRMED = 'confirmed',
  WAGERING = 'wagering',
}

/** The cashback as the reward centre shows it. */
export enum CashbackStatusType {
  NOT_ACTIVE = 'not-active',
  COLLECT = 'collect',
  CONFIRMED = 'confirmed',
  WAGERING = 'wagering',
}

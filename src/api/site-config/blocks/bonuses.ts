import { flag, number } from '@/api/site-config/shape'

/** Bonuses, cashback and loyalty. */
export const bonusesShape = {
  bonusesEnable: flag,
  /** Milliseconds between reads of the list; 0 means none. */
  bonusesPolling: number,
  bonusCodeInputFormStatus: flag,
  sportBonusWalletEnabled: flag,
  isSumOfBonusAndBalanceEnabled: flag,
  isBonusListBeforeDepositEnabled: flag,
  isTovuBonusCashbackWidgetEnabled: flag,
  isLoyaltyEnabled: flag,
  isLoyaltyEnabledMain: flag,
  isLoyaltyPointsDecimalEnabled: flag,
  isLoyaltyProgramWidgetEnabled: flag,
  isZeraDuroEnabled: flag,
}

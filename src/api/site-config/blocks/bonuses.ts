import { flag, number, text } from '@/api/site-config/shape'

/** Bonuses, cashback and loyalty. */
export const bonusesShape = {
  bonusesEnable: flag,
  /** Milliseconds between reads of the list; 0 means none. */
  bonusesPolling: number,
  /** Seconds from an action on a bonus to the next read of the list; 0 reads at once. */
  delayBeforeNewBonusesListRequest: number,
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
  /** A shop offer that is too dear or sold out opens all the same. */
  isLockedItemsClickEnabled: flag,
  /** Addresses of the pages that tell how points are earned in sports and in the casino. */
  bonusLinkLoyalty: text,
  bonusLinkEgsLoyalty: text,
}

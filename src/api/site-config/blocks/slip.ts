/*
 * Describes the bet slip and its tutorial. `slipTutorial` is among `settingBlocks`, while `slip`
 * is a block read as a whole.
 */
import { flag, image, number, text } from '@/api/site-config/shape'

/**
 * Shared by both themes, so a slide added here is queried for light and dark alike.
 */
const tutorialSlides = {
  slide1: image,
  slide2: image,
}

/**
 * The type of `boost` is a plain number for both kinds, so it cannot tell 1.05 from 0.05; limits
 * and fast bets are rows per currency.
 */
export const slipShape = {
  accumulatorBoostEnabled: flag,
  accumulatorBoostIsWinBoost: flag,
  accumulatorBoostMinOdds: number,
  accumulatorBoostOnlyPrimaryMarkets: flag,
  /** A boost multiplies the odds (1.05); a win boost is a share of the net win (0.05). */
  accumulatorBoostPerOutcomeCount: [{ count: number, boost: number }],
  fastBets: { values: [{ currency: text, values: [number] }] },
  standardBetLimits: [{ currency: text, min: number, max: number }],
  pendingBetsPaginationCount: number,
  outrightNameSplittingEnabled: flag,
  totalHandicapReplaceEnabled: flag,
  forgottenCouponEnabled: flag,
  singleBetSlipEnabled: flag,
  singleBetSlipAllowed: flag,
  sportBonusWalletEnabled: flag,
  sharedBetSlipCodeInputEnabled: flag,
  sharedBetSlipBookingCodeEnabled: flag,
  sharedBetSlipLinkEnabled: flag,
  customerBetShareEnabled: flag,
}

export const slipTutorialShape = {
  isSingleBetSlipTutorialEnabled: flag,
  singleBetSlipTutorial: { light: tutorialSlides, dark: tutorialSlides },
}

import { flag, image } from '@/api/site-config/shape'

const tutorialSlides = {
  slide1: image,
  slide2: image,
}

export const slipShape = {
  accumulatorBoostIsWinBoost: flag,
  outrightNameSplittingEnabled: flag,
}

export const slipTutorialShape = {
  isSingleBetSlipTutorialEnabled: flag,
  singleBetSlipTutorial: { light: tutorialSlides, dark: tutorialSlides },
}

import type { StartupOnboardingPostScreen, StartupOnboardingStepId } from '@/api/enums/onboarding'
import { flag, text, typed } from '@/api/site-config/shape'

export const pushNotificationsShape = {
  /** Push messages about the customer's bets are offered. */
  isPushOnBetsEnabled: flag,
  /** The first launch asks for the permission. */
  isStartOnboardingEnabled: flag,
}

/** The outside CRM. */
export const fastTrackShape = {
  rewardsEnabled: flag,
  brandName: text,
  baseUrl: text,
  /** The rewards widget's script. */
  scriptUrl: text,
}

export const downtimeShape = {}

export const onboardingShape = {
  onboardingStartupScreens: [{ id: typed<StartupOnboardingStepId>() }],
  onboardingPostScreen: typed<StartupOnboardingPostScreen>(),
  onboardingV2Status: flag,
}

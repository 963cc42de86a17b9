import type { StartupOnboardingStepId } from '@/api/enums/onboarding'
import { flag, typed } from '@/api/site-config/shape'

export const pushNotificationsShape = {}

/** The outside CRM. */
export const fastTrackShape = {
  rewardsEnabled: flag,
}

export const downtimeShape = {}

export const onboardingShape = {
  onboardingStartupScreens: [{ id: typed<StartupOnboardingStepId>() }],
  onboardingV2Status: flag,
}

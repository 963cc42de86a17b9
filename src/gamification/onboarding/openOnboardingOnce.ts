import type { RouteLocationRaw } from 'vue-router'
import type { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useOnboardingStore } from './useOnboardingStore'

/** For a feature's guard: where to redirect, unless the onboarding has been opened in this login. */
export function openOnboardingOnce(id: OnboardingIdsEnum): RouteLocationRaw | undefined {
  return useOnboardingStore().markOpened(id) ? { name: RouteName.ONBOARDING, params: { id } } : undefined
}

/*
 * Turns what the visitor does in an onboarding into data layer events. The slide reports share one
 * description of the step, while the referral link report carries no step at all.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

export interface OnboardingStep {
  id: string
  /** From 0. */
  index: number
  count: number
}

/**
 * The index counts from 0 and the report from 1: index 2 of 5 slides is sent as "3/5".
 */
const describeStep = ({ id, index, count }: OnboardingStep) => ({ event_label: id, step: `${index + 1}/${count}` })

export function reportOnboardingClick(
  step: OnboardingStep,
  clickText: 'Next' | 'Previous' | 'Skip' | 'Restart' | 'Close',
) {
  useAnalyticsService().pushDL(CommonEvent.ONBOARDING, {
    ...describeStep(step),
    click_text: clickText,
    event_action: EventActionGoogleAnalytics.ONBOARDING_BUTTON_CLICK,
  })
}

export function reportOnboardingCompleted(step: OnboardingStep, clickText: string) {
  useAnalyticsService().pushDL(CommonEvent.ONBOARDING_COMPLETED, {
    ...describeStep(step),
    click_text: clickText,
    event_action: EventActionGoogleAnalytics.ONBOARDING_COMPLETION,
  })
}

/**
 * `fields` is spread last, so a caller may add to the event or replace its action and label.
 */
export function reportReferralLinkClick(action: string, fields: object = {}) {
  useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
    event_action: action,
    event_label: 'Onboarding modal',
    ...fields,
  })
}

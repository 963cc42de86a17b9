/*
 * Builds short texts about a referral record: the time left until its deadline, and a badge for
 * its progress. While steps are open the badge shows that time, or a count of steps when there is
 * no deadline.
 */
import type { ReferralRecord } from '@/api/types/gamification/referral'
import { formatTimeUnit, getDistance, splitDistance } from '@/kernel/countdown/timeUnits'
import { ServerDate } from '@/kernel/time/ServerDate'
import type { TranslationFunction } from '@/stores/i18n/translator'

/** The time that is left now; the text does not tick. */
export function buildTimer(translate: TranslationFunction, referral: ReferralRecord | null): string | undefined {
  const deadline = referral?.referralDetails?.triggerExpirationDate
  if (!deadline) return undefined
  const { days, hours, minutes } = splitDistance(getDistance(deadline, ServerDate.now()))
  const part = (value: number, unit: string) => `${formatTimeUnit(value, false)} ${translate(unit)}`
  return [
    part(days, 'TOVU_REF_BONUS_NAVIGATION_DAYS'),
    part(hours, 'TOVU_REF_BONUS_NAVIGATION_HOURS'),
    part(minutes, 'TOVU_REF_BONUS_NAVIGATION_MINUTES'),
  ].join(' ')
}

/** The badge of an invited friend's row in the profile. */
export function getRefWidgetBadge(translate: TranslationFunction, referral: ReferralRecord | null): string | undefined {
  const requirements = referral?.referralDetails?.requirements ?? []
  const done = requirements.filter(({ satisfied }) => satisfied).length
  // With 1 of 3 steps done and no deadline the badge reads '1/3'.
  if (done < requirements.length) return buildTimer(translate, referral) ?? `${done}/${requirements.length}`
  // An empty list also gets here, with done at 0, and then there is no badge.
  return done > 0 ? '1' : undefined
}

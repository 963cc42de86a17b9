/*
 * Turns a competitor and its sport into the values a logo needs, as read-only refs that read their
 * sources on access. A missing logo becomes undefined and a missing name an empty string, while an
 * empty `sportIcon` gives way to the sport's own icon.
 */
import { toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'

export interface LogoOwner {
  name?: string | null
  logo?: string | null
}

export function useTeamLogo({
  competitor,
  sport,
  sportIcon,
}: {
  competitor: OptionalSource<LogoOwner>
  sport?: OptionalSource<Sport>
  sportIcon?: OptionalSource<string>
}) {
  return {
    competitorLogoSrc: toRef(() => toValue(competitor)?.logo ?? undefined),
    competitorName: toRef(() => toValue(competitor)?.name ?? ''),
    /** The icon that stands in for a missing logo. */
    sportName: toRef(() => toValue(sportIcon) || toValue(sport)?.representation.icon),
  }
}

import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { RoleInfo } from '@/sportline/data/model/matchProgress'
import type { Competitor, SportEvent } from '@/sportline/data/model/sportEvent'
import type { OptionalSource } from './OptionalSource'

/** A competitor with more members than this shows its one name instead of theirs. */
export const MAX_COMPETITOR_NAMES_ROWS = 2

export function useCompetitorsRoles(competitors: OptionalSource<readonly Competitor[]>) {
  return {
    host: computed(() => toValue(competitors)?.[0] ?? null),
    guest: computed(() => toValue(competitors)?.[1] ?? null),
  }
}

export function useSportlineEventCompetitors({ sportlineEvent }: { sportlineEvent: OptionalSource<SportEvent> }) {
  return useCompetitorsRoles(() => toValue(sportlineEvent)?.competitors)
}

export function useCompetitorId(competitor: OptionalSource<Competitor>) {
  return computed(() => toValue(competitor)?.id ?? '')
}

export function useCompetitorName(competitor: OptionalSource<Competitor>) {
  return computed(() => toValue(competitor)?.name ?? '')
}

export function useCompetitorPairNames(source: OptionalSource<Competitor>) {
  const arePairsShownInline = computed(() => (toValue(source)?.names.length ?? 0) > MAX_COMPETITOR_NAMES_ROWS)
  const competitorNames = computed(() => {
    const competitor = toValue(source)
    if (!competitor) return []
    return arePairsShownInline.value ? [competitor.name] : competitor.names
  })
  return { competitorNames, arePairsShownInline }
}

export function useCompetitorLogo(
  competitor: OptionalSource<Competitor>,
  showLogos: MaybeRefOrGetter<boolean | undefined>,
) {
  return computed(() => (toValue(showLogos) ? toValue(competitor)?.logo : undefined))
}

export function extractCompetitorsInfo<Role, Info>(
  { host, guest }: RoleInfo<Role>,
  read: (role: Role) => Info,
): RoleInfo<Info> {
  return { host: read(host), guest: read(guest) }
}

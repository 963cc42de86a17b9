/*
 * Wraps competitor sources in computed values that follow their source and fall back to a fixed
 * value when it is empty. The event accessor builds on the role accessor, which reads the
 * competitors by position.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { RoleInfo } from '@/sportline/data/model/matchProgress'
import type { Competitor, SportEvent } from '@/sportline/data/model/sportEvent'

/**
 * Order decides the role: index 0 is the host and index 1 the guest. With a single competitor,
 * guest is null.
 */
export function useCompetitorsRoles(competitors: OptionalSource<readonly Competitor[]>) {
  return {
    host: computed(() => toValue(competitors)?.[0] ?? null),
    guest: computed(() => toValue(competitors)?.[1] ?? null),
  }
}

/**
 * Passing a getter rather than the list keeps the roles current when the event is replaced.
 */
export function useSportlineEventCompetitors({ sportlineEvent }: { sportlineEvent: OptionalSource<SportEvent> }) {
  return useCompetitorsRoles(() => toValue(sportlineEvent)?.competitors)
}

export function useCompetitorId(competitor: OptionalSource<Competitor>) {
  return computed(() => toValue(competitor)?.id ?? '')
}

export function useCompetitorName(competitor: OptionalSource<Competitor>) {
  return computed(() => toValue(competitor)?.name ?? '')
}

export function useCompetitorLogo(
  competitor: OptionalSource<Competitor>,
  showLogos: MaybeRefOrGetter<boolean | undefined>,
) {
  // With logos switched off the result is undefined even if the competitor has one.
  return computed(() => (toValue(showLogos) ? toValue(competitor)?.logo : undefined))
}

/**
 * Not reactive: read runs once for each role, at the time of the call.
 */
export function extractCompetitorsInfo<Role, Info>(
  { host, guest }: RoleInfo<Role>,
  read: (role: Role) => Info,
): RoleInfo<Info> {
  return { host: read(host), guest: read(guest) }
}

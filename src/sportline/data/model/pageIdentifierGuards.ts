import { isOptionalString, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'

/** What the route of a sport, region, league or event page points at. */
export interface SportEventsPageIdentifier {
  sportFamily: string
  regionId?: string
  regionUrlName?: string
  leagueId?: string
  leagueUrlName?: string
  sportEventId?: string
  sportEventUrlName?: string
}

export const isSportEventsPageIdentifier = bindIsValidInterface<SportEventsPageIdentifier>({
  sportFamily: isString,
  regionId: isOptionalString,
  regionUrlName: isOptionalString,
  leagueId: isOptionalString,
  leagueUrlName: isOptionalString,
  sportEventId: isOptionalString,
  sportEventUrlName: isOptionalString,
})

/** Also demands that the ids are digits. */
export function isValidSportEventsPageIdentifier(value: unknown): value is SportEventsPageIdentifier {
  return (
    isSportEventsPageIdentifier(value) &&
    [value.regionId, value.leagueId, value.sportEventId].every((id = '') => /^\d*$/.test(id))
  )
}

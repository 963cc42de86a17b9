/*
 * Flattens an event and its place in the catalogue into one plain record for a page's head. The
 * sport, region and league are optional, and the fields taken from them are undefined when they
 * are not given.
 */
import { DateTime } from '@/kernel/time/DateTime'
import { useAppRouter } from '@/routing/useAppRouter'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { resolveSportEventsDetailsPageLink } from '@/sportline/presentation/links/pageLinks'

interface SeoSubject {
  sportEvent: SportEvent
  sport?: Sport | null
  region?: Region | null
  league?: League | null
  /** The absolute address of the event's page unless given. */
  url?: string
}

export type SportEventSeoMetaInfo = ReturnType<typeof getSportEventSeoMetaInfo>

/** What the templates of a page's head may say about an event. */
export function getSportEventSeoMetaInfo({ sportEvent, sport, region, league, url }: SeoSubject) {
  const { name, kickoff, isOutright, competitors, navigationParameters } = sportEvent
  // Without a kickoff the time, date and startDateISO all stay undefined.
  const start = kickoff ? DateTime.withTimeStamp(kickoff) : undefined
  // Order decides the sides: the first competitor is home, the second away. For an outright the
  // four fields about them are left out altogether.
  const [home, away] = competitors

  // The app router is asked for an address only when url is null or undefined.
  return {
    name,
    kickoff,
    time: start?.toTime(),
    date: start?.toFullDate(),
    startDateISO: start?.toISOString(),
    sport: sport?.name,
    sportFamily: sport?.navigationParameters.urlName,
    sportEmoji: sport?.representation.emoji,
    region: region?.name,
    league: league?.name,
    url: url ?? useAppRouter().getHref(resolveSportEventsDetailsPageLink(navigationParameters)).absolute,
    ...(!isOutright && { home: home?.name, away: away?.name, logoHome: home?.logo, logoAway: away?.logo }),
  }
}

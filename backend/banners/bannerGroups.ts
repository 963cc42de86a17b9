/*
 * Builds the banner groups of the sports pages from fixed promotions and from events in the line.
 * Each banner starts in banner(), which fills in the common fields; sportBanners then adds an
 * event with its prices. bannerGroupsOf reads the line anew on each call, so its sport banners
 * change as matches end. smallBannersOf stands apart, because its group is shown on request.
 */
import { ApiBannerType, BannerLocation, PathType } from '@/api/enums/banners'
import type { Banner, BannerGroup, PromoBannerData } from '@/api/types/banners'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { World } from '@backend/core/world'
import { eventRecord } from '@backend/line/answers/eventRecords'
import { EVENTS, type FixtureEvent, toUrlName } from '@backend/line/fixtures'
import { isLineRunning } from '@backend/line/lifeCycle'
import { useLine } from '@backend/line/seedLine'
import { findEvent, isInLine } from '@backend/line/selections'

/**
 * The route that serves the pictures is built from the same constant, so the addresses made here
 * match it.
 */
export const PICTURES_PATH = '/cdn/banners'

const HOME_PAGES = [{ name: RouteName.HOME }, { name: RouteName.SPORTLINE_TOP_EVENTS }]
const SLIDE_MS = 8000

const pictureOf = ({ origins }: World, name: string) => ({ src: `${origins.first}${PICTURES_PATH}/${name}.svg` })

export function banner(id: string, location: BannerLocation, content: PromoBannerData): Banner {
  // A path such as /live is internal. Anything else counts as external, a missing url included.
  const pathType = content.url?.startsWith('/') ? PathType.INTERNAL_PATH : PathType.EXTERNAL_PATH
  return { id, bannerId: id, location, content, pathType, bannerType: ApiBannerType.PROMO }
}

/** The banner of a known event. Once that has ended, another match of its league takes over, as a new banner. */
function sportBanners(world: World, fixture: FixtureEvent, picture: string, bgColor: string): Banner[] {
  // The known event is tried first, then the line's events in their order. It may be gone from the
  // line, which is why the candidate can be undefined. Outrights are passed over because a sport
  // banner shows a match.
  const event = [findEvent(world, fixture.id), ...useLine(world).events.values()].find(
    (candidate) => candidate?.league.id === fixture.league.id && !candidate.isOutright && isInLine(world, candidate),
  )
  // An empty list lets the caller spread the result, so the carousel simply has one banner fewer.
  if (!event) return []

  const { name, region, sport } = fixture.league
  const record = eventRecord(world, event)
  // A banner's runner has one name, and the teams already stand over the prices.
  const markets = record.markets?.map((market) => ({
    ...market,
    runners: market.runners?.map((runner) => ({ ...runner, name: runner.shortName ?? runner.name })),
  }))
  const bannerEvent = { ...record, markets, league: { name, region, sport } }
  // Just the last segment of the fixture's path is replaced, by the id and name of the event
  // found, so that the link follows a takeover.
  const url = fixture.path.replace(/[^/]+$/, `${event.id}-${toUrlName(event.name)}`)
  const content = { headline: `${sport.name} · ${name}`, bgImage: pictureOf(world, picture), bgColor, url }
  // The event's id is part of the banner's id, which is what makes a successor a new banner. The
  // type has to come after the spread, or PROMO from banner() would stand.
  return [
    {
      ...banner(`event-${event.id}`, BannerLocation.TOP, content),
      bannerType: ApiBannerType.SPORT,
      event: bannerEvent,
    },
  ]
}

export function bannerGroupsOf(world: World): BannerGroup[] {
  // The order here is the order in the group: the two matches stand between the two promotions.
  const top = [
    banner('boost', BannerLocation.TOP, {
      headline: 'Boost your accumulator',
      secondaryText: 'Pick four or more and we lift your odds.',
      buttonText: 'Find matches',
      url: '/live',
      bgImage: pictureOf(world, 'boost'),
      bgColor: '#2f2366',
    }),
    ...sportBanners(world, EVENTS.iceHockey, 'rink', '#143a6c'),
    ...sportBanners(world, EVENTS.featured, 'pitch', '#0f4030'),
    banner('safer-play', BannerLocation.TOP, {
      headline: 'Know when to<br> call it a night',
      secondaryText: 'Simple ways to keep betting a pastime.',
      buttonText: 'Get advice',
      url: '/responsible-gambling',
      bgImage: pictureOf(world, 'moonrise'),
      bgColor: '#10404e',
      animation: 'MOVE_HORIZONTALLY',
    }),
  ]
  // A banner with a CUSTOM location carries a customLocationId as well, which banner() does not
  // set.
  const underFootball = {
    ...banner('arena', BannerLocation.CUSTOM, {
      headline: 'The arena never sleeps',
      secondaryText: 'Bet map by map, all night.',
      url: '/cybersport',
      bgImage: pictureOf(world, 'arena'),
      bgColor: '#35196a',
    }),
    customLocationId: 'soccer',
  }

  // The shared defaults are spread first, so a group's own fields win: live-inline keeps its live
  // route, while home-top, which names none, gets the home pages.
  return [
    // While the line is frozen, the carousel stands still as well.
    { id: 'home-top', name: 'Highlights', banners: top, autoplayDelay: isLineRunning(world) ? SLIDE_MS : 0 },
    {
      id: 'live-inline',
      name: 'Between sports',
      banners: [underFootball],
      displayRoutes: [{ name: RouteName.SPORTLINE_LIVE_EVENTS }],
    },
  ].map((group) => ({ weight: 1, displayRoutes: HOME_PAGES, ...group }))
}

/** Two tiles, which would push the home page's first prices off a small screen. */
export function smallBannersOf(world: World): BannerGroup {
  // These tiles carry their picture in image, where the large banners use bgImage.
  const banners = [
    banner('first-bet', BannerLocation.TOP_SMALL, {
      headline: 'New here?',
      secondaryText: 'Your first bet',
      url: '/make-a-bet',
      image: pictureOf(world, 'ticket'),
    }),
    banner('own-pace', BannerLocation.TOP_SMALL, {
      headline: 'Stay in control',
      secondaryText: 'Set your pace',
      url: '/responsible-gambling',
      image: pictureOf(world, 'shield'),
    }),
  ]
  // This group does not pass through the defaults of bannerGroupsOf, so it states its weight and
  // routes itself.
  return { id: 'home-small', name: 'Guides', weight: 1, displayRoutes: HOME_PAGES, banners }
}

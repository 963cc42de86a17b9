/*
 * Builds the casino's promotional content: banner groups for the lobbies and the home page, two
 * posters, and a row of promotion cards. The slide functions lay their words and link over a
 * shared backdrop, and the live and quick slides serve both as lobby banners and as posters. Links
 * to single games and promotions are built from the catalogue's own entries, so they follow a
 * change of address there. No result is kept: each call reads the world again for the jackpot, the
 * site settings and the state of the line.
 */
import { ApiBannerType, BannerLocation } from '@/api/enums/banners'
import type { BannerGroup, PromoBannerData } from '@/api/types/banners'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { banner } from '@backend/banners/bannerGroups'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { isLineRunning } from '@backend/line/lifeCycle'
import { readSiteConfig } from '@backend/system/siteConfigPatch'
import { gamePathOf, GAMES } from './catalogue/fixtures'
import { promoPathOf, PROMOS } from '@backend/promotions/catalogue'
import { promoJackpot } from './jackpots'
import { casinoPicture } from './pictures/addresses'
import type { MotifName } from './pictures/motifs'
import { paletteOf } from './pictures/palettes'

const SLIDE_MS = 8000

/**
 * One palette number chooses both the picture and the colour behind it, so the two belong
 * together. The motif 'moon' with palette 0 asks for `banners/0/moon` and takes the deep tone of
 * palette 0.
 */
function backdrop(world: World, motif: MotifName, palette: number): PromoBannerData {
  return { bgImage: casinoPicture(world, `banners/${palette}/${motif}`), bgColor: paletteOf(palette).deep }
}

const slots = (world: World): PromoBannerData => ({
  ...backdrop(world, 'moon', 0),
  headline: 'Moonlit Reels',
  secondaryText: 'The slot that owns the night.',
  buttonText: 'Play now',
  url: gamePathOf(GAMES.slot),
})

const liveCasino = (world: World): PromoBannerData => ({
  ...backdrop(world, 'roulette', 2),
  headline: 'Take a seat',
  secondaryText: 'Live hosts at every table, all night.',
  buttonText: 'See the tables',
  url: '/live-casino/all/popular',
})

const quickGames = (world: World): PromoBannerData => ({
  ...backdrop(world, 'rocket', 4),
  headline: 'Got a minute?',
  secondaryText: 'Quick games are over in seconds.',
  buttonText: 'Try one',
  url: gamePathOf(GAMES.quick),
})

/**
 * The poster's image is added beside the slide's bgImage, which stays. casinoBannerGroups turns
 * the same list into the home page's banners.
 */
export const lobbyBanners = (world: World) => [
  { ...liveCasino(world), image: casinoPicture(world, 'posters/live') },
  { ...quickGames(world), image: casinoPicture(world, 'posters/quick') },
]

export function lobbyPromotions(call: Call): PromoBannerData[] {
  // Cards show their picture as `image`, so the backdrop's bgImage is renamed here instead of
  // being spread as in the slides.
  const card = (motif: MotifName, palette: number, headline: string, secondaryText: string, url: string) => {
    const { bgImage, bgColor } = backdrop(call, motif, palette)
    return { image: bgImage, bgColor, headline, secondaryText, url }
  }
  // Settings without a casino section count as levels switched off, which leaves two cards instead
  // of three.
  const hasLevels = readSiteConfig(call).casino?.isEgsLoyaltyEnabled
  return [
    card('cup', 1, 'Forge of champions', 'A tournament every week', promoPathOf(PROMOS.casinoTournament)),
    card('moon', 0, PROMOS.casinoBonus.name, PROMOS.casinoBonus.summary, promoPathOf(PROMOS.casinoBonus)),
    ...(hasLevels
      ? [card('crown', 6, 'Casino levels', 'Every spin earns points', '/profile/casino-loyalty-program')]
      : []),
  ]
}

export function casinoBannerGroups(world: World): BannerGroup[] {
  const { TOP, TOP_CUSTOM_HOME_PAGE } = BannerLocation
  // The bannerType stands after the spread so that it replaces whatever type banner() may have
  // given.
  const jackpot = {
    ...banner('casino-jackpot', TOP, {
      ...backdrop(world, 'chest', 1),
      headline: 'Lantern jackpots',
      url: '/casino/all/jackpots',
      egsJackpot: promoJackpot(world),
    }),
    bannerType: ApiBannerType.JACKPOT,
  }
  // Short definitions, each with the one page it belongs to; the fields that all groups share are
  // added below. The home page's banner ids come from the poster's position, custom-home-0 and
  // custom-home-1, so reordering the posters moves the ids.
  const groups = [
    {
      id: 'casino-top',
      page: CasinoRouteName.CASINO_LOBBY,
      banners: [banner('casino-slot', TOP, slots(world)), jackpot],
    },
    {
      id: 'live-casino-top',
      page: CasinoRouteName.CASINO_LIVE_LOBBY,
      banners: [banner('casino-live', TOP, liveCasino(world))],
    },
    { id: 'quick-games-top', page: RouteName.QUICK_BETS, banners: [banner('casino-quick', TOP, quickGames(world))] },
    {
      id: 'custom-home-top',
      page: RouteName.HOME,
      banners: lobbyBanners(world).map((poster, index) => banner(`custom-home-${index}`, TOP_CUSTOM_HOME_PAGE, poster)),
    },
  ]
  // Each group's page becomes its only display route.
  return groups.map(({ id, page, banners }) => ({
    id,
    name: 'Casino',
    weight: 1,
    banners,
    displayRoutes: [{ name: page }],
    // While the line is frozen, the carousel stands still as well.
    autoplayDelay: isLineRunning(world) ? SLIDE_MS : 0,
  }))
}

import type { SportsbookUIVersion } from '@/api/enums/settings'
import { flag, number, typed } from '@/api/site-config/shape'

export const sportLineShape = {
  sportlineEnabled: flag,
  oddsFormatSwitcherEnabled: flag,
}

export const sportEventsShape = {
  /** Seconds. */
  sportLineUpdateInterval: number,
}

/** The layouts and showcases of the sports pages. */
export const sportsbookShape = {
  sportsbookUIVersion: {
    sportsbookUITopPageVersion: typed<SportsbookUIVersion>(),
    sportsbookUINavigationVersion: typed<SportsbookUIVersion>(),
    sportsbookUIEventDetailsPageVersion: typed<SportsbookUIVersion>(),
  },
  sportlineSportbarV2Enabled: flag,
  isMatchOfTheDayEnabled: flag,
  isTopLeaguesCarouselEnabled: flag,
  virtualSport: {},
}

export interface SportNavigationParameters {
  /** In lower case: the name that the settings give the sport's id, else its family. */
  urlName: string
}

export interface RegionNavigationParameters {
  id: string
  urlName: string
  /** The sport's url name. */
  sportFamily: string
}

export interface LeagueNavigationParameters extends RegionNavigationParameters {
  regionUrlName: string
}

export interface SportEventNavigationParameters extends LeagueNavigationParameters {
  leagueUrlName: string
}

/*
 * Turns the virtual sports of the site configuration into filter options, and finds the option
 * that a URL name points to. One table ties the widget's codes to tournaments and is searched
 * backwards while the options are built; another supplies labels and icons. Each option gets a URL
 * name that is never empty, and the selection functions at the end rely on that when they compare
 * names.
 */
import { VirtualSportTournament as Tournament } from '@/api/enums/sportline'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

/**
 * The configurations below give either a sport family or an icon with its size. The label is a
 * translation key in the table and translated text in a built option.
 */
export interface VirtualSportDisplayConfig {
  label: string
  sportFamily?: string
  icon?: IconName
  iconSize?: IconSize
}

export interface VirtualSportFilterOption {
  id: Tournament
  /** The widget's code of the sport. */
  sport: string
  /** The provider's client id for this sport. */
  clientId: string
  navigationParameters: { urlName: string }
  selectedByDefault: boolean
  order: number
  displayConfig?: VirtualSportDisplayConfig
}

export interface VirtualSportFilter {
  urlName?: string
}

/**
 * Unwraps the optional levels of the configuration's type, so a change to the items there is
 * checked here too.
 */
type ConfiguredSport = NonNullable<NonNullable<SiteConfigBlock<'sportsbook'>['virtualSport']>['items']>[number]

export const isVirtualSportTournament = bindIsEnumValueType(Tournament)

/**
 * Each tournament should appear under one code only, because the backward search takes the first
 * code that matches. `Partial` makes a lookup by an unknown code come out as possibly undefined.
 */
export const framedVirtualSportIdBySport: Readonly<Partial<Record<string, Tournament>>> = {
  vflm: Tournament.FOOTBALL_LEAGUE_MODE,
  vbl: Tournament.BASKETBALL,
  vfc: Tournament.FOOTBALL_EUROCUP,
  vfcc: Tournament.FOOTBALL_CHAMPIONS_CUP,
  vfnc: Tournament.FOOTBALL_NATIONS_CUP,
  vti: Tournament.TENNIS_INPLAY,
  vfwc: Tournament.FOOTBALL_WORLD_CUP,
  vfb: Tournament.FOOTBALL_BUNDESLIGA,
  vci: Tournament.CRICKET,
}

/** The labels are translation keys here. */
const displayConfigs: Readonly<Record<Tournament, VirtualSportDisplayConfig>> = {
  FOOTBALL_LEAGUE_MODE: { label: 'TOVU_VIRTUAL_SPORT_FOOTBALL_LEAGUE', sportFamily: 'virtualsoccer' },
  BASKETBALL: { label: 'TOVU_VIRTUAL_SPORT_BASKETBALL', sportFamily: 'virtualbasketball' },
  FOOTBALL_EUROCUP: { label: 'TOVU_VIRTUAL_SPORT_EURO_CUP', sportFamily: 'virtualsoccer' },
  FOOTBALL_CHAMPIONS_CUP: { label: 'TOVU_VIRTUAL_SPORT_CHAMPIONS_CUP', sportFamily: 'virtualsoccer' },
  FOOTBALL_NATIONS_CUP: { label: 'TOVU_VIRTUAL_SPORT_NATIONS_CUP', sportFamily: 'virtualsoccer' },
  TENNIS_INPLAY: { label: 'TOVU_VIRTUAL_SPORT_TENNIS', sportFamily: 'virtualtennisinplay' },
  FOOTBALL_WORLD_CUP: { label: 'TOVU_VIRTUAL_SPORT_WORLD_CUP', sportFamily: 'virtualsoccer' },
  FOOTBALL_BUNDESLIGA: {
    label: 'TOVU_VIRTUAL_SPORT_BUNDESLIGA',
    icon: CommonIconName.BUNDESLIGA,
    iconSize: IconSize.SIZE_28,
  },
  CRICKET: { label: 'TOVU_VIRTUAL_SPORT_CRICKET', sportFamily: 'virtualcricket' },
}

/** Leaves out what the widget cannot show: a tournament it has no code for, or one without a client id. */
export function buildVirtualSportOptions(
  items: readonly ConfiguredSport[],
  translate: (key: string) => string,
): VirtualSportFilterOption[] {
  // A missing order counts as 0, so orders 2, none and 1 end up as none, 1, 2. Returning an empty
  // array from `flatMap` drops the item.
  const options = items.flatMap(({ id, clientId, urlName, selectedByDefault = false, order = 0 }) => {
    // Looks the code up by its tournament: `CRICKET` gives 'vci'. An item without an id matches no
    // entry, as every entry has a tournament.
    const sport = Object.keys(framedVirtualSportIdBySport).find((code) => framedVirtualSportIdBySport[code] === id)
    if (!id || !sport || !clientId) return []
    // The spread makes a copy, so the shared table keeps its translation keys and a later build
    // can translate them into another language.
    const displayConfig = { ...displayConfigs[id], label: translate(displayConfigs[id].label) }
    // `||` rather than `??`, so that an empty name also falls back to the widget's code.
    const navigationParameters = { urlName: urlName || sport }
    return { id, sport, clientId, navigationParameters, selectedByDefault, order, displayConfig }
  })
  // `flatMap` has made a new array, so sorting in place leaves the configuration untouched. Items
  // of equal order keep their configured sequence.
  return options.sort((one, other) => one.order - other.order)
}

export function isSelectedVirtualSportFilterOption(
  option?: VirtualSportFilterOption | null,
  filter?: VirtualSportFilter | null,
): boolean {
  // 'VFWC' in the address matches 'vfwc'. A missing filter or name gives undefined, which equals
  // no option's name, so nothing counts as selected.
  return !!option && option.navigationParameters.urlName.toLowerCase() === filter?.urlName?.toLowerCase()
}

export function findSelectedVirtualSportFilterOption(
  options: readonly VirtualSportFilterOption[],
  filter?: VirtualSportFilter | null,
): VirtualSportFilterOption | undefined {
  // The first match wins if two options share a name. `selectedByDefault` plays no part here, so a
  // caller that wants a default must pick it itself.
  return options.find((option) => isSelectedVirtualSportFilterOption(option, filter))
}

import type {
  LeagueNavigationParameters,
  RegionNavigationParameters,
  SportNavigationParameters,
} from './navigationParameters'

export enum SportSegmentId {
  Default = 'default',
  CyberSport = 'cyberSport',
}

/** The family of pages that lists a sport's events. */
export interface SportSegment {
  id: SportSegmentId
  isVirtual?: boolean
}

export const sportSegments: Readonly<Record<'default' | 'cyberSport' | 'virtual', SportSegment>> = {
  default: { id: SportSegmentId.Default },
  cyberSport: { id: SportSegmentId.CyberSport },
  virtual: { id: SportSegmentId.Default, isVirtual: true },
}

export enum SportProgressBarType {
  None = 'none',
  Linear = 'linear',
}

export interface SportBackground {
  dark?: string
  light?: string
}

export interface SportRepresentation {
  icon: string
  /** The server's family in lower case, whatever url name the sport has. */
  family: string
  emoji: string
  /** The clock shows seconds and runs between polls. */
  useFullProgress: boolean
  progressBarType: SportProgressBarType
  weight: number
  background: SportBackground
  backgroundImage?: string
}

export interface Sport {
  id: string
  name: string
  /** The sport's url name. */
  family: string
  segment: SportSegment
  representation: SportRepresentation
  navigationParameters: SportNavigationParameters
}

export interface Region {
  id: string
  name: string
  /** A country code or a cyber-sport discipline, else the id. */
  regionFamily: string
  representation: { icon: string | null }
  navigationParameters: RegionNavigationParameters
}

export interface League {
  id: string
  /** `<sport id>_<league id>`, under which favourite leagues are kept. */
  key: string
  name: string
  top: boolean
  topOrder?: number
  weight?: number
  representation: { logo?: string; logoSource?: string; background?: string }
  navigationParameters: LeagueNavigationParameters
  hasZeroMargin: boolean
}

export function getRegionCountryCode(region?: Region | null): string | null {
  return region?.representation.icon ?? null
}

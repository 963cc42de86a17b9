/*
 * Lays out the leagues of the line as plans and turns each plan into a league that can name its
 * teams. Some plans take their id and name from the fixtures, others are written out in place, and
 * all of them go through createLeague. Teams are invented at the first call of teams() and kept,
 * so later calls answer the same array. The list is built once, when the module loads, and every
 * importer shares it, so its objects must not be changed for one world.
 */
import { once } from 'lodash-es'
import { HOUR_MS } from '@/kernel/time/durations'
import { EVENTS, type FixtureLeague, LEAGUES } from '@backend/line/fixtures'
import * as sport from './sports'
import { inventTeams, type Team } from './teams'

/**
 * A region belongs to one sport, so a country found in several sports has a separate id in each:
 * Southmark is 12 in football, 32 in basketball and 51 in volleyball. In sports with team endings
 * the name also picks the towns after which teams are called, so its spelling matters.
 */
export interface Region {
  id: number
  name: string
  sport: sport.Sport
  /** The code of an e-sport discipline. The countries are invented, and have no flag. */
  family?: string
}

export interface LeaguePlan {
  id: number
  name: string
  region: Region
  /** How many matches it keeps running, and how many it keeps announced besides the fixtures. */
  live: number
  coming: number
  /** The stretch of time, from now, over which the announced ones are spread. */
  schedule?: [from: number, to: number]
  /** Its place among the top leagues. */
  topOrder?: number
  isCup?: boolean
  hasOutright?: boolean
}

export interface League extends LeaguePlan {
  /** Twenty, strongest first. */
  teams(): Team[]
}

/**
 * Names from the fixture matches of this league go in first, which guarantees them a place among
 * its teams and makes them the strongest. For league 101 they are Harbour City, Aldwick Rovers,
 * Kestrel Athletic and Port Marlow, in the order of EVENTS. An outright has no home side and adds
 * nothing.
 */
export function createLeague(plan: LeaguePlan): League {
  const knownNames = Object.values(EVENTS).flatMap((event) =>
    event.league.id === plan.id && 'home' in event ? [event.home, event.away] : [],
  )
  return { ...plan, teams: once(() => inventTeams(plan.id, plan.region.sport, plan.region.name, knownNames)) }
}

/**
 * The sport is passed separately because the fixture holds only its id, name and family, while a
 * region needs the full object with rules.
 */
const regionOf = (of: sport.Sport, { regionId, region }: FixtureLeague, family?: string): Region => ({
  id: regionId,
  name: region,
  sport: of,
  family,
})
/**
 * Leaves out the fixture's region, which is a bare name there, where a plan needs a Region object.
 */
const known = ({ id, name }: FixtureLeague) => ({ id, name })
/**
 * Fractions work too: hours(0.1, 1) reaches from six minutes to one hour from now.
 */
const hours = (from: number, to: number): [number, number] => [from * HOUR_MS, to * HOUR_MS]

/**
 * Leagues of one region share one object: Premier Division, Second Division and County Shield all
 * point to this one.
 */
const northland = regionOf(sport.football, LEAGUES.premier)
const southmark = regionOf(sport.football, LEAGUES.cup)
/**
 * No towns are listed under this name, so its teams are drawn from the towns of all the countries.
 */
const international = regionOf(sport.football, LEAGUES.trophy)
const westreach = { id: 13, name: 'Westreach', sport: sport.football }
const eastvale = { id: 14, name: 'Eastvale', sport: sport.football }
const norrvik = { id: 15, name: 'Norrvik', sport: sport.football }
const highmoor = { id: 16, name: 'Highmoor', sport: sport.football }
const worldTour = regionOf(sport.tennis, LEAGUES.tennis)
const challengers = { id: 22, name: 'Challenger Tour', sport: sport.tennis }
const hoops = regionOf(sport.basketball, LEAGUES.basketball)
const tables = regionOf(sport.tableTennis, LEAGUES.long)
const shooter = regionOf(sport.esports, LEAGUES.shooter, 'CSGO')

const PLANS: LeaguePlan[] = [
  { ...known(LEAGUES.premier), region: northland, live: 2, coming: 8, schedule: hours(50, 140), topOrder: 1 },
  { ...known(LEAGUES.cup), region: southmark, live: 0, coming: 4, schedule: hours(50, 100), topOrder: 2, isCup: true },
  { id: 105, name: 'Liga Primera', region: southmark, live: 3, coming: 7, topOrder: 3, hasOutright: true },
  { ...known(LEAGUES.trophy), region: international, live: 0, coming: 5, topOrder: 4, isCup: true, hasOutright: true },
  { id: 106, name: 'First League', region: highmoor, live: 3, coming: 6 },
  { id: 107, name: 'Major Conference', region: westreach, live: 3, coming: 6 },
  { id: 108, name: 'Super League', region: eastvale, live: 3, coming: 5 },
  { id: 109, name: 'Elite Series', region: norrvik, live: 2, coming: 5 },
  { id: 110, name: 'Second Division', region: northland, live: 4, coming: 6 },
  { id: 111, name: 'Youth League', region: international, live: 2, coming: 3 },
  { ...known(LEAGUES.shield), region: northland, live: 2, coming: 2, isCup: true },

  { ...known(LEAGUES.tennis), region: worldTour, live: 3, coming: 6, topOrder: 5, isCup: true, hasOutright: true },
  { id: 202, name: 'Capital Masters', region: worldTour, live: 3, coming: 5, isCup: true },
  { id: 203, name: 'Solamar Clay', region: challengers, live: 3, coming: 4, isCup: true },
  { id: 204, name: 'Granby Indoor', region: challengers, live: 2, coming: 4, isCup: true },

  { ...known(LEAGUES.basketball), region: hoops, live: 3, coming: 6, topOrder: 6, hasOutright: true },
  { id: 302, name: 'College Series', region: hoops, live: 2, coming: 4 },
  {
    id: 303,
    name: 'Liga Nacional',
    region: { id: 32, name: 'Southmark', sport: sport.basketball },
    live: 2,
    coming: 4,
  },

  {
    ...known(LEAGUES.iceHockey),
    region: regionOf(sport.iceHockey, LEAGUES.iceHockey),
    live: 3,
    coming: 6,
    topOrder: 7,
  },
  { id: 402, name: 'Winter League', region: { id: 42, name: 'Eastvale', sport: sport.iceHockey }, live: 2, coming: 4 },

  { id: 501, name: 'Serie Alta', region: { id: 51, name: 'Southmark', sport: sport.volleyball }, live: 2, coming: 4 },
  { id: 502, name: 'Top Division', region: { id: 52, name: 'Highmoor', sport: sport.volleyball }, live: 2, coming: 3 },

  { id: 602, name: 'Pro Cup', region: tables, live: 4, coming: 6, schedule: hours(0.2, 5) },
  { ...known(LEAGUES.long), region: tables, live: 0, coming: 300, schedule: hours(26, 150) },

  { ...known(LEAGUES.handball), region: regionOf(sport.handball, LEAGUES.handball), live: 1, coming: 5 },
  {
    id: 801,
    name: 'Challenge League',
    region: { id: 81, name: 'Northland', sport: sport.rugby },
    live: 0,
    coming: 5,
    schedule: hours(50, 140),
  },

  { ...known(LEAGUES.shooter), region: shooter, live: 2, coming: 4, topOrder: 8 },
  { id: 902, name: 'Open Qualifier', region: shooter, live: 1, coming: 3 },
  { ...known(LEAGUES.arena), region: regionOf(sport.esports, LEAGUES.arena, 'DOTA'), live: 2, coming: 4 },
  {
    id: 921,
    name: 'Contenders Cup',
    region: { id: 93, name: 'Vanguard Five', sport: sport.esports, family: 'VLR' },
    live: 1,
    coming: 3,
  },

  {
    ...known(LEAGUES.virtual),
    region: regionOf(sport.virtualFootball, LEAGUES.virtual),
    live: 1,
    coming: 7,
    schedule: hours(0.1, 1),
  },
]

/** In the order of the lists. */
export const standingLeagues = PLANS.map(createLeague)

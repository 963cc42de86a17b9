import { MarketKind, marketIdOf, runnerIdOf } from './markets/marketIds'

// What a test can count on finding in a fresh line. The rest of the line is seeded too, but may change with the catalogue.

export const SPORTS = {
  football: { id: 1, name: 'Football', family: 'Soccer' },
  tennis: { id: 2, name: 'Tennis', family: 'Tennis' },
  basketball: { id: 3, name: 'Basketball', family: 'Basketball' },
  iceHockey: { id: 4, name: 'Ice hockey', family: 'IceHockey' },
  volleyball: { id: 5, name: 'Volleyball', family: 'Volleyball' },
  tableTennis: { id: 6, name: 'Table tennis', family: 'TableTennis' },
  /** Its only live event is `EVENTS.onlyLiveOfSport`. */
  handball: { id: 7, name: 'Handball', family: 'Handball' },
  /** Nothing live, and nothing in the next two days. */
  rugby: { id: 8, name: 'Rugby league', family: 'RugbyLeague' },
  esports: { id: 9, name: 'Esports', family: 'ESport' },
  /** Listed only where a request asks for virtual sports. */
  virtualFootball: { id: 10, name: 'Virtual football', family: 'VirtualSoccer' },
} as const

export const LEAGUES = {
  /** Twenty teams; the first league of every list. */
  premier: { id: 101, name: 'Premier Division', region: 'Northland', regionId: 11, sport: SPORTS.football },
  cup: { id: 102, name: 'Coastal Cup', region: 'Southmark', regionId: 12, sport: SPORTS.football },
  trophy: { id: 103, name: 'Champions Trophy', region: 'International', regionId: 17, sport: SPORTS.football },
  shield: { id: 104, name: 'County Shield', region: 'Northland', regionId: 11, sport: SPORTS.football },
  tennis: { id: 201, name: 'Lakeside Open', region: 'World Tour', regionId: 21, sport: SPORTS.tennis },
  basketball: { id: 301, name: 'Pro League', region: 'Westreach', regionId: 31, sport: SPORTS.basketball },
  iceHockey: { id: 401, name: 'Ice League', region: 'Norrvik', regionId: 41, sport: SPORTS.iceHockey },
  /** Three hundred coming events. */
  long: { id: 601, name: 'Night Series', region: 'Eastvale', regionId: 61, sport: SPORTS.tableTennis },
  handball: { id: 701, name: 'Hall League', region: 'Norrvik', regionId: 71, sport: SPORTS.handball },
  shooter: { id: 901, name: 'Masters Series', region: 'Breach Point', regionId: 91, sport: SPORTS.esports },
  arena: { id: 911, name: 'Citadel Invitational', region: 'Elder Siege', regionId: 92, sport: SPORTS.esports },
  virtual: { id: 951, name: 'Virtual League', region: 'Simulation', regionId: 95, sport: SPORTS.virtualFootball },
} as const

export type FixtureLeague = (typeof LEAGUES)[keyof typeof LEAGUES]

export interface FixtureEvent {
  id: number
  name: string
  league: FixtureLeague
  /** The page's address, after the "#". */
  path: string
}

export interface FixtureMatch extends FixtureEvent {
  home: string
  away: string
}

/** The ids by which the slip knows a runner. */
export interface SelectionIds {
  event: number
  market: number
  runner: number
}

export function toUrlName(name: string): string {
  return name
    .toLowerCase()
    .split(/[^a-z0-9]+/)
    .filter(Boolean)
    .join('-')
}

function pathOf(league: FixtureLeague, ...rest: string[]): string {
  return ['/bets', league.sport.family.toLowerCase(), toUrlName(league.region), ...rest].join('/')
}

export const leaguePathOf = (league: FixtureLeague) => pathOf(league, `${league.id}-${toUrlName(league.name)}`)

function event(id: number, league: FixtureLeague, name: string): FixtureEvent {
  return { id, name, league, path: pathOf(league, toUrlName(league.name), `${id}-${toUrlName(name)}`) }
}

function match(id: number, league: FixtureLeague, home: string, away: string): FixtureMatch {
  return { ...event(id, league, `${home} - ${away}`), home, away }
}

export const EVENTS = {
  /** The first event of every list: 2:1 at 67:12, priced 1.42, 4.10, 8.50. A guest may preview its stream. */
  live: match(1001, LEAGUES.premier, 'Harbour City', 'Aldwick Rovers'),
  /** 0:0 at 23:40, priced 2.35 and 2.90, with the away runner suspended. It has a stream. */
  secondLive: match(1002, LEAGUES.premier, 'Kestrel Athletic', 'Port Marlow'),
  /** Starts in a little over two hours, priced 1.95, 3.40, 3.85. Its stream is announced. */
  prematch: match(1003, LEAGUES.cup, 'Valmora', 'Santa Iria'),
  /** Tomorrow at 18:00, priced 2.60, 3.25, 3.25, with the bet builder, zero margin and early payout. */
  featured: match(1004, LEAGUES.cup, 'Lindqvist FC', 'Real Cardal'),
  /** In three days: a search for the team finds this and the live match. */
  later: match(1005, LEAGUES.trophy, 'Harbour City', 'Dunmere Town'),
  /** 1:1, and 3:2 on penalties so far. */
  shootOut: match(1006, LEAGUES.shield, 'Oakhurst Town', 'Wexley Albion'),
  /** Live, with totals and handicaps but no result market. */
  withoutResult: match(1007, LEAGUES.shield, 'Farrow United', 'Selby Vale'),
  /** Its list row carries no market, and counts 12 more. */
  withoutListMarkets: match(1008, LEAGUES.shield, 'Tarn Wanderers', 'Eskdale Park'),
  withoutMarkets: match(1009, LEAGUES.shield, 'Holloway Rangers', 'Birchfield'),
  /** Over and gone from the line: 2:2, and 4:3 on penalties. */
  finished: match(1010, LEAGUES.cup, 'Atletico Brava', 'Monteluz'),
  outright: event(1011, LEAGUES.premier, 'Winner'),
  /** Sets 1:0 (6:4, 3:2), 30:15 in the game. */
  tennis: match(1012, LEAGUES.tennis, 'Elena Marsh', 'Ines Varga'),
  /** 58:54 in the third quarter, with a clock that counts down from 4:25. */
  basketball: match(1013, LEAGUES.basketball, 'Redrock Comets', 'Bayside Herons'),
  /** 3:2 after 32 minutes, on a clock of whole minutes, with the hosts on a power play. */
  iceHockey: match(1014, LEAGUES.iceHockey, 'Isfjord Wolves', 'Kallvik Lynx'),
  onlyLiveOfSport: match(1015, LEAGUES.handball, 'Solberg HK', 'Vintra HK'),
  esports: match(1016, LEAGUES.shooter, 'Night Owls', 'Iron Foxes'),
  virtual: match(1017, LEAGUES.virtual, 'Pixel Rovers', 'Vector City'),
} as const

/** Runners are counted row by row: 1, X, 2 in a result, Over before Under in a total. */
export function selectionOf(
  { id }: { id: number },
  runnerIndex = 0,
  kind = MarketKind.Result,
  { period = 0, line = 0 } = {},
): SelectionIds {
  const market = marketIdOf(id, { kind, period, line })
  return { event: id, market, runner: runnerIdOf(market, runnerIndex) }
}

export const SELECTIONS = {
  /** Harbour City at 1.42. */
  liveHome: selectionOf(EVENTS.live, 0),
  liveDraw: selectionOf(EVENTS.live, 1),
  liveAway: selectionOf(EVENTS.live, 2),
  /** Over 3.5 at 1.72. */
  liveOver: selectionOf(EVENTS.live, 0, MarketKind.Total, { line: 3.5 }),
  /** Kestrel Athletic at 2.35. */
  secondLiveHome: selectionOf(EVENTS.secondLive, 0),
  suspended: selectionOf(EVENTS.secondLive, 2),
  /** Valmora at 1.95. */
  prematchHome: selectionOf(EVENTS.prematch, 0),
  /** Santa Iria at 3.85. */
  prematchAway: selectionOf(EVENTS.prematch, 2),
  /** Lindqvist FC at 2.60, with zero margin and early payout. */
  featuredHome: selectionOf(EVENTS.featured, 0),
  featuredSuspended: selectionOf(EVENTS.featured, 0, MarketKind.OddEven),
  /** Harbour City at 3.20. */
  outright: selectionOf(EVENTS.outright, 0, MarketKind.Outright),
} as const

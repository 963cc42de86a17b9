/*
 * Invents the teams of a league from fixed lists of name parts. Names are shuffled by a random
 * source seeded with the league's id, the names known from fixtures are put in front, and the
 * place in the list then decides both id and strength.
 */
import { createRandom } from '@backend/line/random'
import { esports, type Sport } from './sports'

/** A club, a squad or a single player. */
export interface Team {
  id: number
  name: string
  /** From -0.5 to 0.5. */
  strength: number
}

/** Every first part with every second part. */
function combine(firsts: string, seconds: string, joint = ''): string[] {
  // Eight firsts and six seconds give 48 names, well above the twenty that a league needs even
  // before known names are added.
  return firsts.split(' ').flatMap((first) => seconds.split(' ').map((second) => first + joint + second))
}

const TOWNS: Record<string, string[]> = {
  Northland: combine('Ash Brack Cald Elm Glen Hart Mar Raven Thorn Wyn', 'bury ford mouth stead wick ley'),
  Southmark: combine('Alva Bela Cora Mira Porta Sola Terra Vila', 'mar vento rosa nova dora longa'),
  Westreach: combine('Cedar Silver Fair Stone Pine Copper Maple Clear', 'ton field brook ridge haven port'),
  Eastvale: combine('Bor Dran Kras Lub Mor Rad Vel Zor', 'ovo ina grad nik ava ets'),
  Norrvik: combine('Alm Berg Dal Gran Hav Lund Sten Ulv', 'vik holm sund stad by fors'),
  Highmoor: combine('Eber Falk Gold Hoch Linden Rosen Tann Weiss', 'bach heim burg tal dorf au'),
}

const PLAYERS = combine(
  'Adrian Bruno Casper Dario Emil Felix Hugo Ivo Jonas Luka Mateo Nico Oskar Rafael Stefan Tomas',
  'Aldana Brandvold Castell Dornik Ekwall Ferrant Halloran Jessop Korda Lazarin Moreau Novik Orsini Pellow Quist Rainer Sorrel Tavares',
  ' ',
)
const SQUADS = combine(
  'Crimson Neon Silent Polar Rogue Solar Quantum Velvet',
  'Vipers Titans Ghosts Ravens Nomads Pulse',
  ' ',
)

const TEAMS_IN_LEAGUE = 20

function inventNames(leagueId: number, sport: Sport, region: string): string[] {
  // Shuffling and picking draw from this one source in turn, so an added or moved draw renames
  // teams in the whole league.
  const random = createRandom(leagueId)
  const { teamEndings } = sport
  if (!teamEndings) return random.shuffle(sport === esports ? SQUADS : PLAYERS)
  const towns = random.shuffle(TOWNS[region] ?? Object.values(TOWNS).flat())
  return towns.map((town) => `${town} ${random.pick(teamEndings)}`.trim())
}

/** The twenty teams of a league, strongest first. */
export function inventTeams(leagueId: number, sport: Sport, region: string, knownNames: readonly string[]): Team[] {
  // The Set drops an invented name that repeats a known one, and keeps the earlier place.
  const names = [...new Set([...knownNames, ...inventNames(leagueId, sport, region)])].slice(0, TEAMS_IN_LEAGUE)
  // In league 101 the ids run from 10100 to 10119, and strength falls from 0.5 to -0.5 in steps of
  // 1/19. A single name would divide zero by zero.
  return names.map((name, index) => ({ id: leagueId * 100 + index, name, strength: 0.5 - index / (names.length - 1) }))
}

/*
 * Describes each kind of market as data: its texts, its layout and, for each runner, a test that
 * tells from a score whether the runner wins. PLANNERS picks the planner by the key's kind, and
 * the planner combines small builders for sides, totals, yes or no and exact scores. No chance or
 * price is worked out here; the pricing code runs the tests against the event's outlook. The order
 * of the runners matters, because a runner's index becomes part of its id.
 */
import { capitalize, range } from 'lodash-es'
import { MarketTypeTag } from '@/api/enums/sportline'
import type { MarketSpecifiersResponse } from '@/sportline/data/wire/marketResponses'
import { BetlineSelectionTag as Tag } from '@/sportline/data/wire/wireEnums'
import { itemAt } from '@backend/line/itemAt'
import { type LineEvent, rulesOf } from '@backend/line/lineEvent'
import type { Score, ScoreTest, Side } from '@backend/line/play/outlook'
import { type MarketKey, MarketKind } from './marketIds'

/**
 * A runner is identified by its index in the plan, which fills the last two digits of its id.
 * Inserting or reordering runners changes what the ids of open bets mean, and a plan has room for
 * 100 runners at most.
 */
export interface RunnerPlan {
  name: string
  shortName?: string
  tag: Tag
  /**
   * The line as this runner sees it, so the two runners of a handicap market carry opposite signs.
   */
  handicap?: string
  /** In place of the next one in the row. */
  column?: number
  /**
   * Has to hold for winning scores only. A returned stake is the business of the market's
   * `stands`, which is checked together with this.
   */
  wins: ScoreTest
}

/** A market before it has prices. */
export interface MarketPlan {
  name: string
  /**
   * Runners without a column of their own are dealt out by place modulo this number: with 3
   * columns, the runner at place 4 goes to column 1.
   */
  columns: number
  /** Row by row. */
  runners: RunnerPlan[]
  /** A score that fails this returns the stakes. */
  stands?: ScoreTest
  typeTag?: MarketTypeTag
  handicap?: string
  specifiers?: MarketSpecifiersResponse
  groupName?: string
  groupItemName?: string
}

type Planner = (event: LineEvent, key: MarketKey) => MarketPlan

/** What the markets with a line count. */
export const LINE_WEIGHTS: Partial<Record<MarketKind, Score>> = {
  [MarketKind.Total]: [1, 1],
  [MarketKind.ResultAndTotal]: [1, 1],
  [MarketKind.Handicap]: [-1, 1],
  [MarketKind.HomeTotal]: [1, 0],
  [MarketKind.AwayTotal]: [0, 1],
}

/**
 * Serves both as a condition for a bet to stand and as the winning test of "No draw".
 */
const isDecided: ScoreTest = (home, away) => home !== away
const bothScore: ScoreTest = (home, away) => home > 0 && away > 0
/**
 * A minus sign comes with the number itself, so only a positive line needs its sign added: 1.5
 * gives "+1.5", and 0 stays "0".
 */
const signed = (line: number) => (line > 0 ? `+${line}` : String(line))
const teamName = ({ teams }: LineEvent, side: Side) => itemAt(teams, side).name
/**
 * The first unit is for the whole match, the second for any of its periods.
 */
const unitOf = (event: LineEvent, { period }: MarketKey) => rulesOf(event).units[period ? 1 : 0]

/**
 * Hosts come first and guests last. With a middle runner each score has exactly one winner;
 * without it a level score has none, so the caller must add `stands` or use a line that rules out
 * a level score.
 */
function sides(event: LineEvent, middle?: Pick<RunnerPlan, 'name' | 'shortName' | 'tag'>): RunnerPlan[] {
  return [
    { name: teamName(event, 0), shortName: '1', tag: Tag.HOME, wins: (home, away) => home > away },
    ...(middle ? [{ ...middle, wins: (home: number, away: number) => home === away }] : []),
    { name: teamName(event, 1), shortName: '2', tag: Tag.AWAY, wins: (home, away) => home < away },
  ]
}

const threeWay = (event: LineEvent) => sides(event, { name: 'Draw', shortName: 'X', tag: Tag.DRAW })
/**
 * A level score returns the stakes, and the chances are scaled to the scores that stand. With 0.5
 * for the hosts, 0.25 for a draw and 0.25 for the guests, the hosts get 0.5 / 0.75, about 0.67.
 */
const twoWay = (event: LineEvent, name: string): MarketPlan => ({
  name,
  columns: 2,
  runners: sides(event),
  stands: isDecided,
})

/**
 * Relies on a half line, which no count can equal: at 2.5, three goals win for over and two for
 * under. A whole line would let both runners lose on an equal count.
 */
function overUnder(line: number, count: (home: number, away: number) => number): RunnerPlan[] {
  const handicap = String(line)
  return [
    { name: `Over ${line}`, tag: Tag.OVER, handicap, wins: (home, away) => count(home, away) > line },
    { name: `Under ${line}`, tag: Tag.UNDER, handicap, wins: (home, away) => count(home, away) < line },
  ]
}

function total(name: string, line: number, count: (home: number, away: number) => number): MarketPlan {
  const runners = overUnder(line, count)
  return {
    name,
    columns: 2,
    runners,
    typeTag: MarketTypeTag.TOTAL,
    handicap: String(line),
    specifiers: { total: String(line) },
  }
}

/**
 * The side is fixed when the table of planners is built; the event and the line come with each
 * call. Both teams' markets share one group name and differ by the team's name within it.
 */
function teamTotal(side: Side): Planner {
  return (event, key) => ({
    ...total(`${teamName(event, side)} total ${unitOf(event, key)}`, key.line, (...score) => score[side]),
    groupName: 'Team totals',
    groupItemName: teamName(event, side),
  })
}

/**
 * "No" is the exact opposite of the test, so one of the two runners wins at each score.
 */
const yesNo = (test: ScoreTest): RunnerPlan[] => [
  { name: 'Yes', tag: Tag.YES, wins: test },
  { name: 'No', tag: Tag.NO, wins: (home, away) => !test(home, away) },
]

/**
 * Gives one row per result and one column per condition. Two conditions make six runners, and the
 * draw with the second condition has index 1 * 2 + 1 = 3.
 */
function withResult(event: LineEvent, name: string, conditions: RunnerPlan[]): MarketPlan {
  const runners = threeWay(event).flatMap((result) =>
    conditions.map((condition): RunnerPlan => ({
      name: `${result.name} & ${condition.name}`,
      shortName: `${result.shortName} & ${condition.name}`,
      tag: Tag.OTHER,
      // Both tests look at the same score, since result and condition depend on each other.
      // Multiplying their separate chances would give a wrong price.
      wins: (home, away) => result.wins(home, away) && condition.wins(home, away),
    })),
  )
  return { name, columns: conditions.length, runners }
}

/**
 * The runners still compare two numbers, so the outlook must put the scoring side ahead and leave
 * the numbers level when no such goal falls.
 */
function goal(event: LineEvent, name: string, { line }: MarketKey): MarketPlan {
  return { name, columns: 3, runners: sides(event, { name: 'None', tag: Tag.NEITHER }), specifiers: { goalnr: line } }
}

const exactly = (score: Score, column: number): RunnerPlan => ({
  name: score.join(':'),
  tag: Tag.SCORE,
  column,
  wins: (home, away) => home === score[0] && away === score[1],
})

/**
 * Without draws the winner needs more than half of an odd number of periods: 5 periods give 3,
 * hence 3:0, 0:3, 3:1, 1:3, 3:2 and 2:3.
 */
function correctScore(event: LineEvent): MarketPlan {
  const { hasDraw, periodCount } = rulesOf(event)
  const name = 'Correct score'
  if (!hasDraw) {
    const sets = (periodCount + 1) / 2
    return {
      name,
      columns: 2,
      runners: range(sets).flatMap((lost) => [exactly([sets, lost], 0), exactly([lost, sets], 1)]),
    }
  }
  // Host wins with up to 4 goals: 1 + 2 + 3 + 4 = 10 scores. With 5 draws, 10 mirrored guest wins
  // and "Other" that makes 26 runners, and each score belongs to exactly one.
  const wins = range(1, 5).flatMap((won) => range(won).map((lost): Score => [won, lost]))
  const runners = [
    ...wins.map((score) => exactly(score, 0)),
    ...range(5).map((goals) => exactly([goals, goals], 1)),
    ...wins.map(([won, lost]) => exactly([lost, won], 2)),
    { name: 'Other', tag: Tag.OTHER, column: 1, wins: (home: number, away: number) => home > 4 || away > 4 },
  ]
  return { name, columns: 3, runners }
}

/**
 * The record type demands a planner for each kind, and `keyOf` uses the same table to reject
 * unknown kinds.
 */
export const PLANNERS: Record<MarketKind, Planner> = {
  // A period's name is put in front later, so the text for a period leaves out "Match".
  [MarketKind.Result]: (event, { period }) =>
    rulesOf(event).hasDraw
      ? { name: period ? 'Result' : 'Match result', columns: 3, runners: threeWay(event) }
      : twoWay(event, 'Winner'),
  [MarketKind.Total]: (event, key) => total(`Total ${unitOf(event, key)}`, key.line, (home, away) => home + away),
  [MarketKind.NextGoal]: (event, key) => goal(event, 'Next goal', key),
  // The runners overlap, as each score wins for two of them. Chances of 0.5, 0.3 and 0.2 become
  // 0.8, 0.7 and 0.5, which add up to 2.
  [MarketKind.DoubleChance]: (event) => ({
    name: 'Double chance',
    columns: 3,
    runners: [
      { name: `${teamName(event, 0)} or draw`, shortName: '1X', tag: Tag.HOMEDRAW, wins: (home, away) => home >= away },
      { name: 'No draw', shortName: '12', tag: Tag.HOMEAWAY, wins: isDecided },
      { name: `${teamName(event, 1)} or draw`, shortName: 'X2', tag: Tag.DRAWAWAY, wins: (home, away) => home <= away },
    ],
  }),
  [MarketKind.BothToScore]: () => ({ name: 'Both teams to score', columns: 2, runners: yesNo(bothScore) }),
  [MarketKind.DrawNoBet]: (event) => twoWay(event, 'Draw no bet'),
  // The unit is a plural, and dropping its last letter gives the singular for the name.
  [MarketKind.Handicap]: (event, key) => ({
    name: `${capitalize(unitOf(event, key).slice(0, -1))} handicap`,
    columns: 2,
    runners: sides(event).map(({ name, shortName, tag, wins }, side) => {
      // `side` is the index in the row: 0 for the hosts, 1 for the guests, whose label shows the
      // line reversed.
      const handicap = signed(side ? -key.line : key.line)
      return {
        name: `${name} (${handicap})`,
        shortName: `${shortName} (${handicap})`,
        tag,
        handicap,
        // Both runners add the line to the hosts' score. At -1.5 a 2:1 becomes 0.5 against 1, so
        // the guests' runner wins.
        wins: (home, away) => wins(home + key.line, away),
      }
    }),
    typeTag: MarketTypeTag.HANDICAP,
    handicap: signed(key.line),
    specifiers: { hcp: String(key.line) },
  }),
  [MarketKind.HomeTotal]: teamTotal(0),
  [MarketKind.AwayTotal]: teamTotal(1),
  // A match without a score counts as even.
  [MarketKind.OddEven]: (event, key) => ({
    name: `Odd or even ${unitOf(event, key)}`,
    columns: 2,
    runners: [
      { name: 'Even', tag: Tag.EVEN, wins: (home, away) => (home + away) % 2 === 0 },
      { name: 'Odd', tag: Tag.ODD, wins: (home, away) => (home + away) % 2 === 1 },
    ],
  }),
  [MarketKind.CorrectScore]: correctScore,
  [MarketKind.ResultAndTotal]: (event, { line }) =>
    withResult(
      event,
      'Result and total',
      overUnder(line, (home, away) => home + away),
    ),
  [MarketKind.ResultAndBothToScore]: (event) => withResult(event, 'Result and both to score', yesNo(bothScore)),
  // Here the key's line is the number of the goal, not a half line.
  [MarketKind.NumberedGoal]: (event, key) => ({
    ...goal(event, 'Team to score the goal', key),
    groupName: `Goal ${key.line}`,
    groupItemName: 'Team to score',
  }),
  [MarketKind.ShootOut]: (event) => twoWay(event, 'To win the shoot-out'),
  // The outlook of an outright holds the winner's index in the place of the hosts' score.
  [MarketKind.Outright]: ({ teams }) => ({
    name: 'Winner',
    columns: 2,
    runners: teams.map(({ name }, index) => ({ name, tag: Tag.COMPETITOR, wins: (winner) => winner === index })),
  }),
}

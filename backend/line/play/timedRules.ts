/*
 * Builds the Rules for sports played against a clock, from a format of periods, scoring rate and
 * incidents. advance first runs down any break, then moves the clock and passes control to playOn,
 * endPeriod or playShootOut. They change the Play in place, and its elapsed seconds serve both the
 * periods and the penalty rounds. The outlooks apply the same scoring rate to the time left, so a
 * price falls into line with the play as the clock runs.
 */
import { findLast, findLastIndex, sumBy } from 'lodash-es'
import type { LiveStatusResponse } from '@/sportline/data/wire/liveStatusResponse'
import type { Random } from '@backend/line/random'
import { formatScore, listedOutlook, otherSide, type Score, scoringOutlook, type Side } from './outlook'
import { addPoints, describeStage, type Incident, type Play, type Rules, startPeriod } from './play'

export interface TimedFormat {
  periodName: string
  periodCount: number
  periodMinutes: number
  /**
   * Has to be above 0 when there are several periods, as advance starts the next one when a pause
   * runs out.
   */
  breakMinutes: number
  /** Played on top of each period. */
  addedMinutes?: number
  /** What both sides score in an ordinary match. */
  averageTotal: number
  /** What one scoring move may be worth; a goal when absent. */
  moves?: number[]
  hasDraw: boolean
  clock: 'up' | 'down' | 'minutes'
  /** How many of each an ordinary match has. */
  incidents?: Partial<Record<Incident['type'] | 'suspension', number>>
}

const SIDES: Side[] = [0, 1]
/**
 * The change in scoring rate per point of difference: a side 10 points behind scores at 1.2 times
 * its rate, the one ahead at 0.8.
 */
const CATCH_UP = 0.02
const SUSPENSION_SECONDS = 120
const SHOOT_OUT_ROUND_SECONDS = 60
const SHOOT_OUT_ROUNDS = 5

const toTime = (seconds: number) => ({ minutes: Math.floor(seconds / 60), seconds: Math.floor(seconds % 60) })
const totalOf = ({ periods }: Play): Score => [sumBy(periods, ([home]) => home), sumBy(periods, ([, away]) => away)]

function playShootOut(play: Play, shootOut: NonNullable<Play['shootOut']>, random: Random): boolean {
  if (play.elapsed < SHOOT_OUT_ROUND_SECONDS) return false
  play.elapsed = 0
  shootOut.rounds++
  for (const side of SIDES) if (random.chance(0.76)) shootOut.score[side]++
  // Over once the lead exceeds the rounds left: 3:0 after three rounds ends it, 2:0 does not. From
  // the fifth round on none are left, so any lead decides.
  play.isOver = Math.abs(shootOut.score[0] - shootOut.score[1]) > Math.max(SHOOT_OUT_ROUNDS - shootOut.rounds, 0)
  return true
}

export function shootOutOutlook({ shootOut, isOver }: Play) {
  if (!shootOut) return listedOutlook([])
  const lead = shootOut.score[0] - shootOut.score[1]
  if (isOver) return listedOutlook([{ score: shootOut.score, chance: 1 }])
  // Level gives 0.5, and a lead of one about 0.79. Until the end, the outcomes tell just who wins,
  // as 1:0 or 0:1.
  const chance = 1 / (1 + Math.exp(-1.3 * lead))
  return listedOutlook([
    { score: [1, 0], chance },
    { score: [0, 1], chance: 1 - chance },
  ])
}

/** A game against the clock, in which each side scores at its own steady rate. */
export function timedRules(format: TimedFormat): Rules {
  const { periodName, periodCount, averageTotal, hasDraw, moves = [1], incidents = {} } = format
  const regularSeconds = format.periodMinutes * 60
  const periodSeconds = regularSeconds + (format.addedMinutes ?? 0) * 60
  const matchSeconds = periodSeconds * periodCount
  // Turns expected points into expected moves: with moves worth 2 and 3, 0.5 points expected in a
  // step make 0.2 moves.
  const averageMove = sumBy(moves) / moves.length
  const unit = format.moves ? 'points' : 'goals'

  /** The more a sport scores, the smaller the share by which the better side leads. */
  function expectedIn({ edge, tempo }: Play, seconds: number): Score {
    // The edge shifts goals between the sides but leaves their sum alone. With an average of 2.7
    // and an edge of 0.5, a full match expects about 1.76 and 0.94.
    const each = (averageTotal * tempo * seconds) / matchSeconds / 2
    const lead = edge / Math.sqrt(averageTotal)
    return [each * (1 + lead), each * (1 - lead)]
  }

  // Penalties leave no time, so they don't touch the match markets. In a break the finished period
  // has 0 left, because endPeriod sets elapsed to its full length.
  function secondsLeftOf(play: Play, period: number): number {
    if (play.isOver || play.shootOut || period < play.periods.length) return 0
    return period > play.periods.length ? periodSeconds : periodSeconds - play.elapsed
  }

  function record(play: Play, type: Incident['type'], side: Side): void {
    // Added time counts as the last regular minute: a goal 46 minutes into a 45-minute half is
    // given minute 45, not the 46 that belongs to the next half.
    const played = (play.periods.length - 1) * regularSeconds + Math.min(play.elapsed, regularSeconds - 1)
    play.incidents.push({ type, side, minute: Math.floor(played / 60) + 1 })
  }

  function award(play: Play, side: Side, points = 1): void {
    addPoints(play, side, points)
    if (unit === 'goals') record(play, 'goal', side)
  }

  // Leads to a break, to penalties or to the end. Penalties restart elapsed from 0, since it then
  // times their rounds.
  function endPeriod(play: Play, random: Random): void {
    const [home, away] = totalOf(play)
    play.elapsed = periodSeconds
    play.suspension = undefined
    if (play.periods.length < periodCount) play.pause = format.breakMinutes * 60
    else if (home === away && play.isKnockout)
      Object.assign(play, { elapsed: 0, shootOut: { score: [0, 0], rounds: 0 } })
    else {
      // Where a draw is impossible, a level score is broken by one last move for a random side,
      // before the match closes.
      if (home === away && !hasDraw) award(play, random.pick(SIDES), random.pick(moves))
      play.isOver = true
    }
  }

  // It runs thousands of times for every line that is seeded.
  function playOn(play: Play, seconds: number, random: Random): boolean {
    const share = seconds / matchSeconds
    const expected = expectedIn(play, seconds)
    // Taken before either side plays, so that both catch up from the same score, and compared at
    // the end to tell whether anything changed.
    const score = totalOf(play)
    const incidentCount = play.incidents.length
    const suspendedSide = play.suspension?.side
    for (const side of SIDES) {
      // Points that fall in twos and threes would pull the sides apart far more than they do in real games.
      const effort = format.moves ? 1 + (score[otherSide(side)] - score[side]) * CATCH_UP : 1
      // Each side can make one move per call, so the chance matches the expected rate only when
      // the steps are short.
      if (random.chance((expected[side] * effort) / averageMove)) award(play, side, random.pick(moves))
    }
    for (const type of ['corner', 'yellowCard', 'redCard'] as const) {
      if (random.chance((incidents[type] ?? 0) * share)) record(play, type, random.pick(SIDES))
    }
    // Runs down before a new one is drawn, so a penalty that ends here makes room for the next.
    // One still running is kept.
    if (play.suspension) play.suspension.left -= seconds
    if (play.suspension && play.suspension.left <= 0) play.suspension = undefined
    if (random.chance((incidents.suspension ?? 0) * share))
      play.suspension ??= { side: random.pick(SIDES), left: SUSPENSION_SECONDS }
    const [home, away] = totalOf(play)
    const hasScored = home !== score[0] || away !== score[1]
    return hasScored || play.incidents.length > incidentCount || play.suspension?.side !== suspendedSide
  }

  function describeClock(play: Play): Pick<LiveStatusResponse, 'progress' | 'fullProgress'> {
    // The clock stops at the regular length and the rest is shown as added: 46 and a half minutes
    // into a 45-minute half reads 45+2'.
    const played = (play.periods.length - 1) * regularSeconds + Math.min(play.elapsed, regularSeconds)
    const added = play.elapsed - regularSeconds
    const progress = `${toTime(played).minutes}${added > 0 ? `+${Math.ceil(added / 60)}` : ''}'`
    if (format.clock === 'minutes') return { progress }
    if (format.clock === 'down') {
      const time = toTime(regularSeconds - play.elapsed)
      return { progress: `${time.minutes}'`, fullProgress: { time, timeDirection: 'REVERSE' } }
    }
    const additionalTime = added > 0 ? toTime(added) : undefined
    return { progress, fullProgress: { time: toTime(played), additionalTime, timeDirection: 'DIRECT' } }
  }

  function describeSide(play: Play, side: Side) {
    // A sport with suspensions reports these alone, as 0 or 1; one with neither these nor corners
    // has no statistics.
    if (incidents.suspension) return { currentSuspensionCount: Number(play.suspension?.side === side) }
    const count = (type: Incident['type']) =>
      sumBy(play.incidents, (it) => Number(it.type === type && it.side === side))
    if (!incidents.corner) return undefined
    return { corners: count('corner'), yellowCards: count('yellowCard'), redCards: count('redCard') }
  }

  function describeMoment(play: Play) {
    // Comes first because shootOut stays set after the penalties are over.
    if (play.isOver) return { stage: 'Ended', shortStage: 'End' }
    if (play.shootOut) return { stage: 'Penalties', shortStage: 'Pen' }
    if (play.pause) return periodCount === 2 ? { stage: 'Half-time', shortStage: 'HT' } : { stage: 'Break' }
    return { ...describeStage(periodName, play.periods.length), ...describeClock(play) }
  }

  return {
    periodName,
    periodCount,
    hasDraw,
    units: [unit, unit],
    duration: matchSeconds + (periodCount - 1) * format.breakMinutes * 60,
    award,
    score: totalOf,

    advance(play, seconds, random) {
      if (play.pause) {
        // Seconds beyond the end of the break are dropped, as startPeriod sets the clock to 0.
        play.pause -= seconds
        if (play.pause > 0) return false
        startPeriod(play)
        return true
      }
      play.elapsed += seconds
      if (play.shootOut) return playShootOut(play, play.shootOut, random)
      if (play.elapsed >= periodSeconds) {
        endPeriod(play, random)
        return true
      }
      // True for the one step that crosses the regular length, so that the scoreboard is refreshed
      // even if nothing else happened.
      const entersAddedTime = play.elapsed > regularSeconds && play.elapsed - seconds <= regularSeconds
      return playOn(play, seconds, random) || entersAddedTime
    },

    // Raising the score adds single points to the current period, which must have begun. Lowering
    // it takes them from the latest period in which that side scored, and removes its last goal,
    // so that the incidents still agree with the score. Where points are not recorded as goals,
    // there is none to find and the filter keeps everything.
    setScore(play, score) {
      for (const side of SIDES) {
        while (totalOf(play)[side] < score[side]) award(play, side)
        while (totalOf(play)[side] > score[side]) {
          addPoints(
            play,
            side,
            -1,
            findLastIndex(play.periods, (period) => period[side] > 0),
          )
          const goal = findLast(play.incidents, (incident) => incident.type === 'goal' && incident.side === side)
          play.incidents = play.incidents.filter((incident) => incident !== goal)
        }
      }
    },

    outlook(play, period) {
      // A period that the match never reached has no outcome, rather than a 0:0.
      if (period && play.isOver && period > play.periods.length) return listedOutlook([])
      if (period)
        return scoringOutlook(play.periods[period - 1] ?? [0, 0], expectedIn(play, secondsLeftOf(play, period)))
      // Sums the current period's remainder and the full length of those to come. At 0,
      // scoringOutlook settles on the score as it stands.
      const left = sumBy(Array.from({ length: periodCount }, (_, index) => secondsLeftOf(play, index + 1)))
      return scoringOutlook(totalOf(play), expectedIn(play, left))
    },

    describe: (play) => ({
      ...describeMoment(play),
      score: formatScore(totalOf(play)),
      setScores: play.periods.map(formatScore).join(';'),
      penaltyScore: play.shootOut && formatScore(play.shootOut.score),
      homeStatistics: describeSide(play, 0),
      awayStatistics: describeSide(play, 1),
      periodDurationMin: format.periodMinutes,
      numberOfPeriods: periodCount,
    }),
  }
}

/*
 * Reads clock, scores, innings and stage out of a live status, through two interchangeable
 * strategies. The base one works from the text fields and takes only the direction from
 * `fullProgress`. The derived one prefers the structured clock, falls back to the texts where that
 * clock has no seconds, and adds the time that has passed since `createAt`. Its times therefore
 * depend on the moment of the call, and reading one status twice can give two results.
 */
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import {
  isStaticMatchProgressTime,
  type MatchProgressTime,
  type MatchProgressTimeDirection,
  matchProgressTimeDirectionDirect,
  matchProgressTimeDirectionNone,
  matchProgressTimeDirectionReversed,
  matchProgressTimeDirectionReversedNone,
  type RoleInfo,
  type Score,
} from '@/sportline/data/model/matchProgress'
import type { LiveStatusResponse, LiveStatusTimeResponse } from '@/sportline/data/wire/liveStatusResponse'
import { parseScore } from './parseScore'

/**
 * Stands beside the score of a side: `3*:120` marks the host.
 */
const INNINGS_MARK = '*'
/**
 * The closing apostrophe is required, so a set score such as `15/30`, which arrives in the same
 * `progress` field, is not taken for minutes.
 */
const PLAYED_MINUTES = /^([^']+)'$/

function readSides(text?: string): [host: string, guest: string] {
  // Text that is no score gives two empty sides, so callers can destructure without a check.
  return parseScore(text)?.parts ?? ['', '']
}

function toScore([host, guest]: [string, string]): Score {
  return { host: host.replace(INNINGS_MARK, ''), guest: guest.replace(INNINGS_MARK, '') }
}

function readSetScore(text?: string): Required<Score> | undefined {
  const score = parseScore(text)
  if (!score?.parts.every(Boolean)) return undefined
  return { host: score.parts[0], guest: score.parts[1], delimiter: score.delimiter }
}

function toWholeMinutes(text: string): MatchProgressTime {
  return { minutes: Number.parseInt(text, 10) || 0, seconds: 0 }
}

/** How far a running clock has moved since the server made the status. */
export function getTimeCorrection(
  createAt: number | undefined,
  direction: MatchProgressTimeDirection,
): MatchProgressTime {
  // Without a creation time there is nothing to measure from, and a static clock must not move.
  if (!createAt || isStaticMatchProgressTime(direction)) return { minutes: 0, seconds: 0 }
  // Rounding down also holds for a status from the future: 1500 ms ahead gives -2 seconds, split
  // into -1 minute and 58 seconds, so 5:00 becomes 4:58.
  const elapsed = Math.floor((ServerDate.now() - createAt) / SECOND_MS)
  const minutes = Math.floor(elapsed / 60)
  const seconds = elapsed - 60 * minutes
  // Subtracted, since negating would make a -0.
  return direction === matchProgressTimeDirectionDirect
    ? { minutes, seconds }
    : { minutes: 0 - minutes, seconds: 0 - seconds }
}

/** Reads a live status from its texts. The clock shows whole minutes and does not run. */
export class LiveStatusParseStrategy {
  constructor(protected readonly liveStatus: LiveStatusResponse) {}

  getMainTime(): MatchProgressTime | undefined {
    const [main] = this.getPlayedMinutes()
    return main === undefined ? undefined : toWholeMinutes(main)
  }

  getAdditionalTime(): MatchProgressTime | undefined {
    const [, added] = this.getPlayedMinutes()
    // `45+'` leaves an empty second part, which means no additional time rather than zero minutes.
    return added ? toWholeMinutes(added) : undefined
  }

  getTimeDirection(): MatchProgressTimeDirection {
    const isCountdown = this.liveStatus.fullProgress?.timeDirection === 'REVERSE'
    return isCountdown ? matchProgressTimeDirectionReversedNone : matchProgressTimeDirectionNone
  }

  getCurrentSetScore(): Required<Score> | undefined {
    return readSetScore(this.liveStatus.progress)
  }

  getTotalScore(): Score {
    return toScore(readSides(this.liveStatus.score))
  }

  getInnings(): RoleInfo<boolean> {
    const [host, guest] = readSides(this.liveStatus.score)
    return { host: host.includes(INNINGS_MARK), guest: guest.includes(INNINGS_MARK) }
  }

  getTotalScoreDetails(): RoleInfo<string[]> {
    const sets = this.liveStatus.setScores?.split(';').map(readSides) ?? []
    // A trailing `;` yields a set with two empty sides, which the filters drop: `6:4;3*:6;` gives
    // "6", "3*" and "4", "6". The innings mark stays in these texts.
    return { host: sets.map(([host]) => host).filter(Boolean), guest: sets.map(([, guest]) => guest).filter(Boolean) }
  }

  getPenaltyScore(): Score | undefined {
    const sides = readSides(this.liveStatus.penaltyScore)
    return sides.every(Boolean) ? toScore(sides) : undefined
  }

  getStage(): string {
    return this.liveStatus.stage || ''
  }

  getShortStage(): string | undefined {
    return this.liveStatus.shortStage ?? undefined
  }

  /** `45+2'` gives "45" and "2". */
  private getPlayedMinutes(): string[] {
    return this.liveStatus.progress?.match(PLAYED_MINUTES)?.[1]?.split('+') ?? []
  }
}

/** Reads the structured clock where the status has one, and moves it on to the present. */
export class FullProgressLiveStatusParseStrategy extends LiveStatusParseStrategy {
  override getMainTime(): MatchProgressTime | undefined {
    const { time, additionalTime } = this.liveStatus.fullProgress ?? {}
    // The seconds decide which source is read, and a zero counts as present. With seconds but no
    // minutes there is no main time at all, and the text is not consulted.
    if (time?.seconds == null) return super.getMainTime()
    if (time.minutes == null) return undefined
    // The main clock stands still while additional time runs.
    return additionalTime ? { minutes: time.minutes, seconds: time.seconds } : this.correct(time)
  }

  override getAdditionalTime(): MatchProgressTime | undefined {
    const { time, additionalTime } = this.liveStatus.fullProgress ?? {}
    // The same test as for the main time, so both times come from one source.
    if (time?.seconds == null) return super.getAdditionalTime()
    // One part is enough: `{ minutes: 2 }` read 30 seconds later on a direct clock gives 2 minutes
    // and 30 seconds.
    if (additionalTime?.minutes == null && additionalTime?.seconds == null) return undefined
    return this.correct(additionalTime)
  }

  override getTimeDirection(): MatchProgressTimeDirection {
    const direction = this.liveStatus.fullProgress?.timeDirection
    if (direction === 'DIRECT') return matchProgressTimeDirectionDirect
    return direction === 'REVERSE' ? matchProgressTimeDirectionReversed : matchProgressTimeDirectionNone
  }

  override getCurrentSetScore(): Required<Score> | undefined {
    const { fullProgress } = this.liveStatus
    // Once a structured record exists, the text is not consulted, even if the record has no score.
    return fullProgress ? readSetScore(fullProgress.score) : super.getCurrentSetScore()
  }

  private correct({ minutes = 0, seconds = 0 }: LiveStatusTimeResponse): MatchProgressTime {
    const correction = getTimeCorrection(this.liveStatus.createAt, this.getTimeDirection())
    // Minutes and seconds are added apart, with no carry. 10:45 moved on by 90 seconds gives 11
    // minutes and 75 seconds, and a countdown from 5:00 gives 4 and -30, so the seconds may lie
    // outside 0 to 59.
    return { minutes: minutes + correction.minutes, seconds: seconds + correction.seconds }
  }
}

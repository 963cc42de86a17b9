/*
 * Turns one live-status wire record into the app's match progress, its period plan and its
 * incident statistics. The progress is read through one of two strategies, chosen once when it is
 * created, and a progress whose clock runs can later be advanced from the same wire record.
 * Advancing replaces the two clock values and keeps the rest. Periods and statistics are read
 * straight from the record, without a strategy.
 */
import { isNumber } from '@/kernel/guards/guards'
import {
  type IncidentStatistics,
  isStaticMatchProgressTime,
  isTimeEquals,
  type MatchProgress,
  type SideIncidentStatistics,
  type SportEventPeriod,
  SportEventPeriodType,
} from '@/sportline/data/model/matchProgress'
import type { LiveStatusIncidentStatisticsResponse, LiveStatusResponse } from '@/sportline/data/wire/liveStatusResponse'
import { FullProgressLiveStatusParseStrategy, LiveStatusParseStrategy } from './liveStatusStrategies'

export function createSportEventLiveStatusInfo(
  liveStatus: LiveStatusResponse,
  { useFullProgress }: { useFullProgress?: boolean },
): { matchProgress: MatchProgress } {
  const strategy = useFullProgress
    ? new FullProgressLiveStatusParseStrategy(liveStatus)
    : new LiveStatusParseStrategy(liveStatus)
  return {
    matchProgress: {
      stage: strategy.getStage(),
      shortStage: strategy.getShortStage(),
      totalScore: strategy.getTotalScore(),
      totalScoreDetails: strategy.getTotalScoreDetails(),
      innings: strategy.getInnings(),
      penaltyScore: strategy.getPenaltyScore(),
      currentSetScore: strategy.getCurrentSetScore(),
      mainTime: strategy.getMainTime(),
      additionalTime: strategy.getAdditionalTime(),
      timeDirection: strategy.getTimeDirection(),
    },
  }
}

/** Brings a progress that was read from `liveStatus` up to the present. It stays the same record unless its clock moved. */
export function advanceMatchProgress(progress: MatchProgress, liveStatus: LiveStatusResponse): MatchProgress {
  // A static clock has nothing to advance, so no strategy is built and the caller gets its own
  // object back.
  if (isStaticMatchProgressTime(progress.timeDirection)) return progress
  // Only this strategy makes clocks that run.
  const strategy = new FullProgressLiveStatusParseStrategy(liveStatus)
  const mainTime = strategy.getMainTime()
  const additionalTime = strategy.getAdditionalTime()
  // One moved clock is enough, and both are then written together. Otherwise the old object goes
  // back, so a caller can tell by identity that nothing changed.
  const hasMoved = !isTimeEquals(mainTime, progress.mainTime) || !isTimeEquals(additionalTime, progress.additionalTime)
  return hasMoved ? { ...progress, mainTime, additionalTime } : progress
}

const MAX_PERIODS = 100

/** No guard has tested the period plan, so a wrong one counts as none. */
function createPeriods(type: SportEventPeriodType, duration?: number, count = 0): SportEventPeriod[] {
  // A missing or zero duration gives no periods, and so does a missing count, which defaults to 0.
  // The limit keeps a wrong count from filling a huge array: 100 still gives 100 periods, 101
  // gives none.
  if (!duration || !isNumber(duration) || count > MAX_PERIODS) return []
  // Numbers start at 1: a count of 2 with a duration of 45 gives periods 1 and 2, each with
  // duration 45.
  return Array.from({ length: count }, (_, index) => ({ type, number: index + 1, duration }))
}

export function createSportlineEventPeriodsInfo(liveStatus: LiveStatusResponse): { periods?: SportEventPeriod[] } {
  const periods = [
    ...createPeriods(SportEventPeriodType.Regular, liveStatus.periodDurationMin, liveStatus.numberOfPeriods),
    ...createPeriods(
      SportEventPeriodType.Additional,
      liveStatus.additionalPeriodDurationMin,
      liveStatus.numberOfAdditionalPeriods,
    ),
  ]
  // Without any period the key itself is left out, so spreading the result into another object
  // does not overwrite its periods with an empty list.
  return periods.length > 0 ? { periods } : {}
}

/** A side that was sent has all its keys, set or not: that is how it differs from one that was not. */
export function createSportlineEventIncidentStatistics(
  side?: LiveStatusIncidentStatisticsResponse,
): SideIncidentStatistics {
  if (!side) return {}
  const { corners, redCards, yellowCards, yellowRedCards, currentSuspensionCount, emptyNet } = side
  // A null emptyNet becomes undefined, while false is kept.
  return { corners, redCards, yellowCards, yellowRedCards, currentSuspensionCount, emptyNet: emptyNet ?? undefined }
}

export function createSportlineEventIncidentStatisticsInfo(liveStatus: LiveStatusResponse): {
  incidentStatistics: IncidentStatistics
} {
  const host = createSportlineEventIncidentStatistics(liveStatus.homeStatistics)
  const guest = createSportlineEventIncidentStatistics(liveStatus.awayStatistics)

  // The side with fewer suspensions has the power play. With 1 for the host and 2 for the guest
  // this is 2 - 1 = 1, so the host gets 1; the other way round it is -1 and the guest gets 1.
  // Equal counts set it on neither side. Writing to the sides is fine because both were built just
  // above.
  const hostAdvantage = (guest.currentSuspensionCount ?? 0) - (host.currentSuspensionCount ?? 0)
  if (hostAdvantage > 0) host.powerPlay = hostAdvantage
  if (hostAdvantage < 0) guest.powerPlay = -hostAdvantage

  return { incidentStatistics: { host, guest, isVarReviewActive: liveStatus.varReviewActive ?? false } }
}

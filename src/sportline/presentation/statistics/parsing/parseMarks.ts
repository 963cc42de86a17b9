/*
 * Turns the provider's cards, goals, substitutions and scores into marks on a match timeline. The
 * incident parsers hand a reading function to parseIncident, which gives null for a record that
 * fails or cannot be placed. A score becomes a list of break marks instead, which is empty for a
 * sport without regulation minutes or a score type without a break. Callers therefore have to
 * filter nulls out of the incidents, but not out of the breaks.
 */
import { BetlineStatisticCardType, BetlineStatisticScoresType, GoalType } from '@/api/enums/statistics'
import type {
  MatchStatisticsCard,
  MatchStatisticsGoal,
  MatchStatisticsPlayerFields,
  MatchStatisticsScore,
  MatchStatisticsSubstitution,
} from '@/api/types/bet-line/matchStatistics'
import { logger } from '@/kernel/logging/logger'
import { safeParseInt } from '@/kernel/values/numbers'
import { CompetitorType } from '@/sportline/data/wire/wireEnums'
import { toMinuteLabel } from '@/sportline/presentation/statistics/matchTexts'
import {
  EXTRA_TIME_MINUTES,
  FULL_TIME_POSITION,
  getMatchPercentageForTime,
  getWholeMatchTimeForSportFamily,
  HALF_TIME_POSITION,
} from './matchTime'
import {
  type IncidentPlayer,
  IncidentType,
  type TimelineMark,
  TimelineMarkCompetitorType,
  TimelineMarkType,
} from './timelineMark'

interface MarkOptions {
  sportFamily: string
}

type Player = MatchStatisticsPlayerFields | null | undefined

interface IncidentSource extends Pick<MatchStatisticsCard, 'team' | 'time'> {
  type: IncidentType | undefined
  player: Player
  outgoing?: Player
}

/**
 * A team that is not in this table gives undefined, and toIncidentMark then drops the record.
 */
const SIDES: Partial<Record<string, TimelineMarkCompetitorType>> = {
  [CompetitorType.Host]: TimelineMarkCompetitorType.HOST,
  [CompetitorType.Guest]: TimelineMarkCompetitorType.GUEST,
}

/**
 * A second yellow card is shown as a red one. An unlisted color leaves the type undefined, so the
 * card gives no mark.
 */
const CARDS: Partial<Record<string, IncidentType>> = {
  [BetlineStatisticCardType.Yellow]: IncidentType.CARD_YELLOW,
  [BetlineStatisticCardType.Red]: IncidentType.CARD_RED,
  [BetlineStatisticCardType.SecondYellow]: IncidentType.CARD_RED,
}

function toPlayer(player: Player): IncidentPlayer {
  return { name: player?.playerName ?? '', nameShort: player?.playerShortName ?? '' }
}

function toIncidentMark(source: IncidentSource, { sportFamily }: MarkOptions): TimelineMark | null {
  const { type, team, player, outgoing } = source
  const time = safeParseInt(source.time)
  const competitorType = SIDES[team ?? '']
  if (!source.time || time === null || !type || !competitorType) return null
  const position = getMatchPercentageForTime(sportFamily, time)
  if (position === null) return null

  // The label comes from the raw time and not from the parsed number. "45+2" thus keeps its
  // stoppage minutes in the label, although its time is 45 and its position 50. getAddedMinutes
  // later reads them back from the label to sort marks of one minute.
  const place = { position, time, label: toMinuteLabel(source.time) }
  const players = { incomingPlayer: toPlayer(player), outgoingPlayer: outgoing ? toPlayer(outgoing) : null }
  // The place is copied into the incident as well as the mark. When marksApproximation merges
  // marks it averages their time and position, and the incidents still hold their own.
  const incidents = [{ type, competitorType, ...place, ...players }]
  const isHost = competitorType === TimelineMarkCompetitorType.HOST
  return {
    ...place,
    type: TimelineMarkType.INCIDENTS,
    hostIncidents: isHost ? incidents : [],
    guestIncidents: isHost ? [] : incidents,
  }
}

/** The provider's records pass no guard, and one broken record must not take the others with it. */
function parseIncident(kind: string, read: () => IncidentSource, options: MarkOptions): TimelineMark | null {
  // The source is read inside the try block, because reading a field of a null record throws. This
  // is why the parsers pass a function and not a finished source.
  try {
    return toIncidentMark(read(), options)
  } catch (error) {
    logger.error(`Couldn't parse match timeline ${kind} mark: ${String(error)}`)
    return null
  }
}

function getGoalType({ disabled, type }: MatchStatisticsGoal): IncidentType {
  // The disabled flag is tested first, so an own goal that was disallowed is a disabled goal. A
  // type other than an own goal, such as "penalty", counts as a plain goal.
  if (disabled) return IncidentType.DISABLED_GOAL
  return type === GoalType.OWN_GOAL ? IncidentType.OWN_GOAL : IncidentType.GOAL
}

export function parseCardToMark(card: MatchStatisticsCard, options: MarkOptions) {
  return parseIncident('card', () => ({ ...card, type: CARDS[card.color ?? ''], player: card.playerDto }), options)
}

export function parseGoalToMark(goal: MatchStatisticsGoal, options: MarkOptions) {
  // The spread brings the provider's own type along, so the incident type has to come after it to
  // replace it.
  return parseIncident('goal', () => ({ ...goal, type: getGoalType(goal), player: goal.playerDto }), options)
}

export function parseSubstitutionToMark(substitution: MatchStatisticsSubstitution, options: MarkOptions) {
  // The incoming player fills the main slot; an outgoing one arrives through the spread under its
  // own name.
  const read = () => ({ ...substitution, type: IncidentType.SUBSTITUTION, player: substitution.incoming })
  return parseIncident('substitution', read, options)
}

function toBreakMark(type: TimelineMarkType, position: number, time: number, label: string): TimelineMark {
  return { type, position, time, label, hostIncidents: [], guestIncidents: [] }
}

export function parseScoreToMark(score: MatchStatisticsScore, { sportFamily }: MarkOptions): TimelineMark[] {
  const wholeTime = getWholeMatchTimeForSportFamily(sportFamily)
  if (!wholeTime) return []
  const label = score.value ?? ''

  const toExtraTimeMark = (type: TimelineMarkType, minutes: number, text: string) => {
    const time = wholeTime + minutes
    // For soccer, 15 extra minutes give the time 105 and the position 116.7. The sum on the right
    // is used only if no percentage comes back.
    return toBreakMark(type, getMatchPercentageForTime(sportFamily, time) || FULL_TIME_POSITION + minutes, time, text)
  }

  switch (score.type) {
    case BetlineStatisticScoresType.HalfTime:
      return [toBreakMark(TimelineMarkType.HALF_TIME, HALF_TIME_POSITION, wholeTime / 2, label)]
    case BetlineStatisticScoresType.FullTime:
      return [toBreakMark(TimelineMarkType.FULL_TIME, FULL_TIME_POSITION, wholeTime, label)]
    case BetlineStatisticScoresType.OverTime:
      // One overtime score gives two breaks, at 105 and 120 minutes. The score belongs to the end,
      // so the break halfway has an empty label.
      return [
        toExtraTimeMark(TimelineMarkType.HALF_EXTRA_TIME, EXTRA_TIME_MINUTES / 2, ''),
        toExtraTimeMark(TimelineMarkType.FULL_EXTRA_TIME, EXTRA_TIME_MINUTES, label),
      ]
    case BetlineStatisticScoresType.AfterPenalty:
      // Twice the full time, position 200, lies beyond the end of extra time at 133.3, so the
      // shoot-out sorts behind the other breaks.
      return [toBreakMark(TimelineMarkType.PENALTY_SHOOTOUT, FULL_TIME_POSITION * 2, wholeTime * 2, label)]
    default:
      return []
  }
}

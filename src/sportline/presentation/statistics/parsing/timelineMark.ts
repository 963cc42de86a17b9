export enum TimelineMarkType {
  INCIDENTS = 'incidents',
  HALF_TIME = 'half-time',
  FULL_TIME = 'full-time',
  HALF_EXTRA_TIME = 'half-extra-time',
  FULL_EXTRA_TIME = 'full-extra-time',
  PENALTY_SHOOTOUT = 'penalty-shootout',
}

export enum IncidentType {
  GOAL = 'goal',
  OWN_GOAL = 'own-goal',
  DISABLED_GOAL = 'disabled-goal',
  SUBSTITUTION = 'substitution',
  CARD_YELLOW = 'card-yellow',
  CARD_RED = 'card-red',
}

export enum TimelineMarkCompetitorType {
  HOST = 'host',
  GUEST = 'guest',
}

export interface IncidentPlayer {
  name: string
  nameShort: string
}

export interface TimelineIncident {
  type: IncidentType
  competitorType: TimelineMarkCompetitorType
  position: number
  time: number
  label: string
  /** The scorer, the booked player or the one who comes on. */
  incomingPlayer: IncidentPlayer
  outgoingPlayer: IncidentPlayer | null
}

export interface TimelineMark {
  type: TimelineMarkType
  /** Percent of the regulation time, so extra time lies above 100. */
  position: number
  /** Minutes. */
  time: number
  /** The minute of incidents, or the score at a break. */
  label: string
  hostIncidents: readonly TimelineIncident[]
  guestIncidents: readonly TimelineIncident[]
}

/** A half or the extra time, named for the break that ends it. */
export interface TimeGroup {
  type: TimelineMarkType.HALF_TIME | TimelineMarkType.FULL_TIME | TimelineMarkType.FULL_EXTRA_TIME
  marks: TimelineMark[]
}

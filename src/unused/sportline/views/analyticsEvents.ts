/*
 * Builds and sends the analytics record for a filter applied on the left side. The event name is a
 * shared constant, and the sender is made from the record builder.
 */
import { type Facts, sending } from '@/sportline/presentation/analytics/filterEvents'
import type { GTMRecord } from '@/sportline/presentation/analytics/gtmFields'

export const leftSideFilterAppliedMetricEvent = 'sportLeftSideFilterApplied'

/**
 * The type names the five facts the record needs, so a caller need not supply others.
 */
export function createLeftSideFilterAppliedGTMEvent(
  facts: Facts<'label' | 'scheduled' | 'tournamentSportline' | 'tournamentRegion' | 'tournamentLeague'>,
): GTMRecord {
  // These keys are the names that leave the application, so renaming one changes the analytics
  // data.
  return {
    event: leftSideFilterAppliedMetricEvent,
    event_action: 'Sport left side filter applied',
    event_label: facts.label,
    scheduled: facts.scheduled,
    tournament_sportline: facts.tournamentSportline,
    tournament_region: facts.tournamentRegion,
    tournament_league: facts.tournamentLeague,
  }
}

/**
 * Wrapping the builder keeps the record's shape in one place.
 */
export const sendLeftSideFilterApplied = sending(createLeftSideFilterAppliedGTMEvent)

export const widgetClickEventDetailsLinkGTMEventLabel = 'Widget'

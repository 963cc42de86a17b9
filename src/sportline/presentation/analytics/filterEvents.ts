import {
  leftSideFilterAppliedMetricEvent,
  shortcutsFilterAppliedMetricEvent,
} from '@/vocabulary/analytics/sportlineMetricEvents'
import { type GTMRecord } from './gtmFields'
import { pushRecord } from './pushRecord'

// What the customer does with the filters of a list.

export type Facts<Name extends string> = Partial<Record<Name, string>>

/* @__NO_SIDE_EFFECTS__ */
export function sending<Input>(createRecord: (facts: Input) => GTMRecord) {
  return (facts: Input) => pushRecord(createRecord(facts))
}

export function createLeftSideFilterAppliedGTMEvent(
  facts: Facts<'label' | 'scheduled' | 'tournamentSportline' | 'tournamentRegion' | 'tournamentLeague'>,
): GTMRecord {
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

export const sendLeftSideFilterApplied = sending(createLeftSideFilterAppliedGTMEvent)

export function createShortcutsFilterAppliedGTMEvent(facts: Facts<'clickText'>): GTMRecord {
  return {
    event: shortcutsFilterAppliedMetricEvent,
    click_text: facts.clickText,
    event_action: 'Sport shortcuts filter applied',
    event_label: 'Swiper slide',
  }
}

export const sendShortcutsFilterApplied = sending(createShortcutsFilterAppliedGTMEvent)

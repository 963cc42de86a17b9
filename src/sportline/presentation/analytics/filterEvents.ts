/*
 * Builds the record for an applied shortcuts filter and, through a small factory that the filter
 * result events also use, turns a record builder into a function that builds and pushes in one
 * call.
 */
import { shortcutsFilterAppliedMetricEvent } from '@/vocabulary/analytics/sportlineMetricEvents'
import { type GTMRecord } from './gtmFields'
import { pushRecord } from './pushRecord'

// What the customer does with the filters of a list.

export type Facts<Name extends string> = Partial<Record<Name, string>>

/* @__NO_SIDE_EFFECTS__ */
export function sending<Input>(createRecord: (facts: Input) => GTMRecord) {
  return (facts: Input) => pushRecord(createRecord(facts))
}

export function createShortcutsFilterAppliedGTMEvent(facts: Facts<'clickText'>): GTMRecord {
  return {
    event: shortcutsFilterAppliedMetricEvent,
    click_text: facts.clickText,
    event_action: 'Sport shortcuts filter applied',
    event_label: 'Swiper slide',
  }
}

/**
 * The no-side-effects mark on the factory lets a bundler drop this sender where nothing imports
 * it.
 */
export const sendShortcutsFilterApplied = sending(createShortcutsFilterAppliedGTMEvent)

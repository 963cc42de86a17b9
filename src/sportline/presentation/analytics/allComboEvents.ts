/*
 * Builds and sends the record for a click on an all-combo control, which may cover several events
 * at once.
 */
import { actionButtonSportlineMetricEvent } from '@/vocabulary/analytics/sportlineMetricEvents'
import type { GTMRecord } from './gtmFields'
import { allComboActionButtonGTMEventAction } from './pageGtmTexts'
import { pushRecord } from './pushRecord'

/** The ids and the bet lines of several events come joined by `joinGTMValues`. */
export function createAllComboActionButtonEventGTMEvent(
  eventId: string,
  betline: string,
  clickText: string,
): GTMRecord {
  return {
    event: actionButtonSportlineMetricEvent,
    event_action: allComboActionButtonGTMEventAction,
    event_id: eventId,
    bet_line: betline,
    click_text: clickText,
  }
}

export function sendAllComboClick(
  eventId: string,
  { betline, clickText }: { betline: string; clickText: string },
): void {
  // The fields come ready from the caller and no event is looked up, so there is always a record
  // and no need for the check that `pushBuiltRecord` makes.
  pushRecord(createAllComboActionButtonEventGTMEvent(eventId, betline, clickText))
}

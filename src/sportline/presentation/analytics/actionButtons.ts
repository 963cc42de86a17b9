import { actionButtonSportlineMetricEvent } from '@/vocabulary/analytics/sportlineMetricEvents'
import type { GTMRecord } from './gtmFields'
import { pushBuiltRecord } from './pushRecord'

// Most reports about an event or a league are one "actionButton" record, and differ only in their action.

type Builder<Data> = (data: Data, clickText?: string) => GTMRecord | undefined

/** `withFields` looks up the event or the league. */
/* @__NO_SIDE_EFFECTS__ */
export function defineActionRecord<Data>(
  withFields: (data: Data, record: GTMRecord) => GTMRecord | undefined,
  action: string,
  furtherFields?: Record<string, string | undefined>,
): Builder<Data> {
  return (data, clickText) =>
    withFields(data, {
      event: actionButtonSportlineMetricEvent,
      event_action: action,
      ...(clickText !== undefined && { click_text: clickText }),
      ...furtherFields,
    })
}

/** `name` is what the log calls a record that could not be built. */
/* @__NO_SIDE_EFFECTS__ */
export function defineTapSender<Data>(name: string, build: Builder<Data>) {
  return (data: Data): void => pushBuiltRecord(name, build(data), { data })
}

/** The same for a tap on a control whose text is reported too. */
/* @__NO_SIDE_EFFECTS__ */
export function defineTextTapSender<Data>(name: string, build: Builder<Data>) {
  return (data: Data, payload: { clickText: string }): void =>
    pushBuiltRecord(name, build(data, payload.clickText), { data, payload })
}

import { keys } from '@/kernel/values/records'
import { SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'

export enum DateTimeFilterTabId {
  ALL = 'ALL',
  LIVE = 'LIVE',
  TODAY = 'TODAY',
  TOMORROW = 'TOMORROW',
  AFTERTOMORROW = 'AFTERTOMORROW',
  ONEHOUR = 'ONEHOUR',
  TWOHOURS = 'TWOHOURS',
  THREEHOURS = 'THREEHOURS',
  SIXHOURS = 'SIXHOURS',
  TWELVEHOURS = 'TWELVEHOURS',
  TWENTYFOURHOURS = 'TWENTYFOURHOURS',
  DATE_RANGE = 'DATE_RANGE',
}

export enum DateTimeFilterTabSet {
  Full = 'full',
  Default = 'default',
}

/** Which end of a custom range is being edited. */
export enum FocusedInput {
  NONE = 'none',
  FROM = 'from',
  TO = 'to',
}

export enum DateInputType {
  Date = 'date',
  DateTime = 'datetime-local',
}

/** Two tabs are no period of their own: LIVE is "ALL" with the live type, DATE_RANGE is "CUSTOM" with its bounds. */
export const defaultMapTabIdToKickoffPeriod: Readonly<
  Partial<Record<DateTimeFilterTabId, SportlineFilterKickoffPeriod>>
> = {
  [DateTimeFilterTabId.ALL]: SportlineFilterKickoffPeriod.ALL,
  [DateTimeFilterTabId.TODAY]: SportlineFilterKickoffPeriod.TODAY,
  [DateTimeFilterTabId.TOMORROW]: SportlineFilterKickoffPeriod.TOMORROW,
  [DateTimeFilterTabId.AFTERTOMORROW]: SportlineFilterKickoffPeriod.AFTERTOMORROW,
  [DateTimeFilterTabId.ONEHOUR]: SportlineFilterKickoffPeriod.ONEHOUR,
  [DateTimeFilterTabId.TWOHOURS]: SportlineFilterKickoffPeriod.TWOHOURS,
  [DateTimeFilterTabId.THREEHOURS]: SportlineFilterKickoffPeriod.THREEHOURS,
  [DateTimeFilterTabId.SIXHOURS]: SportlineFilterKickoffPeriod.SIXHOURS,
  [DateTimeFilterTabId.TWELVEHOURS]: SportlineFilterKickoffPeriod.TWELVEHOURS,
  [DateTimeFilterTabId.TWENTYFOURHOURS]: SportlineFilterKickoffPeriod.TWENTYFOURHOURS,
}

export const defaultTabIds: readonly DateTimeFilterTabId[] = keys(defaultMapTabIdToKickoffPeriod)

/** For all its name, it takes a period and finds its tab. */
export function findDefaultKickoffPeriodByTabId(
  period?: SportlineFilterKickoffPeriod,
): DateTimeFilterTabId | undefined {
  return defaultTabIds.find((tabId) => defaultMapTabIdToKickoffPeriod[tabId] === period)
}

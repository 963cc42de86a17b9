/*
 * Defines the filter by kickoff time and the guards that check an unknown value against it at run
 * time. The record guard is built from one entry per field and reuses the guard for the period.
 */
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isNull, isNumber, isOptionalNumber, isOptionalString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'

export enum SportlineFilterKickoffPeriod {
  ALL = 'ALL',
  ONEHOUR = 'ONEHOUR',
  TWOHOURS = 'TWOHOURS',
  THREEHOURS = 'THREEHOURS',
  SIXHOURS = 'SIXHOURS',
  TWELVEHOURS = 'TWELVEHOURS',
  TWENTYFOURHOURS = 'TWENTYFOURHOURS',
  TODAY = 'TODAY',
  TOMORROW = 'TOMORROW',
  AFTERTOMORROW = 'AFTERTOMORROW',
  CUSTOM = 'CUSTOM',
}

/**
 * Only the period is required. A custom date may be absent or null, and the guard below lists a
 * check for both.
 */
export interface SportDateTimeFilter {
  activeKickoffPeriod: SportlineFilterKickoffPeriod
  customDateFrom?: number | null
  customDateTo?: number | null
  sportlineType?: string | number
}

export const isSportFilterKickoffPeriod = bindIsEnumValueType(SportlineFilterKickoffPeriod)

export const isSportDateTimeFilterGuard = bindIsValidInterface<SportDateTimeFilter>({
  activeKickoffPeriod: isSportFilterKickoffPeriod,
  customDateFrom: [isOptionalNumber, isNull],
  customDateTo: [isOptionalNumber, isNull],
  sportlineType: [isOptionalString, isNumber],
})

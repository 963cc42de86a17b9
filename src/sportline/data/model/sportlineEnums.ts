/*
 * Numbers an event's type and status from 1, so no member is falsy.
 */
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'

export enum SportlineType {
  Live = 1,
  Prematch = 2,
}

export enum SportlineStatus {
  Open = 1,
  Suspended = 2,
  Closed = 3,
}

export const isSportlineType = bindIsEnumValueType(SportlineType)

import { isRecord, isUndefined } from '@/kernel/guards/guards'
import type { FieldGuard } from '@/kernel/guards/recordGuards'
import { type CoreSportEventResponse, isCoreSportEventResponseFieldGuards } from './eventResponse'

/** Any of an event's fields, each of which must be right if it is there. */
export function isPartialCoreSportEventResponse(value: unknown): value is Partial<CoreSportEventResponse> {
  return (
    isRecord(value) &&
    Object.entries<FieldGuard<unknown>>(isCoreSportEventResponseFieldGuards).every(([field, guards]) =>
      [isUndefined, guards].flat().some((guard) => guard(value[field])),
    )
  )
}

/*
 * Wraps the GraphQL operations for video meetings, taking the client anew on each call. Both
 * readers check slots against one shape before handing them on, while a booking returns the raw
 * answer.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import {
  doRefuseMeeting,
  doScheduleMeeting,
  getAvailableMeetingSlots,
  getUpcomingMeeting,
} from '@/api/operations/customer/verification'
import type { MeetingSlot, ScheduleMeetingInput, UpcomingMeetingResult } from '@/api/types/customer/verification'
import { isNumber, isString } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

/**
 * A number may still be no time: dates end at 8.64e15 ms, so 1e16 gives NaN and the slot fails the
 * check.
 */
const isTime = (value: unknown) => isNumber(value) && !Number.isNaN(new Date(value).getTime())
const SLOT_SHAPE = { id: isNumber, startTime: isTime, endTime: isTime, roomUrl: optional(isString) }

export async function fetchAvailableMeetingSlots(toChangeTime = false): Promise<MeetingSlot[]> {
  const answer = await getAvailableMeetingSlots(useGraphqlClient(), { options: { toChangeTime } })
  return readNullableList(answer?.availableMeetingSlots, SLOT_SHAPE)
}

/**
 * A missing answer is read as an empty record, which means that no meeting is booked.
 */
export async function fetchUpcomingMeeting(): Promise<UpcomingMeetingResult> {
  return readRecord((await getUpcomingMeeting(useGraphqlClient(), {})) ?? {}, { meetingSlot: optional(SLOT_SHAPE) })
}

export const scheduleMeeting = (options: ScheduleMeetingInput) => doScheduleMeeting(useGraphqlClient(), { options })

/**
 * The second function tells whether the refusal took effect: it did if no meeting is left.
 */
export const refuseMeeting = () =>
  sendAndCheck(
    async (repeat) => readAcknowledgement(await doRefuseMeeting(useGraphqlClient(), { options: {} }, repeat)),
    async () => !(await fetchUpcomingMeeting()).meetingSlot,
    { checksRefusals: true },
  )

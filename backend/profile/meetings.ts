/*
 * Offers times for a video verification call and keeps the bookings. Slots are not stored: they
 * are computed from the clock, and a slot's id alone is enough to rebuild its times and room
 * address. Two states must agree, the set of taken slots shared by all customers and the one slot
 * each customer holds, which is why scheduling and refusing both go through book. The room address
 * leads to a plain waiting page.
 */
import { html } from 'hono/html'
import { CustomerVerificationType, VideoVerificationStatus } from '@/api/enums/verification'
import type { MeetingSlot } from '@/api/types/customer/verification'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import type { Routes } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { outsidePage } from '@backend/pages/outsidePage'

const ROOM_PATH = '/outside/meeting-room'
const LENGTH = 20 * MINUTE_MS
/** The first slot starts within this time, so that a call can be tried at once. */
const FIRST_WITHIN = 20 * MINUTE_MS
/**
 * Regular slots start this far apart. It must divide the week evenly, as the number of slots is
 * computed from it.
 */
const PAUSE = 2 * HOUR_MS

// A slot's id is the minute at which it starts.
const useTakenSlots = defineState(() => new Set<number>())
const useBooking = defineCustomerState((): { slotId?: number } => ({}))

function describeSlot(call: Call, id: number): MeetingSlot {
  // Slot 100 starts at 6,000,000 ms and ends 20 minutes later, at 7,200,000 ms.
  const startTime = id * MINUTE_MS
  return { id, startTime, endTime: startTime + LENGTH, roomUrl: `${call.origin}${ROOM_PATH}/${id}` }
}

/** For a week, taken or not. */
function listSlotIds(world: World): number[] {
  const now = world.now()
  // The next whole multiple of the step, strictly after now. At 10:05 UTC a step of 20 minutes
  // gives 10:20; at exactly 10:20 it gives 10:40.
  const next = (step: number) => (Math.floor(now / step) + 1) * step
  // Seven days at one slot every two hours make 84 slots, on even hours in UTC.
  const regular = Array.from({ length: (7 * DAY_MS) / PAUSE }, (_, index) => next(PAUSE) + index * PAUSE)
  // Between 11:40 and 12:00 UTC both calculations give 12:00, and the set keeps it from being
  // listed twice.
  return [...new Set([next(FIRST_WITHIN), ...regular])].map((time) => time / MINUTE_MS)
}

function book(call: Call, slotId: number | undefined, status: VideoVerificationStatus): void {
  const customer = requireCustomer(call)
  const booking = useBooking(customer)
  // The old slot is freed before the new one is taken, so a customer who changes the time never
  // holds two. Without a slotId this only gives the old one back.
  if (booking.slotId) useTakenSlots(call).delete(booking.slotId)
  if (slotId) useTakenSlots(call).add(slotId)
  booking.slotId = slotId
  customer.data.videoVerificationStatus = status
}

export const meetingOperations = {
  getAvailableMeetingSlots: (_, call) => ({
    availableMeetingSlots: listSlotIds(call)
      .filter((id) => !useTakenSlots(call).has(id))
      .map((id) => describeSlot(call, id)),
  }),

  getUpcomingMeeting(_, call) {
    const { slotId } = useBooking(requireCustomer(call))
    if (!slotId) return { isTimeChangeAvailable: false }
    const meetingSlot = describeSlot(call, slotId)
    // The time can be changed until the meeting starts, not while it runs.
    return { meetingSlot, isTimeChangeAvailable: meetingSlot.startTime > call.now() }
  },

  doScheduleMeeting({ meetingSlotId }, call) {
    const slot = describeSlot(call, meetingSlotId)
    // The end is compared and not the start, so a slot that has begun can still be booked. The
    // list the client saw may be old, hence the second look at the taken slots.
    if (useTakenSlots(call).has(slot.id) || slot.endTime <= call.now()) {
      throw new OperationError('MEETING_SLOT_IS_OCCUPIED', 'This time has just been taken. Please choose another.')
    }
    book(call, slot.id, VideoVerificationStatus.SCHEDULED)
    return { roomUrl: slot.roomUrl, status: VideoVerificationStatus.SCHEDULED }
  },

  doRefuseMeeting(_, call) {
    book(call, undefined, VideoVerificationStatus.REFUSED)
    return { result: 'OK' }
  },
} satisfies Handlers

export function addRoomRoute(app: Routes): void {
  app.get(`${ROOM_PATH}/:id`, (c) =>
    c.html(outsidePage('Waiting room', html`<p>Have your identity document ready. We will join you shortly.</p>`)),
  )
}

export const meetingControls = {
  inviteToVideoCall: (world: World, username?: string) =>
    void Object.assign(customerNamed(world, username).data, {
      videoVerificationStatus: VideoVerificationStatus.INVITED,
      latestRequestedVerificationType: CustomerVerificationType.VIDEO_VERIFICATION_SERVICE,
    }),

  /** Somebody else books the free slot at this place of the list. */
  occupyMeetingSlot(world: World, index: number) {
    // The index counts free slots only, so occupying place 0 twice takes the first two free ones.
    // Past the end of the list nothing happens.
    const id = listSlotIds(world).filter((candidate) => !useTakenSlots(world).has(candidate))[index]
    // No customer's booking points to this slot, so book never frees it.
    if (id) useTakenSlots(world).add(id)
  },
}

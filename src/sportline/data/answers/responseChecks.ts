/*
 * Narrows an unknown answer to a typed envelope, or throws. The exported assertions pair one guard
 * with one name and leave the throwing to `assertShape`; `parseResponseOrFallback` turns whatever
 * its callback throws, such as a failed assertion, into a log entry and the fallback.
 */
import type { Guard } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import {
  type HeadlineResponse,
  isUnknownGetEventsChangesResponse,
  isUnknownGetEventsResponse,
  isUnknownGetHeadlineChangesEventsResponse,
  isUnknownGetHeadlineEventsResponse,
  type SportEventsChangesResponse,
  type SportEventsResponse,
} from '@/sportline/data/wire/envelopes'

/** A malformed answer shows as an empty one, not as an error. */
export function parseResponseOrFallback<Result>(name: string, check: () => Result, fallback: Result): Result {
  try {
    // Only a synchronous throw is caught here. A promise from `check` would be returned as it is,
    // and its rejection would pass by the fallback.
    return check()
  } catch (error) {
    logger.error(`apiClient ${name} response corrupted`, error)
    return fallback
  }
}

function assertShape<Shape>(answer: unknown, guard: Guard<Shape>, name: string): asserts answer is Shape {
  if (!guard(answer)) throw new Error(`${name} assertion failed`)
}

/**
 * `unknown` stands for the events: after this call the envelope has a type, but its items still
 * need their own check.
 */
export function assertUnknownGetEventsResponse(answer: unknown): asserts answer is SportEventsResponse<unknown> {
  assertShape(answer, isUnknownGetEventsResponse, 'UnknownGetEventsResponse')
}

export function assertUnknownGetEventsChangesResponse(
  answer: unknown,
): asserts answer is SportEventsChangesResponse<unknown> {
  assertShape(answer, isUnknownGetEventsChangesResponse, 'UnknownGetEventsChangesResponse')
}

export function assertUnknownGetHeadlineEventsResponse(
  answer: unknown,
): asserts answer is HeadlineResponse<SportEventsResponse<unknown>> {
  assertShape(answer, isUnknownGetHeadlineEventsResponse, 'UnknownGetHeadlineEventsResponse')
}

export function assertUnknownGetHeadlineChangesEventsResponse(
  answer: unknown,
): asserts answer is HeadlineResponse<SportEventsChangesResponse<unknown>> {
  assertShape(answer, isUnknownGetHeadlineChangesEventsResponse, 'UnknownGetHeadlineChangesEventsResponse')
}

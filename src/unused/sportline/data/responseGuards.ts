/*
 * Tells apart the forms of a headline answer: merged under events, or split into live and
 * prematch. The changes form is recognised by a data member inside those parts.
 */
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { type AnyHeadlineResponse, UNEXPECTED_SHAPE } from '@/sportline/data/answers/headlineAnswers'
import { type MinimalWorkingSportResponse, minimalSportFieldGuards } from '@/sportline/data/wire/catalogResponses'
import type { HeadlineMatchesChangesResponse } from '@/sportline/data/wire/envelopes'

/** Throws for an answer that is neither merged nor split. */
export function isGetHeadlineMatchesChangesResponseCheck(
  answer: AnyHeadlineResponse,
): answer is HeadlineMatchesChangesResponse {
  // events is looked at first, so a merged answer is judged by it alone. A split answer needs both
  // halves: with only live present it throws, and with data in just one half the result is false.
  const { events, live, prematch } = answer
  if (events) return 'data' in events
  if (live && prematch) return 'data' in live && 'data' in prematch
  throw new Error(UNEXPECTED_SHAPE)
}

/** A merged list without events is still the merged form. */
export function isGetMergedHeadlineMatchesResponseCheck<Answer extends AnyHeadlineResponse>(
  answer: Answer,
): answer is Answer & { events: NonNullable<Answer['events']> } {
  // Tests presence only, so an empty list object still passes.
  return !!answer.events
}

/**
 * The same function under a second name: it tells merged from split, not whether the answer holds
 * changes.
 */
export const isGetMergedHeadlineMatchesChangesResponseCheck = isGetMergedHeadlineMatchesResponseCheck

export const isMinimalWorkingSportResponse = bindIsValidInterface<MinimalWorkingSportResponse>(minimalSportFieldGuards)

import { type AnswerTimes, isFresh } from '@/api/early/isFresh'
import { SECOND_MS } from '@/kernel/time/durations'
import type { GqlSubRequest } from './GqlSubRequest'

/** The longest time between an answer and the opening of its page. */
const KEEP_TIME = 5 * SECOND_MS

/** Answers that have come before the page that will ask for them. */
export class PreloadedAnswers {
  private readonly answers = new Map<string, AnswerTimes & { subRequest: GqlSubRequest }>()

  keep(subRequest: GqlSubRequest, sentAt: number): void {
    this.answers.set(subRequest.cacheKey, { subRequest, sentAt, answeredAt: Date.now() })
  }

  /** Serves all parts of a page that ask in one go. Whoever asks later, or ahead again, wants to know what holds then. */
  take({ cacheKey, isPreload }: GqlSubRequest): GqlSubRequest | undefined {
    const answer = this.answers.get(cacheKey)
    if (!answer || isPreload || !isFresh(answer, KEEP_TIME)) return undefined
    queueMicrotask(() => this.answers.delete(cacheKey))
    return answer.subRequest
  }

  drop(): void {
    this.answers.clear()
  }
}

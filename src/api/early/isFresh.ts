import { SECOND_MS } from '@/kernel/time/durations'

/** An answer that takes longer may have been on the phone while that slept, so its age counts from its request. */
const LONGEST_WAY = 5 * SECOND_MS

/** By the device's clock, which goes on while the phone sleeps. */
export interface AnswerTimes {
  sentAt: number
  /** Unknown while the answer is on its way. */
  answeredAt?: number
}

/** Whether an answer that came before it was asked for, or is on its way, may still tell what holds now. */
export function isFresh({ sentAt, answeredAt }: AnswerTimes, maxAge: number): boolean {
  const now = Date.now()
  const isYoung = (since: number, limit: number) => Math.abs(now - since) <= limit
  return isYoung(answeredAt ?? now, maxAge) && isYoung(sentAt, maxAge + LONGEST_WAY)
}

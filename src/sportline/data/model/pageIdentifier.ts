/*
 * Both id checks are the same guard, and neither demands digits.
 */
import { isString } from '@/kernel/guards/guards'

export const isSportlineEventIdCheck = isString
export const isLeagueIdCheck = isString

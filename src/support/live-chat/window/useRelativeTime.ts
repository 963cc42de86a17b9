/*
 * Turns the age of a timestamp into a translated text: now, minutes, hours or days. The computed
 * reads the minute clock, so the text moves on by itself.
 */
import type { TranslationFunction } from '@/stores/i18n/translator'
import { useI18n } from '@/stores/i18n/useI18n'
import { computed } from 'vue'
import { useMinuteClock } from '@/kernel/countdown/useServerClock'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'

export function formatElapsed(elapsed: number, $t: TranslationFunction): string {
  const count = (unit: number) => String(Math.floor(elapsed / unit))
  // Units are tried from the smallest up and rounded down: 90 minutes reads as 1 hour. A negative
  // age counts as now.
  if (elapsed < MINUTE_MS) return $t('TOVU_LIVECHAT_TIME_NOW')
  if (elapsed < HOUR_MS) return $t('TOVU_LIVECHAT_TIME_MINUTES', { minutes: count(MINUTE_MS) })
  if (elapsed < DAY_MS) return $t('TOVU_LIVECHAT_TIME_HOURS', { hours: count(HOUR_MS) })
  return $t('TOVU_LIVECHAT_TIME_DAYS', { days: count(DAY_MS) })
}

/** How long ago something was, as a text that moves on every minute. */
export function useRelativeTime(timestamp: () => number) {
  const { $t } = useI18n()
  const now = useMinuteClock()

  return computed(() => formatElapsed(now.value - timestamp(), $t))
}

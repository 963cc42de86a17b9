import { ServerDate } from '@/kernel/time/ServerDate'
import type { TranslationFunction } from '@/stores/i18n/translator'
import { useI18n } from '@/stores/i18n/useI18n'
import { computed, onScopeDispose, ref } from 'vue'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'

export function formatElapsed(elapsed: number, $t: TranslationFunction): string {
  const count = (unit: number) => String(Math.floor(elapsed / unit))
  if (elapsed < MINUTE_MS) return $t('TOVU_LIVECHAT_TIME_NOW')
  if (elapsed < HOUR_MS) return $t('TOVU_LIVECHAT_TIME_MINUTES', { minutes: count(MINUTE_MS) })
  if (elapsed < DAY_MS) return $t('TOVU_LIVECHAT_TIME_HOURS', { hours: count(HOUR_MS) })
  return $t('TOVU_LIVECHAT_TIME_DAYS', { days: count(DAY_MS) })
}

/** How long ago something was, as a text that moves on every minute. */
export function useRelativeTime(timestamp: () => number) {
  const { $t } = useI18n()
  const now = ref(ServerDate.now())
  const timer = Timer.setInterval(() => (now.value = ServerDate.now()), MINUTE_MS)
  onScopeDispose(() => Timer.clearInterval(timer))

  return computed(() => formatElapsed(now.value - timestamp(), $t))
}

/*
 * Counts down to a deadline and supplies the units left, their names and which of them to show.
 * `start` reads the server's clock, then either ticks every second or, with no time left, sets a
 * single delayed check. `stop` holds the cancel function of whichever is running, so there is one
 * at a time. Activation, a new deadline or a new time shift starts it afresh, and deactivation
 * stops it.
 */
import { computed, type MaybeRefOrGetter, ref, toValue } from 'vue'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { getBackoffDelay } from '@/kernel/async/getBackoffDelay'
import { onEverySecond } from '@/kernel/countdown/ticks'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { noop } from '@/kernel/values/functions'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'

export type TimeUnit = 'days' | 'hours' | 'minutes' | 'seconds'

/**
 * The order of the three forms matters, since `plural` receives them as a list.
 */
const PLURAL_WORDS = {
  days: ['TOVU_PROMOTION_COUNTDOWN_DAYS_ONE', 'TOVU_PROMOTION_COUNTDOWN_DAYS_TWO', 'TOVU_PROMOTION_COUNTDOWN_DAYS'],
  hours: ['TOVU_PROMOTION_COUNTDOWN_HOURS_ONE', 'TOVU_PROMOTION_COUNTDOWN_HOURS_TWO', 'TOVU_PROMOTION_COUNTDOWN_HOURS'],
  minutes: [
    'TOVU_PROMOTION_COUNTDOWN_MINUTES_ONE',
    'TOVU_PROMOTION_COUNTDOWN_MINUTES_TWO',
    'TOVU_PROMOTION_COUNTDOWN_MINUTES',
  ],
  seconds: [
    'TOVU_PROMOTION_COUNTDOWN_SECONDS_ONE',
    'TOVU_PROMOTION_COUNTDOWN_SECONDS_TWO',
    'TOVU_PROMOTION_COUNTDOWN_SECONDS',
  ],
} as const

const SHORT_WORDS = {
  days: 'TOVU_PROMOTION_COUNTDOWN_ALTERNATIVE_DAYS',
  hours: 'TOVU_PROMOTION_COUNTDOWN_ALTERNATIVE_HOURS',
  minutes: 'TOVU_PROMOTION_COUNTDOWN_ALTERNATIVE_MINUTES',
  seconds: 'TOVU_PROMOTION_COUNTDOWN_ALTERNATIVE_SECONDS',
}

/** Counts on the server's clock while its component is on screen. `onEnd` comes one tick after zero. */
export function useCashbackTimeCountdown(
  timestamp: MaybeRefOrGetter<number>,
  isCashback: MaybeRefOrGetter<boolean>,
  onEnd: () => void,
) {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  const cashback = useCashbackStore()

  const now = ref(ServerDate.now())
  // A missing or NaN timestamp becomes 0, a deadline long past, so the countdown stays hidden.
  const deadline = computed(() => toValue(timestamp) || 0)
  const { timeLeftValue: timeLeft } = useCountdown(deadline, now)
  const hasTimeLeft = () => Object.values(timeLeft.value).some((count) => count > 0)
  // Known before the first paint, so that nothing below it moves.
  const isShown = ref(hasTimeLeft())
  let stop = noop

  /** A cashback round that has ended is asked for again, ever more slowly, until the next one has begun. */
  function start(attempt = 1) {
    // Without this the earlier ticker or timer would go on beside the new one, and `onEnd` could
    // come twice.
    stop()
    // Not awaited, so a slow or failed request does not hold up the count.
    cashback.getCashback().catch(reportQuietly)
    now.value = ServerDate.now()
    isShown.value = hasTimeLeft()

    function tick() {
      // Checked before `now` moves on, so it judges the value already on display. With 1 second
      // left, this tick sees 1 and then shows 0; the next sees 0 and ends. In the other order the
      // countdown would hide without showing its zero.
      isShown.value = hasTimeLeft()
      now.value = ServerDate.now()
      if (isShown.value) return
      stop()
      // The raised attempt lengthens the next delay. A new deadline comes in through the watcher
      // instead, which begins again at attempt 1.
      if (toValue(isCashback)) start(attempt + 1)
      onEnd()
    }

    if (isShown.value) {
      stop = onEverySecond(tick)
    } else {
      // A deadline that is already past takes this path too, so `onEnd` comes after a delay and
      // not during `start`.
      const timer = Timer.setTimeout(tick, getBackoffDelay({ baseDelay: SECOND_MS, failuresInRow: attempt }))
      stop = () => Timer.clearTimeout(timer)
    }
  }

  function nameUnits(getWord: (unit: TimeUnit) => string): Record<TimeUnit, string> | undefined {
    if (!isShown.value) return undefined
    // Zero days get an empty name, while the other units keep theirs at zero.
    const days = timeLeft.value.days ? getWord('days') : ''
    return { days, hours: getWord('hours'), minutes: getWord('minutes'), seconds: getWord('seconds') }
  }

  function getPluralWord(unit: TimeUnit): string {
    const count = timeLeft.value[unit]
    // The locale is read inside the computed that calls this, so the names follow a change of
    // language.
    return $t(LanguageMicroSettings.plural<string>(PLURAL_WORDS[unit], count, locale.value), { count: String(count) })
  }

  // Afresh also when the time turns out to have been wrong.
  watchWhenActive(
    () => [deadline.value, ServerDate.getTimeShift()],
    () => start(),
    { immediate: true },
  )
  // Wrapped in a function because `start` reassigns `stop`; passing the variable itself would hand
  // over only the value it has now.
  onComponentDeactivated(() => stop())

  return {
    timeLeft,
    isShown,
    timeName: computed(() => nameUnits(getPluralWord)),
    timeNameAlternative: computed(() => nameUnits((unit) => $t(SHORT_WORDS[unit]))),
    isHourShown: computed(() => timeLeft.value.hours > 0 || timeLeft.value.days > 0),
    isMinutesShown: computed(() => {
      // Three days exactly give false; three days and 5 seconds give true, so that the zero
      // minutes between them are shown.
      const { days, hours, minutes, seconds } = timeLeft.value
      return minutes > 0 || hours > 0 || (days > 0 && seconds > 0)
    }),
  }
}

/*
 * Turns the time between two timestamps into a text for each unit and one joined text such as "2
 * days 3 hours 15 min.". The countdown splits the time into units, then getLabel picks the
 * translation for the wanted form of a unit and puts its count in. The labels are computed, so
 * they follow the countdown as it changes.
 */
import { computed, type MaybeRefOrGetter } from 'vue'
import type { SecondsLimit } from '@/kernel/countdown/timeUnits'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { LanguageMicroSettings, type PluralForms } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'

/** How one unit of a countdown is written: "5 minutes", "5 min." or "5 m.". */
export enum CountdownLabelType {
  Full = 'full',
  Short = 'short',
  ExtraShort = 'extra-short',
}

export const defaultLabelType = {
  days: CountdownLabelType.Full,
  hours: CountdownLabelType.Full,
  minutes: CountdownLabelType.Short,
  seconds: CountdownLabelType.Short,
}

type Unit = keyof typeof defaultLabelType

/** A unit is left out in a form for which it has no text. */
const UNIT_KEYS: Record<Unit, { full?: PluralForms<string>; short?: string; 'extra-short'?: string }> = {
  days: {
    full: ['TOVU_PLURAL_DAYS_ONE', 'TOVU_PLURAL_DAYS_TWO', 'TOVU_PLURAL_DAYS_MANY'],
    'extra-short': 'TOVU_DAYS_EXTRA_SHORT',
  },
  hours: {
    full: ['TOVU_PLURAL_HOURS_ONE', 'TOVU_PLURAL_HOURS_TWO', 'TOVU_PLURAL_HOURS_MANY'],
    'extra-short': 'TOVU_HOURS_EXTRA_SHORT',
  },
  minutes: {
    full: ['TOVU_PLURAL_MINUTES_ONE', 'TOVU_PLURAL_MINUTES_TWO', 'TOVU_PLURAL_MINUTES_MANY'],
    short: 'TOVU_MINUTES_SHORT',
    'extra-short': 'TOVU_MINUTES_EXTRA_SHORT',
  },
  seconds: { short: 'TOVU_SECONDS_SHORT' },
}

interface CountdownLabelOptions extends Partial<Record<`${Unit}LabelType`, CountdownLabelType>> {
  toTimestamp: MaybeRefOrGetter<number>
  fromTimestamp: MaybeRefOrGetter<number>
  /**
   * With the default of 1, 90 seconds left show no seconds, while 45 seconds left do.
   */
  displaySecondsOnMaxMinutes?: SecondsLimit
}

export function useCountdownDateTimeLabels(options: CountdownLabelOptions) {
  const { toTimestamp, fromTimestamp, displaySecondsOnMaxMinutes = 1 } = options
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const { timeLeftValue: timeLeft, displayedTimeLeft } = useCountdown(toTimestamp, fromTimestamp, {
    displaySecondsOnMaxMinutes,
  })

  function getLabel(unit: Unit): string | undefined {
    // The count is what the text shows, or false for a unit that is to stay hidden. The amount is
    // the number that decides whether the unit is zero and which plural form fits.
    const count = displayedTimeLeft.value[unit]
    const amount = timeLeft.value[unit]
    // The seconds show at zero too, or the countdown would end as an empty text.
    if (count === false || (amount === 0 && unit !== 'seconds')) return undefined

    // A form asked for in the options wins over the default. Days and hours have no short text, so
    // asking for it there gives undefined and the unit drops out of the joined text.
    const keys = UNIT_KEYS[unit][options[`${unit}LabelType`] ?? defaultLabelType[unit]]
    // A single key is an abbreviation, which gets the count before it and a full stop after it, as
    // in "15 min.". A full form is a set of plurals whose translation places the count itself.
    if (typeof keys === 'string') return `${count} ${$t(keys)}.`
    return keys && $t(LanguageMicroSettings.plural(keys, amount, i18n.locale), { count })
  }

  // The order of these keys is the order of the units in the joined text.
  const labels = {
    daysLabel: computed(() => getLabel('days')),
    hoursLabel: computed(() => getLabel('hours')),
    minutesLabel: computed(() => getLabel('minutes')),
    secondsLabel: computed(() => getLabel('seconds')),
  }
  // A missing label becomes an empty array, which flatMap drops, so no doubled space is left where
  // a unit was skipped.
  const startsInLabel = computed(() =>
    Object.values(labels)
      .flatMap((label) => label.value ?? [])
      .join(' '),
  )

  return { displayedTimeLeft, timeLeft, ...labels, startsInLabel }
}

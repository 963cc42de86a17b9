/*
 * Reads the texts and figures of a match out of one progress source, each as a ref of its own.
 * useLiveStatus gathers them: it forms the scores itself and takes the labels of a standing clock
 * and the inputs of a running one from two smaller composables, which can also be used alone. No
 * time is counted here, so the seconds change only when the source does.
 */
import { computed, type Ref, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import {
  isStaticMatchProgressTime,
  type MatchProgress,
  type MatchProgressTimeDirection,
  matchProgressTimeDirectionNone,
  type RoleInfo,
  type Score,
} from '@/sportline/data/model/matchProgress'
import { useI18n } from '@/stores/i18n/useI18n'
import { formatMatchClock, formatMatchClockShort, getTotalSeconds, isReversedMatchProgressTime } from './matchClock'

type ProgressSource = OptionalSource<MatchProgress>

/**
 * Read in place of a null or undefined progress, so the readers need no check of their own. The
 * one object is shared by all of them and must not be changed.
 */
const NO_PROGRESS: MatchProgress = {
  stage: '',
  totalScore: { host: '', guest: '' },
  totalScoreDetails: { host: [], guest: [] },
  innings: { host: false, guest: false },
  timeDirection: matchProgressTimeDirectionNone,
}

/** Each value is a computed, so a component that reads only the stage is not redrawn by the clock. */
function createReader(matchProgress: ProgressSource) {
  // The source is unwrapped inside the computed, so the refs follow when the whole progress is
  // replaced or goes away.
  return <Value>(read: (progress: MatchProgress) => Value): Readonly<Ref<Value>> =>
    computed(() => read(toValue(matchProgress) ?? NO_PROGRESS))
}

/** The texts of a clock that does not run. */
export function useLiveStatusTimeStaticLabel(matchProgress: ProgressSource) {
  const { $t } = useI18n()
  const from = createReader(matchProgress)

  return {
    staticDirectTimeProgressLabel: from(({ mainTime, additionalTime }) => {
      // The minute under way is named: after 45 minutes it is the 46th.
      const main = mainTime?.minutes ? String(mainTime.minutes + 1) : ''
      // Added minutes are shown as they are, without the extra one: 45 and 2 read '46 +2 min'.
      // Zero minutes are left out on either side, so 0 and 3 read '+3 min', and 0 alone gives
      // undefined.
      const added = additionalTime?.minutes ? `+${additionalTime.minutes}` : ''
      return main || added ? [main, added, $t('JSP_SPORT_EVENT_MINUTE')].filter(Boolean).join(' ') : undefined
    }),
    staticReversedTimeProgressLabel: from(({ mainTime, additionalTime }) => {
      // The main time is used whenever there is one, even at 0; the additional time is read only
      // in its absence. With neither there is no label, and 0 minutes read as the last minute.
      const minutes = (mainTime ?? additionalTime)?.minutes
      if (minutes === undefined) return undefined
      return minutes < 1
        ? $t('TOVU_REVERSED_TIME_LAST_MINUTE')
        : $t('TOVU_REVERSED_TIME_LEFT', { min: String(minutes) })
    }),
  }
}

/** The inputs of the running clocks. The main one stands while there is additional time. */
export function useLiveStatusTimeDynamicLabel(matchProgress: ProgressSource) {
  const from = createReader(matchProgress)
  const mainTimeTotalSeconds = from(({ mainTime }) => getTotalSeconds(mainTime))
  const additionalTimeTotalSeconds = from(({ additionalTime }) => getTotalSeconds(additionalTime))
  // The test is for undefined, not for a falsy value: 0 seconds is a valid time and must read
  // '00:00', while an unknown time stays undefined.
  const written = (seconds: Readonly<Ref<number | undefined>>, format: (seconds: number) => string) =>
    toRef(() => (seconds.value === undefined ? undefined : format(seconds.value)))

  return {
    mainTimeDirectiveDirection: from<MatchProgressTimeDirection>(({ additionalTime, timeDirection }) =>
      additionalTime ? matchProgressTimeDirectionNone : timeDirection,
    ),
    additionalTimeDirectiveDirection: from<MatchProgressTimeDirection>(({ additionalTime, timeDirection }) =>
      additionalTime ? timeDirection : matchProgressTimeDirectionNone,
    ),
    mainTimeTotalSeconds,
    mainTimeProgress: written(mainTimeTotalSeconds, formatMatchClock),
    mainTimeProgressShortFormat: written(mainTimeTotalSeconds, formatMatchClockShort),
    additionalTimeTotalSeconds,
    additionalTimeProgress: written(additionalTimeTotalSeconds, formatMatchClock),
  }
}

/**
 * With a side missing or empty the text is empty, not half a score. The text '0' is truthy, so a
 * score of 0:0 is still written.
 */
function formatScore({ host, guest, delimiter = ':' }: Score): string {
  return host && guest ? `${host}${delimiter}${guest}` : ''
}

/** "6:4, 3:6". */
function formatScoreDetails({ host, guest }: RoleInfo<readonly string[]>): string {
  // The longer side sets the length and a missing value reads as 0: ['6', '3'] against ['4'] gives
  // '6:4, 3:0'.
  const length = Math.max(host.length, guest.length)
  return Array.from({ length }, (_, index) => `${host[index] ?? 0}:${guest[index] ?? 0}`).join(', ')
}

/** Every text that tells where a match stands. */
export function useLiveStatus(matchProgress: ProgressSource) {
  const from = createReader(matchProgress)

  // The inline total passes on only the two sides, so it is written with the default colon, while
  // the game score keeps a delimiter of its own. An empty details line becomes undefined.
  return {
    stage: from(({ stage }) => stage),
    shortStage: from(({ shortStage }) => shortStage),
    totalScore: from(({ totalScore }) => totalScore),
    totalScoreInline: from(({ totalScore: { host, guest } }) => formatScore({ host, guest })),
    scoreDetailsLine: from(({ totalScoreDetails }) => formatScoreDetails(totalScoreDetails) || undefined),
    gameScoreProgress: from(({ currentSetScore }) => currentSetScore && formatScore(currentSetScore)),
    innings: from(({ innings }) => innings),
    additionalTime: from(({ additionalTime }) => additionalTime),
    isStaticLiveProgress: from(({ timeDirection }) => isStaticMatchProgressTime(timeDirection)),
    isTimeReversed: from(({ timeDirection }) => isReversedMatchProgressTime(timeDirection)),
    ...useLiveStatusTimeStaticLabel(matchProgress),
    ...useLiveStatusTimeDynamicLabel(matchProgress),
  }
}

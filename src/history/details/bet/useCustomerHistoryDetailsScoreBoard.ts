/*
 * Turns a bet record into the parts of a score board: competitors, status, score, live line,
 * combination name and a link to the event. Plain helpers read the record, and the composable
 * wraps them in computed values that follow the transaction. The live status goes through the
 * sportline parser and from there into the progress text. Opening the event reports the click and
 * navigates, and does nothing for a bet without a location.
 */
import { computed } from 'vue'
import { BetType, OutcomeState } from '@/api/enums/bets'
import type { HistoryDetails } from '@/api/types/finance/history'
import type { Translate } from '@/history/items/betItems'
import { reportBetDetailsClick } from '@/history/items/historyAnalytics'
import { useAppRouter } from '@/routing/useAppRouter'
import { createSportEventLiveStatusInfo } from '@/sportline/data/parsing/parseLiveStatus'
import { useIsTimeReversedIndicatorAvailableSetting } from '@/sportline/data/settings/settingAccessors'
import { useInjectEventDetailsLinkClickAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useGameProgressText } from '@/sportline/presentation/live-status/useGameProgressText'
import { useI18n } from '@/stores/i18n/useI18n'
import { createGTMEventSportlineEventFieldsFromBetHistoryItem, getEventLocation } from './betEvents'
import { formatScore, getMainScore } from './scores'

/** In whole minutes, without a running clock: the status is as old as the item's last refresh. */
function readProgress({ stage, score, progress, fullProgress }: NonNullable<HistoryDetails['liveStatus']>) {
  // Nulls of the record become empty strings or undefined before parsing. Without a fullProgress
  // the parser still gets an object, with an undefined direction.
  const status = {
    stage: stage ?? '',
    score: score ?? '',
    progress: progress ?? undefined,
    fullProgress: { timeDirection: fullProgress?.timeDirection ?? undefined },
  }
  return createSportEventLiveStatusInfo(status, { useFullProgress: false }).matchProgress
}

function getScoreBlock(bet: HistoryDetails, $t: Translate) {
  const main = getMainScore(bet)
  // Only null, undefined and an empty string count as no score. A plain falsiness test would also
  // reject a numeric 0 and hide a goalless match.
  if (!main || [main.home, main.away].some((side) => (side ?? '') === '')) return undefined
  const { penaltyScore, extraTimeMatchScore, phaseScores } = bet.matchResult ?? {}
  // Phase scores of the match result go before the set scores of the live status, and an empty
  // list counts as none. Set scores of "6:4;3:2" come out as "6:4; 3:2".
  const phases = phaseScores?.length
    ? phaseScores.map(({ score }) => formatScore(score ?? {}))
    : bet.liveStatus?.setScores?.split(';')
  // Penalties win over extra time when both are there, and the label below follows the same
  // choice.
  const additional = penaltyScore ?? extraTimeMatchScore
  // Logos come as a pair: if either side has none, both are left out.
  const [home, away] = bet.competitorsWithLogo ?? []
  return {
    main: formatScore(main),
    logos:
      home?.logo && away?.logo
        ? { home: { src: home.logo, alt: home.name ?? '' }, away: { src: away.logo, alt: away.name ?? '' } }
        : undefined,
    additional: additional && {
      score: formatScore(additional),
      label: penaltyScore ? $t('TOVU_BET_PENALTY') : $t('TOVU_BET_ET_MATCH'),
    },
    phases: phases?.join('; '),
  }
}

function getCombination({ betType, countItems, betItems, combiStatusText }: HistoryDetails, $t: Translate) {
  if (betType === BetType.SINGLE) return undefined
  // Whatever is neither a single nor an express is named a system, but only a real system shows
  // its status text as the kind.
  if (betType !== BetType.EXPRESS) {
    return { name: $t('TOVU_TRANSACTION_HISTORY_SYSTEM_BET'), kind: betType === BetType.SYSTEM ? combiStatusText : '' }
  }
  // A count of 0 falls back to the selections as well, which `??` would not do: countItems 0 with
  // three items gives "3".
  const COUNT = String(countItems || betItems?.length || 0)
  return { name: $t('TOVU_TRANSACTION_HISTORY_EXPRESS_BET'), kind: $t('TOVU_BET_EXPRESS_MULTIPLICITY', { COUNT }) }
}

export function useCustomerHistoryDetailsScoreBoard(props: { transaction: HistoryDetails }) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const reportEventLink = useInjectEventDetailsLinkClickAnalytics()
  const isTimeReversedIndicatorAvailable = useIsTimeReversedIndicatorAvailableSetting()

  const location = computed(() => getEventLocation(props.transaction))
  const isLive = computed(() => props.transaction.outcomeState === OutcomeState.IN_PLAY)
  const progress = computed(() => props.transaction.liveStatus && readProgress(props.transaction.liveStatus))
  // The getters read the refs at each access. Plain values would stay as they were at setup.
  const progressText = useGameProgressText({
    get matchProgress() {
      return progress.value
    },
    get isTimeReversedIndicatorAvailable() {
      return isTimeReversedIndicatorAvailable.value
    },
  })

  function openEvent() {
    if (!location.value) return
    reportEventLink(createGTMEventSportlineEventFieldsFromBetHistoryItem(props.transaction))
    // Not awaited, so the report below does not depend on how the navigation ends.
    void router.push(location.value)
    reportBetDetailsClick(props.transaction, 'Event details')
  }

  return {
    href: computed(() => location.value && router.resolve(location.value).href),
    isLive,
    combination: computed(() => getCombination(props.transaction, $t)),
    competitors: computed(() => {
      const parts = props.transaction.betEventParts ?? []
      // One part stands alone, two read "A - B", and three or more give an empty text.
      return parts.length <= 2 ? parts.join(' - ') : ''
    }),
    status: computed(() => {
      if (isLive.value) return $t('TOVU_LIVE_SPORTLINE').toUpperCase()
      return props.transaction.outcomeState === OutcomeState.PRE_GAME ? $t('TOVU_BET_START') : $t('TOVU_BET_ENDED')
    }),
    score: computed(() => getScoreBlock(props.transaction, $t)),
    liveLine: computed(() => {
      // A bet that is not in play gets no live line, even if its record still carries a live
      // status.
      const stage = isLive.value && progress.value?.stage
      // An empty progress text is filtered out, so the stage is not left with a trailing space.
      // The no-break space keeps the two on one line.
      return stage ? [stage, progressText.value].filter(Boolean).join('\u00A0') : ''
    }),
    openEvent,
  }
}

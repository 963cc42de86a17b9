/*
 * Builds the sample market that the tutorial shows: one opened grid cell with six runners in three
 * rows of two, all texts taken from translations. The cell borrows the id of the store's event,
 * and both the event and the market are presented as open. Nothing here reads the event's real
 * markets.
 */
import { computed } from 'vue'
import { type Market, MarketTypeSign } from '@/sportline/data/model/market'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import {
  createEmptyMarketsGridCell,
  type MarketsGridSimpleCell,
} from '@/sportline/presentation/markets/grid/marketsGridCell'
import { useMarketsEvent } from '@/sportline/presentation/markets/rows/marketRowsProps'
import type { DisplayedRunner } from '@/sportline/presentation/runners/runnerProps'
import { useI18n } from '@/stores/i18n/useI18n'
import { useBetBuilderOnboardingStore } from './useBetBuilderOnboardingStore'

// Real ids are numbers, so these cannot meet one.
const MARKET_ID = 'sample-market'
const MARKET_TYPE_ID = 'sample-market-type'
const RUNNER_PREFIX = 'sample-runner'
const COLUMNS = 2
/**
 * Both numbers count from zero, so this is the second runner of the second row.
 */
const BADGE_PLACE = { row: 1, column: 1 }

export function useBetBuilderOnboardingMarkets() {
  const store = useBetBuilderOnboardingStore()
  const { $t } = useI18n()

  // The copy overrides the status, so the sample stays open even when the real event is not, and
  // the store's own details remain untouched.
  const sportlineEvent = useMarketsEvent(
    () => store.sportEventDetails && { ...store.sportEventDetails, status: SportlineStatus.Open },
  )

  // The order of the texts decides the places: runners fill a row from left to right before the
  // next one starts.
  function createRunners(eventId: string): DisplayedRunner[] {
    const texts = [
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_1_1'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_1_1') },
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_1_2'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_1_2') },
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_2_1'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_2_1') },
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_2_2'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_2_2') },
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_3_1'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_3_1') },
      { name: $t('TOVU_BET_BUILDER_ONBOARDING_OUTCOME_3_2'), value: $t('TOVU_BET_BUILDER_ONBOARDING_ODDS_3_2') },
    ]
    return texts.map(({ name, value }, index) => {
      // Index 5 gives row 2 and column 1, and so the id 'sample-runner-3-2', whose parts count
      // from one like the translation keys.
      const [row, column] = [Math.floor(index / COLUMNS), index % COLUMNS]
      // The translated odds are shown as they are. As a price, a text that Number() cannot read,
      // such as '1,85', becomes 0 instead of NaN.
      return {
        eventId,
        marketId: MARKET_ID,
        id: `${RUNNER_PREFIX}-${row + 1}-${column + 1}`,
        name,
        value,
        price: Number(value) || 0,
        status: SportlineStatus.Open,
        row,
        column,
        tags: [],
        isPreview: true,
        isPermanentSelected: index === 0,
      }
    })
  }

  const group = computed((): MarketsGridSimpleCell => {
    // Without an event the cell is still built, with an empty event id.
    const eventId = sportlineEvent.value?.id ?? ''
    const name = $t('TOVU_BET_BUILDER_ONBOARDING_MARKET_TITLE')
    const market: Market = {
      eventId,
      id: MARKET_ID,
      name,
      type: { id: MARKET_TYPE_ID, name, columns: COLUMNS, sign: MarketTypeSign.Default },
      marketTypeId: MARKET_TYPE_ID,
      isPrimary: false,
      isMain: false,
      status: SportlineStatus.Open,
      columns: COLUMNS,
      hasZeroMargin: false,
      runners: createRunners(eventId),
    }
    // The spread has to come first, since the fields after it replace those of the empty cell.
    return { ...createEmptyMarketsGridCell(market), id: MARKET_ID, markets: [market], isOpened: true }
  })

  // 1 * 2 + 1 = 3, the index of 'sample-runner-2-2' in the flat list of runners.
  return { group, sportlineEvent, badgeRunnerIndex: BADGE_PLACE.row * COLUMNS + BADGE_PLACE.column }
}

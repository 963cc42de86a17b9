import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { defaultMarketColumnsNames } from '@/sportline/data/model/defaultMarketColumns'
import { type MarketType, MarketTypeSign } from '@/sportline/data/model/market'
import type { RunnerPlaces } from '@/sportline/presentation/market-columns/runnerPlaces'
import { useI18n } from '@/stores/i18n/useI18n'

/** The titles of a block's runner columns. */
export function useColumnsNames(block: {
  isColumnNamesDisplayDisabled: OptionalSource<boolean>
  runnersPlaces: OptionalSource<RunnerPlaces>
  actualMarketType: OptionalSource<MarketType>
  defaultColumnSign: OptionalSource<MarketTypeSign>
  defaultColumnSize: OptionalSource<number>
}) {
  const { $t } = useI18n()

  function getNames(sign: MarketTypeSign): readonly string[] | undefined {
    switch (sign) {
      case MarketTypeSign.HomeAway:
        return defaultMarketColumnsNames[2]
      case MarketTypeSign.HomeDrawAway:
        return defaultMarketColumnsNames[3]
      case MarketTypeSign.YesNo:
        return [$t('TOVU_MAIN_MARKET_YES'), $t('TOVU_MAIN_MARKET_NO')]
      // These two run against their names: the line puts over and even into the first column.
      case MarketTypeSign.UnderOver:
        return [$t('TOVU_MAIN_MARKET_OVER'), $t('TOVU_MAIN_MARKET_UNDER')]
      case MarketTypeSign.OddEven:
        return [$t('TOVU_MAIN_MARKET_EVEN'), $t('TOVU_MAIN_MARKET_ODD')]
      default:
        return defaultMarketColumnsNames[toValue(block.runnersPlaces)?.length || toValue(block.defaultColumnSize) || 3]
    }
  }

  const mainMarketColumnNames = computed(() => {
    if (toValue(block.isColumnNamesDisplayDisabled)) return []
    const sign = toValue(block.actualMarketType)?.sign ?? toValue(block.defaultColumnSign)
    return (sign && getNames(sign)) || []
  })

  /** A price says "1" or "X" itself, but has no room for the word of a long "Over 165.5". */
  const areColumnNamesDrawn = computed(() => mainMarketColumnNames.value.some((name) => name.length > 1))

  return { mainMarketColumnNames, areColumnNamesDrawn }
}

import { defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type {
  BetgeniusWidgetConfig,
  LSportsWidgetConfig,
  SportradarPageConfig,
  SportradarTrackerConfig,
} from '@/api/types/bet-line/matchWidgets'

/** The settings of the Sportradar match tracker. */
export const getSportradarLiveMatchTrackerConfiguration = defineQuery<EmptyInput, SportradarTrackerConfig>({
  name: 'getSportradarLiveMatchTrackerConfiguration',
  path: 'configContent.getSportRadarWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active theme productionUrl customLang widgets { active sport name order config }',
})

/** The settings of the Sportradar live-score page. */
export const getSportradarLiveScoreConfiguration = defineQuery<EmptyInput, SportradarPageConfig>({
  name: 'getSportradarLiveScoreConfiguration',
  path: 'configContent.getSportRadarLiveScoreConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'productionUrl customLang cssStyles',
})

/** The settings of the Sportradar statistics page. */
export const getSportradarStatisticsConfiguration = defineQuery<EmptyInput, SportradarPageConfig>({
  name: 'getSportradarStatisticsConfiguration',
  path: 'configContent.getSportRadarStatisticsConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'productionUrl customLang cssStyles',
})

/** The settings of the Betgenius match tracker. */
export const getBetgeniusWidgetConfiguration = defineQuery<EmptyInput, BetgeniusWidgetConfig>({
  name: 'getBetgeniusWidgetConfiguration',
  path: 'configContent.getBetgeniusWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active productionUrl customLang activeSports widgetStyles widgets { sport url }',
})

/** The settings of the LSports match tracker. */
export const getLSportsWidgetConfiguration = defineQuery<EmptyInput, LSportsWidgetConfig>({
  name: 'getLSportsWidgetConfiguration',
  path: 'configContent.getLSportsWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active productionUrl customLang activeSports',
})

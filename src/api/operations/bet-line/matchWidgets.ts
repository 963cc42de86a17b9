import { defineQuery, type EmptyInput } from '@/api/documents/defineOperation'

/** The settings of the Sportradar match tracker. */
export const getSportradarLiveMatchTrackerConfiguration = defineQuery<EmptyInput, unknown>({
  name: 'getSportradarLiveMatchTrackerConfiguration',
  path: 'configContent.getSportRadarWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active theme productionUrl customLang widgets { active sport name order config }',
})

/** The settings of the Sportradar live-score page. */
export const getSportradarLiveScoreConfiguration = defineQuery<EmptyInput, unknown>({
  name: 'getSportradarLiveScoreConfiguration',
  path: 'configContent.getSportRadarLiveScoreConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'productionUrl customLang cssStyles',
})

/** The settings of the Sportradar statistics page. */
export const getSportradarStatisticsConfiguration = defineQuery<EmptyInput, unknown>({
  name: 'getSportradarStatisticsConfiguration',
  path: 'configContent.getSportRadarStatisticsConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'productionUrl customLang cssStyles',
})

/** The settings of the Betgenius match tracker. */
export const getBetgeniusWidgetConfiguration = defineQuery<EmptyInput, unknown>({
  name: 'getBetgeniusWidgetConfiguration',
  path: 'configContent.getBetgeniusWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active productionUrl customLang activeSports widgetStyles widgets { sport url }',
})

/** The settings of the LSports match tracker. */
export const getLSportsWidgetConfiguration = defineQuery<EmptyInput, unknown>({
  name: 'getLSportsWidgetConfiguration',
  path: 'configContent.getLSportsWidgetConfiguration',
  input: 'EmptyQueryRequest!',
  select: 'active productionUrl customLang activeSports',
})

interface ProviderConfig {
  /** The provider's address, or a template of it. */
  productionUrl?: string | null
  /** A language that the widget has in place of the application's. */
  customLang?: string | null
}

export interface BetgeniusWidgetConfig extends ProviderConfig {
  active?: boolean | null
  activeSports?: string[] | null
  widgetStyles?: string | null
  /** The sports that have a template of their own. */
  widgets?: { sport?: string | null; url?: string | null }[] | null
}

export interface LSportsWidgetConfig extends ProviderConfig {
  active?: boolean | null
  /** Sport families, in any case. */
  activeSports?: string[] | null
}

export interface SportradarTrackerEntry {
  active?: boolean | null
  sport?: string | null
  name?: string | null
  order?: number | null
  /** A JSON object, with which the tracker is started. */
  config?: string | null
}

export interface SportradarTrackerConfig extends ProviderConfig {
  active?: boolean | null
  theme?: string | null
  widgets?: SportradarTrackerEntry[] | null
}

/** Of the live-score page or the statistics page. */
export interface SportradarPageConfig extends ProviderConfig {
  cssStyles?: string | null
}

import type { BetlineFlag } from '@/sportline/data/wire/betline'
import type { CTagController } from './useCTagController'

/** The settings that shape the line's requests. Loaders read them at the moment of each call. */
export interface LoaderSettings {
  readonly defaultRestApiFlags: readonly BetlineFlag[]
  readonly sportsRestApiFlags: readonly BetlineFlag[]
  readonly isZeroMarginEnabled: boolean
  readonly isLiveOutrightsEnabled: boolean
  readonly isExtraLiveEnabled: boolean
  readonly isTopEventsEnabled: boolean
}

export interface LoaderContext extends CTagController {
  settings: LoaderSettings
}

/** What every request for events carries. */
export function getEventsRequestSettings(settings: LoaderSettings) {
  return { flags: settings.defaultRestApiFlags, LMCE: settings.isLiveOutrightsEnabled }
}

import type { MarketStatus } from '@/api/enums/bets'

/** Names a selection of the slip: the ids of its event, market and runner, as numbers. */
export interface SlipEntryKey {
  event: number
  market: number
  runner: number
}

export interface RunnerStatusChange extends SlipEntryKey {
  /** Null for a runner that is open again. */
  marketStatus: MarketStatus | null
}

export interface RunnerPriceChange extends SlipEntryKey {
  odds: number
  oddsStr: string
}

export interface RunnerChanges<Change> {
  events: readonly Change[]
  /** The line and the slip tell each other what they learn, and each ignores its own news. */
  source: 'line' | 'slip'
}

declare module '@/kernel/bus/BusEvent' {
  interface BusEventPayloads {
    SPORT_EVENTS_STATUS_CHANGED: RunnerChanges<RunnerStatusChange>
    SPORT_EVENTS_RUNNERS_CHANGED: RunnerChanges<RunnerPriceChange>
  }
}

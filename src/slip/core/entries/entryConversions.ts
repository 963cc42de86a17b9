import type { SharedSlipEntry, SlipEntry, SlipEntryInput } from '@/api/types/bets/slip'
import { getSafeCompetitorsValue } from './competitors'
import type { SlipListItem } from './slipListItem'

/** The fields that the server takes; it refuses a request with any other. */
export function getSlipEntryInput(entry: SlipEntryInput): SlipEntryInput {
  return {
    ts: entry.ts,
    event: entry.event,
    market: entry.market,
    runner: entry.runner,
    odds: entry.odds,
    banker: entry.banker,
    marketStatus: entry.marketStatus,
    betline: entry.betline,
    zeroMargin: entry.zeroMargin,
    runnerTags: entry.runnerTags,
    marketTypeIdentifier: entry.marketTypeIdentifier,
    marketTypeTag: entry.marketTypeTag,
    originalSpecifiers: entry.originalSpecifiers,
    currentSpecifiers: entry.currentSpecifiers,
    betBuilderOdds: entry.betBuilderOdds,
  }
}

export function getSlipEntryFromSlipListItem(item: SlipListItem): SlipEntry {
  return { ...getSlipEntryInput(item), oddsStr: item.oddsStr, competitors: item.competitors }
}

export function getSlipEntryFromSharedSlipEntry(entry: SharedSlipEntry): SlipEntry {
  return {
    ...getSlipEntryInput(entry),
    oddsStr: entry.oddsStr,
    competitors: getSafeCompetitorsValue(entry.competitors),
    kickoff: entry.kickoff,
  }
}

/** The form in which one of several singles is placed. The server gets no specifiers for those. */
export function getSlipEntryFromCombinedInfo(entry: SlipEntry): SlipEntry {
  const { originalSpecifiers: _original, currentSpecifiers: _current, ...fields } = getSlipEntryInput(entry)
  return { ...fields, competitors: entry.competitors }
}

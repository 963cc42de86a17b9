/*
 * Turns accepted bets into three reports: a log line, web counter goals and attribution events.
 * makeBetResultLog derives the tracking entries once and passes the same placement on, so the
 * reports agree on the price of a bet. The counter gets one goal per bet that has an id, with
 * selections described as nested records, while the attribution service gets one event per bet,
 * with or without an id.
 */
import { useAppsflyer } from '@/analytics/attribution/useAppsflyer'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { type PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { logger } from '@/kernel/logging/logger'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import type { DescribedBetResult } from './betResults'
import { checkBetPlaceType, getTrackingSlipEntries, type TrackingEntry, type TrackingInput } from './trackingEntries'

interface PlacementContext {
  liveEventsIds: readonly string[]
  slipType: string | null
  priceChangePolicy: PriceChangePolicy
  currency: string
  login: string
}

interface StakeSettings {
  theme: string
  useDefaultBet: boolean
  /** The customer's standard stake. */
  amountBet: number | null
  currentValue: number
}

type TrackedPlacement = PlacementContext & { slipEntries: readonly TrackingEntry[] }

/** The web counter takes a path as nested records: ["a", "b", "c"] is { a: { b: "c" } }. Nothing when a step is missing. */
function nest(...path: (string | number | null | undefined)[]): unknown[] {
  // Zero and an empty string count as missing too.
  if (!path.every(Boolean)) return []
  // Built from the inside out: the last step is the starting value and each earlier step wraps it.
  // The result is a list of one or none, so callers can spread it without a check.
  return [path.slice(0, -1).reduceRight<unknown>((inner, key) => ({ [String(key)]: inner }), String(path.at(-1)))]
}

function describeSelections({ betTransfer, slipInfo }: DescribedBetResult) {
  const bets: unknown[] = []
  const fullIdent: unknown[] = []
  const fullIdentUpdated: unknown[] = []
  for (const item of betTransfer?.items ?? []) {
    const { sportName, regionName, leagueName, eventName, eventId, marketName, runnerName } = item
    const event = [sportName, leagueName, eventName, eventId]
    if (regionName && eventId) {
      bets.push(...nest(sportName, regionName, leagueName, eventName, marketName, runnerName))
      fullIdent.push(...nest(...event, marketName, runnerName))
    }
    // The accepted record is matched by event and supplies the market and runner that were taken,
    // which go right after their names in the path.
    const entry = slipInfo.entries.find((each) => each.event === eventId)
    if (entry) fullIdentUpdated.push(...nest(...event, marketName, entry.market, runnerName, entry.runner))
  }
  const ids = slipInfo.entries.flatMap(({ event, market, runner }) => nest(event, market, runner))
  return { bets, fullIdent, fullIdentUpdated, ids }
}

export function betPlaceSuccessYMTrigger(placement: TrackedPlacement, settings: StakeSettings): void {
  const { slipEntries, slipType, liveEventsIds, priceChangePolicy } = placement
  // The slip type is a key in the nested records, so without it the counter gets nothing; the
  // attribution report does not depend on it.
  if (!slipType) return
  const { useDefaultBet, amountBet } = settings
  // The amount is sent only when the standard stake is in use and unchanged: 50 against a current
  // 50 gives the text `50`, against a current 60 the text `false`.
  const defaultStake = {
    feature: useDefaultBet ? 'on' : 'off',
    amountOfStake: useDefaultBet && settings.currentValue === amountBet ? String(amountBet) : 'false',
  }
  const offeredTypes = slipEntries.flatMap(({ result }) => result.slipInfo.slipTypes ?? [])
  // Needs at least two accepted bets, and one offered type other than a single makes it false.
  const multiodinar = slipEntries.length > 1 && offeredTypes.every(({ typeId }) => typeId === SlipTypeId.SINGLE)

  for (const { result, isMaxStake, fastBets } of slipEntries) {
    if (!result.betId) continue
    const { bets, fullIdent, fullIdentUpdated, ids } = describeSelections(result)
    const place = checkBetPlaceType(result.slipInfo.entries, liveEventsIds)
    useAnalyticsService().push(YandexEvent.Z_SUBMIT_SLIP_OK, {
      submitSlipData: {
        multiodinar,
        mode: settings.theme.toLowerCase(),
        ok: { [result.betId]: { slipType: { [slipType]: place }, bets } },
        maxStake: isMaxStake,
        fastBets: fastBets ?? false,
        autoUpdateCoeff: priceChangePolicy,
        defaultStake,
      },
      submitSlipDataFullIdent: { [slipType]: fullIdent },
      submitSlipDataFull: { [place]: bets },
      submitSlipDataID: ids,
      submitSlipDataFullIdentUpdated: { [slipType]: fullIdentUpdated },
    })
  }
}

export function trackSportBet({ slipEntries, liveEventsIds, currency, login }: TrackedPlacement): void {
  for (const { result, price, count } of slipEntries) {
    // The set drops repeats and the fallback drops empty names: football, football and tennis
    // become `football,tennis`.
    const sportNames = new Set(result.betTransfer?.items.flatMap(({ sportName }) => sportName || []))
    const bet = {
      price,
      odds: result.slipInfo.totalOdds ?? undefined,
      betId: result.betId ?? undefined,
      count,
      place: checkBetPlaceType(result.slipInfo.entries, liveEventsIds),
      currency,
      login,
      sportName: [...sportNames].join(','),
    }
    // Not awaited, so the loop goes on to the next bet at once; the catch keeps a failed report
    // from becoming an unhandled rejection.
    useAppsflyer()
      .trackSportBet(bet)
      .catch((error: unknown) => logger.error('Unable to report a bet to attribution', error))
  }
}

/** Reports accepted bets to the log, the web counter and the attribution service. */
export function makeBetResultLog(input: TrackingInput, context: PlacementContext, settings: StakeSettings): void {
  const placement = { ...context, slipEntries: getTrackingSlipEntries(input) }
  const bets = placement.slipEntries.map(({ result, price }) => ({ betId: result.betId, price }))
  logger.info('Place bet success', { slipType: context.slipType, bets })
  betPlaceSuccessYMTrigger(placement, settings)
  trackSportBet(placement)
}

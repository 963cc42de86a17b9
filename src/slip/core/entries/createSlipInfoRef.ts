/*
 * Turns a runner of the line, with its market and event, into the item that the slip takes, with
 * ids as numbers and tags limited to those the betting API knows. The reactive wrapper unwraps its
 * inputs and hands plain values to the builder, which calls the small converters for specifiers,
 * market type and tags. No state is kept between calls, so the builder also works alone on plain
 * values.
 */
import { computed, type ComputedRef, type MaybeRefOrGetter, toValue } from 'vue'
import { type MarketTypeTag, RunnerTag } from '@/api/enums/sportline'
import type { Specifiers } from '@/api/types/bets/slip'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { safeParseInt } from '@/kernel/values/numbers'
import type { Market, Runner } from '@/sportline/data/model/market'
import { mapSportlineTypeToBetLine } from '@/sportline/data/model/sportEvent'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { isBetlineMarketTypeTag } from '@/sportline/data/wire/wireEnums'
import { getSafeCompetitorsValue } from './competitors'
import type { SlipCaption, SlipListItem } from './slipListItem'

/** A runner and what surrounds it in the line. */
export interface SlipItemSource {
  runner: Runner | null | undefined
  market: Market | null | undefined
  slipCaption: SlipCaption | null | undefined
  sportEventId: string | null | undefined
  sportlineType: SportlineType | null | undefined
  isOutrightEvent?: boolean
  sportEventKickoff?: number | null
}

const isRunnerTag = /* @__PURE__ */ bindIsEnumValueType(RunnerTag)

export function getSpecifiersInBackendFormat(market?: Pick<Market, 'specifiers'> | null): Specifiers | null {
  // An empty list gives null just as a missing one does, so callers never get an empty object.
  if (!market?.specifiers?.length) return null
  // Values become strings, so { id: 'total', value: 2.5 } turns into { total: '2.5' }. Should an
  // id occur twice, the last value wins.
  return Object.fromEntries(market.specifiers.map(({ id, value }) => [id, String(value)]))
}

export function getMarketTypeIdentifier(market?: { marketTypeId?: string } | null): number | undefined {
  return safeParseInt(market?.marketTypeId) ?? undefined
}

/** A tag that the betting API does not know would fail the whole request, so it is skipped. */
export function selectionTagsToRunnerTags(tags?: readonly string[] | null): RunnerTag[] {
  return tags?.filter(isRunnerTag) ?? []
}

export function sportEventMarketTypeToApi(tag?: string | null): MarketTypeTag | undefined {
  // An unrecognised tag is dropped, not passed on; the item is still built, with marketTypeTag
  // undefined.
  return isBetlineMarketTypeTag(tag) ? tag : undefined
}

/** The item that a tap on the runner hands to the slip; null while the runner cannot be told from others. */
export function createSlipListItem(source: SlipItemSource): SlipListItem | null {
  const { runner, market, slipCaption, sportEventId, sportlineType, isOutrightEvent } = source
  // Only these four are essential. A missing caption merely leaves eventName empty, and a missing
  // kickoff becomes null.
  if (!runner || !market || !sportlineType || !sportEventId) return null
  return {
    competitors: getSafeCompetitorsValue(slipCaption?.competitors),
    eventName: slipCaption?.eventName ?? '',
    marketName: market.name || '',
    runnerName: runner.name,
    event: Number(sportEventId),
    market: Number(market.id || 0),
    runner: Number(runner.id),
    odds: runner.price,
    oddsStr: runner.value,
    betline: mapSportlineTypeToBetLine({ type: sportlineType, isOutrightEvent }),
    zeroMargin: Boolean(market.hasZeroMargin),
    isPrimaryMarket: Boolean(market.isPrimary),
    ts: Date.now(),
    marketTypeIdentifier: getMarketTypeIdentifier(market),
    runnerTags: selectionTagsToRunnerTags(runner.tags),
    marketTypeTag: sportEventMarketTypeToApi(market.typeTag),
    currentSpecifiers: getSpecifiersInBackendFormat(market),
    originalSpecifiers: null,
    kickoff: source.sportEventKickoff ?? null,
    betBuilderOdds: null,
  }
}

/** The runner's item, following its inputs. Nothing is built until the value is read. */
export function createSlipInfoRef(props: {
  /**
   * The mapping keeps the optional marks of SlipItemSource, and each input may be a plain value, a
   * ref or a getter.
   */
  [Name in keyof SlipItemSource]: MaybeRefOrGetter<SlipItemSource[Name]>
}): ComputedRef<SlipListItem | null> {
  // The inputs must be unwrapped inside the computed, or later changes would go unnoticed. The
  // result is cached, so its ts is the moment of the last rebuild, not of the read.
  return computed(() =>
    createSlipListItem({
      runner: toValue(props.runner),
      market: toValue(props.market),
      slipCaption: toValue(props.slipCaption),
      sportEventId: toValue(props.sportEventId),
      sportlineType: toValue(props.sportlineType),
      isOutrightEvent: toValue(props.isOutrightEvent),
      sportEventKickoff: toValue(props.sportEventKickoff),
    }),
  )
}

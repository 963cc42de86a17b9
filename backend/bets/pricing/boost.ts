/*
 * Finds the boost of an accumulator, either a daily combo's own or one from the site's steps by
 * number of selections. The combo is tried first, and it counts even when the general boost is
 * switched off.
 */
import { maxBy, xor } from 'lodash-es'
import { decimal } from '@/kernel/values/decimals'
import { readSlipConfig } from '@backend/bets/slipSiteConfig'
import type { World } from '@backend/core/world'
import { dailyCombos } from '@backend/line/answers/showcases'
import type { Boost } from './boostOdds'
import type { PricedEntry } from './entries'

/** Only the whole combo earns its boost. */
function comboMultiplier(world: World, entries: readonly PricedEntry[], comboId: number): number | undefined {
  const combo = dailyCombos(world, false).dailyComboInfo.find(({ comboDaySettingId }) => comboDaySettingId === comboId)
  const runners = entries.map(({ sent }) => sent.runner)
  // Order does not matter: runners 1, 2 against 2, 1 leave nothing, while 1, 2 against 1, 2, 3
  // leave 3 and earn no boost.
  const differing = xor(
    runners,
    combo?.entries.map(({ runner }) => runner),
  )
  return differing.length === 0 ? (combo?.accumulatorBoost ?? undefined) : undefined
}

/** What an accumulator of these entries earns. */
export function boostOf(world: World, entries: readonly PricedEntry[], comboId?: number | null): Boost | undefined {
  const config = readSlipConfig(world)
  const isWinBoost = !!config.accumulatorBoostIsWinBoost
  const custom = comboId ? comboMultiplier(world, entries, comboId) : undefined
  // A win boost is a share, so a multiplier of 1.1 becomes 0.1.
  if (custom) return { value: isWinBoost ? decimal(custom).minus(1).toNumber() : custom, isWinBoost, isCustom: true }
  if (!config.accumulatorBoostEnabled) return undefined

  const qualifying = entries.filter(
    ({ odds, selection }) =>
      odds >= (config.accumulatorBoostMinOdds ?? 1) &&
      (!config.accumulatorBoostOnlyPrimaryMarkets || selection?.market.primary),
  )
  // With steps at 3 and 5, four qualifying entries reach the step at 3.
  const reached = config.accumulatorBoostPerOutcomeCount?.filter(({ count = 0 }) => count <= qualifying.length)
  const value = maxBy(reached, 'count')?.boost
  return value ? { value, isWinBoost, isCustom: false } : undefined
}

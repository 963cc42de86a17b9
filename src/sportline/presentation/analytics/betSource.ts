/*
 * Lets a screen tell the components below it where a bet comes from, through Vue's provide and
 * inject. The provided values are read-only refs, so a later change reaches components that are
 * already mounted.
 */
import { inject, type InjectionKey, type Ref, toRef } from 'vue'
import { type BetAddLabel, RunnerOrigin } from '@/slip/core/analytics/addSource'

// What a screen tells the runners below it about where a bet comes from.

export type Provided<Value> = Readonly<Ref<Value>>

export const gtmSourceLabelKey: InjectionKey<Provided<BetAddLabel | undefined>> = Symbol('sportline-gtm-source-label')

const originKey: InjectionKey<Provided<RunnerOrigin>> = Symbol('sportline-gtm-runner-origin')
export const positionKey: InjectionKey<Provided<number | undefined>> = Symbol('sportline-top-league-event-position')

export function injectOr<Value>(key: InjectionKey<Provided<Value>>, fallback: Value): Provided<Value> {
  // The explicit `undefined` keeps Vue from warning about a missing provider. The fallback stands
  // in for a missing provider only: a provided ref that holds undefined is returned as it is.
  return inject(key, undefined) ?? toRef(() => fallback)
}

export const useInjectGtmSourceLabel = (fallback?: BetAddLabel) => injectOr(gtmSourceLabelKey, fallback)

export const useInjectRunnerOrigin = (fallback = RunnerOrigin.Default) => injectOr(originKey, fallback)
export const useInjectTopLeagueEventPosition = () => injectOr(positionKey, undefined)

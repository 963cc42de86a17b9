import { inject, type InjectionKey, provide, type Ref, toRef, toValue } from 'vue'
import { type BetAddLabel, BetAddSurface, RunnerOrigin } from '@/slip/core/analytics/addSource'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

// What a screen tells the runners below it about where a bet comes from.

type Provided<Value> = Readonly<Ref<Value>>

export const gtmSourceLabelKey: InjectionKey<Provided<BetAddLabel | undefined>> = Symbol('sportline-gtm-source-label')
const surfaceKey: InjectionKey<Provided<BetAddSurface>> = Symbol('sportline-gtm-bet-add-surface')
const originKey: InjectionKey<Provided<RunnerOrigin>> = Symbol('sportline-gtm-runner-origin')
const positionKey: InjectionKey<Provided<number | undefined>> = Symbol('sportline-top-league-event-position')

function injectOr<Value>(key: InjectionKey<Provided<Value>>, fallback: Value): Provided<Value> {
  return inject(key, undefined) ?? toRef(() => fallback)
}

export const useInjectGtmSourceLabel = (fallback?: BetAddLabel) => injectOr(gtmSourceLabelKey, fallback)
export const useInjectBetAddSurface = (fallback = BetAddSurface.LISTING) => injectOr(surfaceKey, fallback)
export const useInjectRunnerOrigin = (fallback = RunnerOrigin.Default) => injectOr(originKey, fallback)
export const useInjectTopLeagueEventPosition = () => injectOr(positionKey, undefined)

export function useProvideTopLeagueEventPosition(position: OptionalSource<number>): void {
  provide(
    positionKey,
    toRef(() => toValue(position) ?? undefined),
  )
}

/*
 * Works out how much an event offers beyond the market that a row shows, and words it for the more
 * link. The total comes from the event's own counts and the shown part from the actual market,
 * both in the same unit, runners or markets. The results are refs and follow their sources.
 */
import { computed, type MaybeRefOrGetter, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useI18n } from '@/stores/i18n/useI18n'

type EventSource = OptionalSource<Pick<SportEvent, 'moreCount'>>

/** How much the event has in all: runners where the site counts those, else markets. */
export function useMoreCaptionCount({
  sportlineEvent,
  isUsedMoreRunnersCount,
}: {
  sportlineEvent: EventSource
  isUsedMoreRunnersCount: OptionalSource<boolean>
}) {
  const getUnit = () => (toValue(isUsedMoreRunnersCount) ? 'runners' : 'markets')
  return { totalCount: toRef(() => toValue(sportlineEvent)?.moreCount[getUnit()] ?? 0) }
}

export function useBaseCaptionLabel() {
  const { $t } = useI18n()
  return toRef(() => $t('JS_SPORTS_QUICKFILTERS_ALL'))
}

/** "+11" beside a market that is shown, "All +12" in place of one. */
export function useMoreCaptionLabel({
  totalCount,
  primaryCount = 0,
}: {
  totalCount: MaybeRefOrGetter<number>
  /** How much of the total is on show. */
  primaryCount?: MaybeRefOrGetter<number>
}) {
  const baseLabel = useBaseCaptionLabel()
  const moreCaption = computed(() => {
    const rest = toValue(totalCount) - toValue(primaryCount)
    // A total no greater than the shown part gives an empty caption, which also covers a missing
    // event, as its total is 0.
    if (rest <= 0) return ''
    return toValue(primaryCount) > 0 ? `+${rest}` : `${baseLabel.value} +${rest}`
  })
  return { moreCaption }
}

export function useMoreCaption({
  sportEvent,
  actualMarket,
  isUsedMoreRunnersCount,
}: {
  sportEvent: EventSource
  actualMarket: OptionalSource<Market>
  isUsedMoreRunnersCount: OptionalSource<boolean>
}) {
  const { totalCount } = useMoreCaptionCount({ sportlineEvent: sportEvent, isUsedMoreRunnersCount })

  // Must count in the unit of the total. Of 12 runners, a shown market with 3 leaves 9; of 12
  // markets, it leaves 11.
  function primaryCount() {
    const market = toValue(actualMarket)
    if (!market) return 0
    return toValue(isUsedMoreRunnersCount) ? market.runners.length : 1
  }

  return {
    hasPrimaryMarket: toRef(() => !!toValue(actualMarket)),
    hasMore: toRef(() => totalCount.value > primaryCount()),
    ...useMoreCaptionLabel({ totalCount, primaryCount }),
  }
}

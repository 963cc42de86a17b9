import { toRef } from 'vue'
import { useBetBuilderBadge } from '@/slip/core/bet-builder/useBetBuilderBadge'
import { createSlipInfoRef } from '@/slip/core/entries/createSlipInfoRef'
import { useAddRunnersToSlip, useSlipSelectedEntriesSet } from '@/slip/core/entries/selectionAccessors'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useOpenInCatalog } from '@/sportline/data/catalog-links/useOpenInCatalog'
import { useOldEvents } from '@/sportline/data/freshness/lineFreshness'
import type { Market, Runner } from '@/sportline/data/model/market'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import {
  useInjectGtmSourceLabel,
  useInjectRunnerOrigin,
  useInjectTopLeagueEventPosition,
} from '@/sportline/presentation/analytics/betSource'
import { DASHES } from './runnerMarks'
import type { RunnerRefs } from './runnerProps'

/**
 * A button has room for "1" or "X"; the slip and a screen reader get the full name. A short name without the handicap
 * would make the lines of a market look alike.
 */
function getButtonName({ name, shortName, handicap }: Runner, market?: Market | null): string {
  const line = handicap || market?.handicap
  return shortName && (!line || shortName.includes(line)) ? shortName : name
}

/**
 * What a runner shows, and what a tap on it does. A page holds thousands of them, so the values are plain getters,
 * and the slip entry is built only when it is needed.
 */
export function useRunner(refs: RunnerRefs) {
  const { runner, market, sportEventId, sportlineType, doDisplayName, canShowBetBuilderBadge } = refs
  const oldEvents = useOldEvents()
  const selectedEntriesIdsSet = useSlipSelectedEntriesSet()
  const sourceLabel = useInjectGtmSourceLabel()
  const carouselPosition = useInjectTopLeagueEventPosition()
  const origin = useInjectRunnerOrigin()

  const slipInfo = createSlipInfoRef(refs)
  const { doShowBetBuilderBadge } = useBetBuilderBadge({ canShowBetBuilderBadge, slipInfo })

  const name = toRef(() => (runner.value && getButtonName(runner.value, market.value)) || DASHES)
  const handicap = toRef(() => runner.value?.handicap)
  const isOld = () => sportlineType.value === SportlineType.Live && oldEvents.value.has(sportEventId.value ?? '')
  const isLocked = toRef(() => runner.value?.status !== SportlineStatus.Open || isOld())
  const isSelected = toRef(() => {
    if (!runner.value || !market.value || !sportlineType.value || !sportEventId.value) return false
    const ids = { event: Number(sportEventId.value), market: Number(market.value.id), runner: Number(runner.value.id) }
    return selectedEntriesIdsSet.has(getSlipEntryId(ids))
  })

  /** The slip removes a runner that it already holds, which is why a locked one can still be tapped while selected. */
  function addToSlip({ event }: { event: MouseEvent }): void {
    if (runner.value?.isPreview || (isLocked.value && !isSelected.value)) return
    const item = slipInfo.value
    if (!item || useOpenInCatalog().openInCatalogIfEnabled(event, { eventId: item.event, marketId: item.market }))
      return

    useAddRunnersToSlip().addRunnerToSlip(item, {
      ...(sourceLabel.value && { gtmAddSourceLabel: sourceLabel.value }),
      ...(carouselPosition.value !== undefined && { topLeagueCarouselEventPosition: carouselPosition.value }),
      runnerOrigin: origin.value,
    })
  }

  return {
    id: toRef(() => runner.value?.id),
    value: toRef(() => runner.value?.value || DASHES),
    price: toRef(() => runner.value?.price ?? 0),
    name,
    handicap,
    label: toRef(() => (runner.value && doDisplayName.value ? name.value : handicap.value)),
    isEmpty: toRef(() => !runner.value),
    isLocked,
    isSelected,
    isPermanentSelected: toRef(() => runner.value?.isPermanentSelected === true),
    doShowBetBuilderBadge,
    addToSlip,
  }
}

import { defineStore } from 'pinia'
import { nextTick, shallowRef, watch } from 'vue'
import { importComponent } from '@/routing/lazy/importComponent'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import type { RunningSlip } from './startSlip'

/**
 * The slip's code loads after the first screen. Until it runs, nobody watches the hand-over queues, so this store
 * keeps what arrives in them and hands it over again.
 */
export const useSlipLoaderStore = defineStore('slip-loader', () => {
  const selection = useSlipSelectedEntriesStore()
  const slip = shallowRef<RunningSlip>()
  const earlyHandOvers: (() => void)[] = []
  let loading: Promise<RunningSlip> | undefined

  async function start(): Promise<RunningSlip> {
    const { startSlip } = await importComponent(() => import('./startSlip'), { componentName: 'startSlip' })
    const running = (slip.value = startSlip())
    for (const handOver of earlyHandOvers.splice(0)) {
      handOver()
      // A second hand-over in the same tick would replace this one.
      // oxlint-disable-next-line no-await-in-loop
      await nextTick()
    }
    return running
  }

  /** After a failure, the next call tries again. */
  function load(): Promise<RunningSlip> {
    return (loading ??= start().catch((error: unknown) => {
      loading = undefined
      throw error
    }))
  }

  function keepUntilLoaded<Element>(getQueue: () => readonly Element[], handOver: (element: Element) => void) {
    function keep(elements: readonly Element[]) {
      if (slip.value) return
      earlyHandOvers.push(...elements.map((element) => () => handOver(element)))
      void load()
    }
    watch(getQueue, keep, { flush: 'sync' })
  }

  keepUntilLoaded(
    () => selection.runnersToAddToSlip,
    ({ item, gtmData }) => {
      // The price did not look selected yet, so a second tap on it did not mean "take it out".
      if (!selection.selectedEntriesIdsSet.has(getSlipEntryId(item))) selection.addRunnerToSlip(item, gtmData)
    },
  )
  keepUntilLoaded(
    () => selection.dailyComboToAddToSlip,
    ({ dailyComboSlip, isFromModal }) => selection.addDailyComboToSlip(dailyComboSlip, isFromModal),
  )

  return { slip, load }
})

import { watch } from 'vue'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isUnavailableEntryStatus } from '@/slip/core/entries/entryRules'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { replaceOriginalOddsValues } from '@/slip/core/slip-info/betsInfoUpdates'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { READING_MS } from '@/ui-kit/taps/tapTimes'
import type { SlipState } from './slipState'

/**
 * Whoever has read higher odds in the slip counts on them, so a fall is judged from there. They become the agreed ones
 * only when they go: until then the row shows what they have risen from.
 */
export function followReadOdds({ betsInfo, combinedEntriesInfo }: SlipState) {
  const view = useSlipViewSettingsStore()
  const stream = useSlipStreamModeStore()
  const isCouponShown = () => stream.isStreamMode || (!view.isHidden && view.activeTopTabId === TopLevelTabs.SLIP)

  /** By selection and odds. */
  let shown = new Map<string, { entry: CombinedSlipEntry; since: number }>()

  watch([combinedEntriesInfo, isCouponShown], ([entries, isShown]) => {
    const now = ServerDate.now()
    const earlier = shown
    const offered = entries.filter(({ marketStatus }) => isShown && !isUnavailableEntryStatus(marketStatus))
    shown = new Map(
      offered.map((entry) => {
        const key = `${entry.id} ${entry.odds}`
        return [key, { entry, since: earlier.get(key)?.since ?? now }]
      }),
    )
    const read = [...earlier].flatMap(([key, { entry, since }]) => {
      const isRead = !shown.has(key) && now - since >= READING_MS
      return isRead && entry.matchedPriceChangePolicy ? entry : []
    })
    if (read.length > 0) betsInfo.value = replaceOriginalOddsValues(betsInfo.value, read)
  })
}

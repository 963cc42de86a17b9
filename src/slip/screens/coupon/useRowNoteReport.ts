import { watch, type WatchSource } from 'vue'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import type { SlipListBettingItem } from '@/slip/core/list/slipListBettingItem'

/** Reports each note that comes up in a selection's row. */
export function useRowNoteReport(getItem: () => SlipListBettingItem, note: WatchSource<string | undefined>): void {
  const { logBetSlipNote } = useSlipEventLogging()
  watch(note, (message) => message && logBetSlipNote({ bb_bet: getItem().betBuilder, message }))
}

import { watch } from 'vue'
import { useIsAmericanOdds } from '@/sportline/data/settings/useOddsSettings'

/** The server writes out the odds, so once the customer has chosen another format every held list is due again. */
export function invalidateWithOddsFormat(lastUpdate: { invalidate: () => void }): void {
  watch(useIsAmericanOdds().isAmericanOdds, () => lastUpdate.invalidate(), { flush: 'sync' })
}

/*
 * Names a bet for display: a single by its competitors, other bets by their translated kind and
 * their count.
 */
import { BetType } from '@/api/enums/bets'
import { useI18n } from '@/stores/i18n/useI18n'

interface NamedBet {
  eventName?: string | null
  competitors?: readonly string[] | null
  betCount?: number | null
  betType?: string | null
}

/** The caption of a bet in the cash-out panel. */
export function useCashoutEventName() {
  const { $t } = useI18n()

  function getCashoutEventName({ eventName, competitors, betCount, betType }: NamedBet): string {
    // An empty list of competitors joins to an empty string, so the event name takes over there
    // too.
    if (betType === BetType.SINGLE) return competitors?.join(' – ') || eventName || ''
    const kind = betType === BetType.EXPRESS ? $t('JAVA_ACCHITEM_COMBI') : $t('JAVA_ACCHITEM_SYSTEM')
    return ` ${kind} ${$t('TOVU_BET_EXPRESS_MULTIPLICITY', { COUNT: String(betCount ?? '') }).toLowerCase()}`
  }

  return { getCashoutEventName }
}

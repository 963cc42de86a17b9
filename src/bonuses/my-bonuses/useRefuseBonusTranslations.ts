/*
 * Picks the message for a refusal by its `refuseType` and fills in the amounts that this type
 * concerns. `getRefuseTranslations` is the way in, and pairs the message with a title that is the
 * same for each type.
 */
import { RefuseBonusType } from '@/api/enums/bonuses'
import type { RefuseBonusResult } from '@/api/types/bonuses/bonuses'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** Words the preview of a refusal: what the customer would lose and get back. */
export function useRefuseBonusTranslations() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  // An amount that the preview leaves out is worded as zero, so the sentence has no gap.
  const money = (amount?: number | null) => formatMoney(amount ?? 0)

  function getMessage(preview: RefuseBonusResult): string {
    switch (preview.refuseType) {
      case RefuseBonusType.ONLY_WRITEOFF:
        return $t('TOVU_BCAMPAIGN_OPT_OUT_FREEBET_WRITEOFF', { amount: money(preview.writeOffAmount) })
      case RefuseBonusType.WRITEOFF_AND_DEPOSIT_RETURN:
        return $t('TOVU_BCAMPAIGN_OPT_OUT_WRITEOFF_AND_DEPOSIT_RETURN', {
          depositAmount: money(preview.returnDepositAmount),
          writeOffAmount: money(preview.writeOffAmount),
        })
      case RefuseBonusType.FREEBET_CANCEL:
        return $t('TOVU_BCAMPAIGN_OPT_OUT_FREEBET_CANCEL', { amount: money(preview.freebetAmount) })
      case RefuseBonusType.FREESPIN_CANCEL:
        // A count and not money, so it skips the money format: 15 gives "15", and a missing count
        // gives "0".
        return $t('TOVU_BCAMPAIGN_OPT_OUT_FREESPIN_CANCEL', { amount: `${preview.freespinCount ?? 0}` })
      default:
        // Also takes a type that has no case above, which then gets a message without amounts.
        return $t('TOVU_BCAMPAIGN_OPT_OUT_NONE')
    }
  }

  function getRefuseTranslations(preview: RefuseBonusResult) {
    return { title: $t('TOVU_BCAMPAIGN_OPT_OUT_CONFIRMATION_TITLE'), confirmMessage: getMessage(preview) }
  }

  return { getRefuseTranslations }
}

import { computed, ref } from 'vue'
import { PaymentType } from '@/api/enums/payments'
import { getKraAmountAfterTax, getKraTaxAmount } from '@/payments/core/form/kraTax'
import { DialogAction, DialogPriority, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export interface KraTaxProps {
  /** The direction of the payment. */
  type: PaymentType
  /** The percent that is withheld. */
  taxPercent: number
  /** The amount before tax. */
  amount: number
  /** A sentence above the rows. */
  descriptionIsVisible?: boolean
  /** The payment has been made. */
  isInHistory?: boolean
  /** Leaves out the row of the amount. */
  amountIsHidden?: boolean
  /** Explains the tax in a modal of its own, for a block that stands in a dialog. */
  useInnerInfoModal?: boolean
}

export function useKraTax(props: KraTaxProps) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const percent = computed(() => String(props.taxPercent))

  const texts = computed(() => {
    const { type, taxPercent, amount } = props
    const row = props.isInHistory ? `${type}_HISTORY` : type
    const afterTax = formatMoney(getKraAmountAfterTax(amount, taxPercent))
    return {
      description: $t(`TOVU_KRA_TAX_${type}_DESCRIPTION`, { amount: afterTax, percent: percent.value }),
      amountTitle: $t(`TOVU_KRA_TAX_${row}_AMOUNT`),
      amount: formatMoney(amount),
      taxTitle: $t('TOVU_KRA_TAX_KRA_AMOUNT', { percent: percent.value }),
      tax: `- ${formatMoney(getKraTaxAmount(amount, taxPercent))}`,
      afterTaxTitle: $t(`TOVU_KRA_TAX_${row}_FINALLY_AMOUNT`),
      afterTax,
    }
  })

  const information = computed<DialogOptions>(() => ({
    priority: DialogPriority.error,
    title: $t(`TOVU_KRA_TAX_INFO_MODAL_${props.type}_TITLE`),
    confirmMessage: $t(`TOVU_KRA_TAX_INFO_MODAL_${props.type}_DESCRIPTION`, { percent: percent.value }),
    buttons: [{ action: DialogAction.CONFIRM, label: $t('TOVU_KRA_TAX_INFO_MODAL_BUTTON') }],
  }))
  const isInnerModalShown = ref(false)

  function handleShowKraTaxInformation() {
    if (props.useInnerInfoModal) isInnerModalShown.value = true
    else useDialogs().showDialog({ presetName: PresetName.CUSTOM, options: information.value })
  }

  return { texts, information, isInnerModalShown, handleShowKraTaxInformation }
}

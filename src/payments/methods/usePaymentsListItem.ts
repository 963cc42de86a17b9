import { computed } from 'vue'
import type { ListedPaymentSystem, WithdrawalSystem } from '@/api/types/finance/payments'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import type { ImageSource } from '@/ui-kit/images/imageSource'
import { getThemedLogoLocation } from './getThemedLogoLocation'

export interface PaymentsListOptions {
  /** The first hint says how long the money takes, not the limits. */
  enrollmentTimeInHint?: boolean
  /** The systems pay out. */
  isWithdrawals?: boolean
  /** The operator's fee; without one no system names its own. */
  companyFeePercent?: number | null
  /** The fee is switched on. */
  isPaymentsCompanyFeeEnabled?: boolean | null
}

export interface PaymentsListItemProps extends PaymentsListOptions {
  /** The system, or the first of a folded group. */
  paymentSystem: ListedPaymentSystem
  /** The picture of a folded group. */
  groupIcon?: ImageSource
  groupTitle?: string
  /** The line under that. */
  groupDescription?: string
  /** A disabled system does not say why. */
  hideUnavailableMessage?: boolean
  /** Marks a system that brings a bonus. */
  hasPaymentBadge?: boolean
}

export interface PaymentsListClick {
  system: ListedPaymentSystem
  isSlider: boolean
  isHasBadge: boolean
}

export function isWithdrawalPaymentSystem(system: ListedPaymentSystem): system is WithdrawalSystem {
  return 'companyFeePercent' in system
}

export function usePaymentsListItem(props: PaymentsListItemProps) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const themeStore = useThemeStore()

  const feeText = computed(() => {
    const { paymentSystem: system, isWithdrawals, companyFeePercent, isPaymentsCompanyFeeEnabled } = props
    const hasFee = isWithdrawals && companyFeePercent && isPaymentsCompanyFeeEnabled
    if (!hasFee || !isWithdrawalPaymentSystem(system)) return ''
    return `${$t('TOVU_COMPANY_FEE_HOURS_COMMISSION_ITEM')} ${system.companyFeePercent ?? 0}%`
  })

  const hintMessage = computed(() => {
    const { minAmount, maxAmount, enrollmentTime } = props.paymentSystem
    if (props.enrollmentTimeInHint) return enrollmentTime ?? ''
    if (!minAmount?.amount) return feeText.value || (enrollmentTime ?? '')
    const min = formatMoney(minAmount.amount)
    return maxAmount?.amount ? `${min} - ${formatMoney(maxAmount.amount)}` : `${$t('TOVU_MIN_STAKE')}: ${min}`
  })

  return {
    logoLocation: computed(() => getThemedLogoLocation(props.paymentSystem, themeStore.theme)),
    hintMessage,
    hintMessageSecond: computed(() => (props.enrollmentTimeInHint ? feeText.value : '')),
  }
}

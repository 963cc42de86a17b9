import { computed, type Component } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import type { Tag } from '@/vocabulary/Tag'

export interface VBalanceProps {
  /** The root of the chip. */
  tag?: Tag | Component
  /** The amount as it is shown. */
  formattedValue?: string
  /** The amount is on the way: its place is held. */
  isAwaited?: boolean
  /** The currency sign, for the button. */
  currency?: string
  /** A text on the button. */
  buttonLabel?: string | null
  /** What a screen reader calls the gift. */
  giftLabel?: string | null
  /** Draws attention to the chip. */
  isLowBalance?: boolean
  /** Shows only the button. */
  isBalanceHidden?: boolean
  /** The amount includes bonus money, and the gift explains it. */
  isSumOfBalancesEnabled?: boolean
  /** On a game's page, which is dark in both themes. */
  isEgsGamePage?: boolean
  /** The smaller button of the header. */
  isHeader?: boolean
  /** A larger plus. */
  isBigIcon?: boolean
  /** The button shows the currency sign instead of the plus. */
  isAddButtonAsCurrency?: boolean
}

export function useVBalance(props: VBalanceProps) {
  const { $t } = useI18n()

  const buttonProps = computed<VButtonProps>(() => {
    const label = props.buttonLabel || (props.isAddButtonAsCurrency && props.currency) || ''
    return {
      label,
      ariaLabel: props.buttonLabel || $t('TOVU_DEPOSIT_FUNDS'),
      iconName: label ? undefined : CommonIconName.PLUS,
      iconSize: props.isBigIcon ? IconSize.SIZE_24 : IconSize.SIZE_18,
      height: ButtonHeight.TINY,
      rounded: true,
    }
  })

  return { buttonProps }
}

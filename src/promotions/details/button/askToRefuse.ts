import { askToConfirm } from '@/stores/dialogs/askDialog'
import { ModalWidth } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** Whether the customer really gives a bonus or the cashback up. */
export function askToRefuse(options: DialogOptions): Promise<boolean> {
  const buttons = [{ label: useI18n().$t('TOVU_BONUSES_REFUSE_BUTTON'), kind: ButtonKind.RED }]
  return askToConfirm({ width: ModalWidth.SMALL, buttons, ...options })
}

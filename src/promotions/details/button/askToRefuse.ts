import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/** Whether the customer really gives a bonus or the cashback up. Any way of closing the question is a no. */
export async function askToRefuse(options: DialogOptions): Promise<boolean> {
  const buttons = [{ label: useI18n().$t('TOVU_BONUSES_REFUSE_BUTTON') }]
  const question = useDialogs().showDialog({
    presetName: PresetName.CONFIRM,
    options: { width: ModalWidth.SMALL, buttons, ...options },
  })
  let isConfirmed = false
  question.subscribe({ [DialogAction.CONFIRM]: () => (isConfirmed = true) })
  await question.promise
  return isConfirmed
}

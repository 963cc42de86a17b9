/*
 * Turns a question dialog into a value to await: each listed action records itself as the answer,
 * which is read once the dialog's promise has settled.
 */
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { WithdrawalDialogId } from './withdrawalDialogs'

const ANSWERS = [
  DialogAction.CONFIRM,
  DialogAction.SECONDARY_CLICK,
  DialogAction.ADDITIONAL_BUTTON,
  DialogAction.MODAL_CLOSE,
]

/** Gives the customer's answer, or nothing when the dialog was taken away unanswered. */
export async function askDialog(options: DialogOptions): Promise<DialogAction | undefined> {
  let answer: DialogAction | undefined
  const dialog = useDialogs().showDialog({
    id: WithdrawalDialogId.QUESTION,
    presetName: PresetName.CONFIRM,
    options,
  })
  // The handlers must be in place before the wait. The promise's own result is not used, so an
  // action that is not listed here would come out as undefined.
  for (const action of ANSWERS) dialog.subscribe({ [action]: () => (answer = action) })
  await dialog.promise
  return answer
}

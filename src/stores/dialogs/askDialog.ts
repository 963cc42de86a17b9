import { DialogAction, PresetName } from './dialogEnums'
import type { DialogHandle, DialogOptions } from './dialogRecord'
import { useDialogs } from './useDialogs'

const ANSWERS = [
  DialogAction.CONFIRM,
  DialogAction.SECONDARY_CLICK,
  DialogAction.ADDITIONAL_BUTTON,
  DialogAction.MODAL_CLOSE,
]

/** The customer's answer, once the dialog has gone. Nothing when it was taken away unanswered, as a logout does. */
export async function getAnswer(dialog: DialogHandle): Promise<DialogAction | undefined> {
  let answer: DialogAction | undefined
  for (const action of ANSWERS) dialog.subscribe({ [action]: () => void (answer = action) })
  await dialog.promise
  return answer
}

/** Whether the customer says yes. Any other way in which the dialog goes is a no. */
export async function isConfirmed(dialog: DialogHandle): Promise<boolean> {
  return (await getAnswer(dialog)) === DialogAction.CONFIRM
}

function ask(options: DialogOptions, id?: string): DialogHandle {
  const { showDialog, closeDialog } = useDialogs()
  if (id) closeDialog(id)
  return showDialog({ id, presetName: PresetName.CONFIRM, options })
}

/** Asks a question. An open one with the same id gives way to it: a double tap must not queue it twice. */
export const askDialog = (options: DialogOptions, id?: string) => getAnswer(ask(options, id))

/** `askDialog` for a question of which only the yes counts. */
export const askToConfirm = (options: DialogOptions, id?: string) => isConfirmed(ask(options, id))

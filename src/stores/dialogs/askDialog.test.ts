/*
 * Checks what a caller who awaits a dialog gets for the different ways in which it can end. The
 * questions share one name, so asking again replaces the one before, and the store's queue must be
 * empty at the end.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { createApp } from 'vue'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { askDialog, askToConfirm } from './askDialog'
import { DialogAction } from './dialogEnums'
import { useDialogsStore } from './useDialogsStore'

beforeEach(() => {
  // A new scope and a new Pinia for each case, so that no open question is carried over from the
  // case before.
  provideAppScope(createApp({}), createAppScope())
  setActivePinia(createPinia())
})

const press = (action: DialogAction) => useDialogsStore().callAction('question', action)

test.each([
  { end: 'a yes', close: () => press(DialogAction.CONFIRM), answer: DialogAction.CONFIRM },
  { end: 'the other button', close: () => press(DialogAction.SECONDARY_CLICK), answer: DialogAction.SECONDARY_CLICK },
  { end: 'Back or the close control', close: () => press(DialogAction.MODAL_CLOSE), answer: DialogAction.MODAL_CLOSE },
  { end: 'the page that goes', close: () => useDialogsStore().closeDialog('question'), answer: undefined },
  { end: 'a logout', close: () => useDialogsStore().closeAllDialogs(), answer: undefined },
])('a question that ends by $end is answered with $answer', async ({ close, answer }) => {
  const asked = [askDialog({}, 'question'), askToConfirm({}, 'question')]
  // The first has given way to the second.
  expect(await asked[0]).toBeUndefined()
  const last = askDialog({}, 'question')
  // Being replaced is not a yes: askToConfirm gives false where askDialog gives undefined.
  expect(await asked[1]).toBe(false)
  close()
  expect([await last, useDialogsStore().queue]).toEqual([answer, []])
})

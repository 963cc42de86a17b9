/*
 * Checks the dialog queue through its store: the order of dialogs, the merging of buttons, what
 * closes a dialog and what settles its promise, and what is reported to analytics. The tests queue
 * dialogs with `show` and read the head of the queue with `shown`. Each starts with a new Pinia,
 * so no dialog is carried over from the one before.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { useTranslator } from '@/stores/i18n/translator'
import { DialogAction, DialogPriority, PresetName } from './dialogEnums'
import type { DialogOptions } from './dialogRecord'
import { useDialogsStore } from './useDialogsStore'

const { CONFIRM, MODAL_CLOSE, SECONDARY_CLICK } = DialogAction

const show = (id: string, presetName = PresetName.CONFIRM, options: DialogOptions = {}) =>
  useDialogsStore().showDialog({ id, presetName, options })
const shown = () => useDialogsStore().currentDialog?.dialog

// The scope and Pinia must be in place before the translator and the stores are used.
beforeEach(() => {
  provideAppScope(createApp({}), createAppScope())
  setActivePinia(createPinia())
  useTranslator().updateTexts([{ key: 'JSPACC_SETT_CANCEL', value: 'Cancel' }])
})

test("only the caller's priority lets a dialog jump the queue, and the displaced one returns", () => {
  const dialogs = useDialogsStore()
  show('first')
  // The preset's own priority is `error`, but without one from the caller the record gets
  // `default`, so this waits behind the first.
  show('warning', PresetName.ALERT_WARNING)
  show('urgent', PresetName.ALERT_WARNING, { priority: DialogPriority.error })
  // Priorities 3, 1, 1: the highest leads, and the equal ones keep the order in which they were
  // queued.
  expect(dialogs.queue.map(({ dialog }) => dialog.id)).toEqual(['urgent', 'first', 'warning'])
  dialogs.closeDialog('urgent')
  expect(shown()?.id).toBe('first')
})

test.each([
  {
    preset: PresetName.CONFIRM,
    labels: ['A'],
    merged: [
      [CONFIRM, 'A'],
      [MODAL_CLOSE, 'Cancel'],
    ],
  },
  {
    preset: PresetName.CONFIRM,
    labels: ['A', 'B', 'C'],
    merged: [
      [CONFIRM, 'A'],
      [MODAL_CLOSE, 'B'],
      [undefined, 'C'],
    ],
  },
  { preset: PresetName.ALERT_SUCCESS, labels: [], merged: [[MODAL_CLOSE, 'Close']] },
  { preset: PresetName.CUSTOM, labels: [], merged: [] },
])('$preset merges the buttons $labels by position', ({ preset, labels, merged }) => {
  // Only labels are passed, so any action in the result comes from the preset. The third button of
  // `CONFIRM` has none.
  show('dialog', preset, { buttons: labels.map((label) => ({ label })) })
  expect(shown()?.buttons.map(({ action, label }) => [action, label])).toEqual(merged)
})

test('an action closes its dialog unless the handler returns false or throws', async () => {
  const dialogs = useDialogsStore()
  const { subscribe, promise } = show('dialog')
  const onConfirm = vi.fn(() => false)
  subscribe({ [CONFIRM]: onConfirm })
  // Replaces the queue entry with a copy. The next `subscribe` must still reach it, which works
  // because both entries share one handlers object.
  dialogs.setFullHeight('dialog', true)
  subscribe({
    [SECONDARY_CLICK]: () => {
      throw new Error('broken')
    },
  })

  dialogs.callAction('dialog', CONFIRM, 7)
  // The error leaves `callAction` before its closing step, so the dialog stays.
  expect(() => dialogs.callAction('dialog', SECONDARY_CLICK)).toThrow('broken')
  expect(onConfirm).toHaveBeenCalledWith({ modalId: 'dialog', value: 7 })
  expect(shown()).toMatchObject({ id: 'dialog', fullHeight: true })

  // Nothing is subscribed to this action; a missing handler gives `undefined`, which is not false,
  // so the dialog closes.
  dialogs.callAction('dialog', MODAL_CLOSE)
  await promise
  expect(shown()).toBeUndefined()
})

test('dialogs with one id act together, and closing all settles the waiting ones too', async () => {
  const dialogs = useDialogsStore()
  const onConfirm = vi.fn()
  for (const twin of [show('twin'), show('twin')]) twin.subscribe({ [CONFIRM]: onConfirm })
  const others = [show('a'), show('b')]
  dialogs.callAction('twin', CONFIRM)
  // The first twin's closing removes both from the queue, yet the second twin's handler must run
  // as well.
  expect([onConfirm.mock.calls.length, shown()?.id]).toEqual([2, 'a'])

  dialogs.closeAllDialogs()
  // Never resolves if a dialog that was still waiting behind the head is dropped without being
  // settled.
  await Promise.all(others.map(({ promise }) => promise))
  expect(dialogs.queue).toEqual([])
})

test.each([
  { what: 'an alert', closes: true },
  { what: 'a question', handlers: { [CONFIRM]: () => {} }, closes: false },
  { what: 'an alert whose end leads on', handlers: { [MODAL_CLOSE]: () => {} }, closes: false },
  { what: 'a form', options: { customComponent: {} }, closes: false },
  { what: 'an offer', options: { isNotice: true }, handlers: { [CONFIRM]: () => {} }, closes: true },
  { what: 'an alert that must be read', options: { isNotice: false }, closes: false },
])('a link that opens a page closes $what: $closes', ({ options, handlers = {}, closes }) => {
  // A handler, even for the close action, marks the dialog as awaited, and a custom body keeps it
  // open too. An explicit `isNotice` overrules both.
  show('dialog', PresetName.ALERT_WARNING, options).subscribe(handlers)
  useDialogsStore().closeNotice()
  expect(shown() === undefined).toBe(closes)
})

test('reports warnings, and nothing else, to analytics', () => {
  const onGoal = vi.fn()
  useEventsBus().initialize()
  useEventsBus().on(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL, onGoal)
  show('a', PresetName.ALERT_SUCCESS, { confirmMessage: 'Done' })
  // `ALERT_ERROR` takes its analytics type from the warning preset, hence the key `warning` in the
  // reported data.
  show('b', PresetName.ALERT_ERROR, { confirmMessage: 'Failed' })
  expect(onGoal.mock.calls).toEqual([[{ analyticsEvent: 'ModalErrorMessages', data: { warning: 'Failed' } }]])
})

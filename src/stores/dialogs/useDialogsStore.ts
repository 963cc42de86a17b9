/*
 * Keeps the open dialogs in one sorted queue, whose head is the one on show. `showDialog` turns a
 * preset and options into an entry and gives the caller a handle for adding handlers and awaiting
 * the end. `callAction` runs those handlers and, like the other ways of closing, ends in `remove`,
 * which settles the promise and drops the entry.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'
import { pushReachGoal } from '@/kernel/bus/AnalyticsBusEvent'
import { getUuid } from '@/kernel/values/identifiers'
import { useI18n } from '@/stores/i18n/useI18n'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { DialogAction } from './dialogEnums'
import { createDialogPresets, createDialogRecord } from './dialogPresets'
import type { DialogHandle, DialogHandlers, DialogOptions, DialogRecord, DialogRequest } from './dialogRecord'

export interface DialogQueueEntry {
  dialog: DialogRecord
  resolvers: DialogHandlers
  promise: Deferred<void>
  createdAt: number
}

/**
 * Priority 3 against 1 puts the 3 first; equal priorities give 0, so the earlier creation time
 * decides. On a tie there too, the stable sort keeps the order of insertion.
 */
function byUrgency(one: DialogQueueEntry, other: DialogQueueEntry): number {
  return other.dialog.priority - one.dialog.priority || one.createdAt - other.createdAt
}

/** The queue of modal dialogs. The modal host shows its head; features use `useDialogs`. */
export const useDialogsStore = defineStore('dialogs', () => {
  const { $t } = useI18n()
  const queue = shallowRef<readonly DialogQueueEntry[]>([])
  /** Holds a page's own close control during a dialog's follow-up work. The dialogs themselves stay closable. */
  const isDisabledCloseButton = ref(false)

  const currentDialog = computed((): DialogQueueEntry | undefined => queue.value[0])
  // A record copies its preset, so a dialog already queued keeps the texts it was made with.
  const dialogPresets = computed(() => createDialogPresets($t))

  const entriesOf = (id: string) => queue.value.filter(({ dialog }) => dialog.id === id)

  function showDialog({ presetName, options, id: givenId }: DialogRequest): DialogHandle {
    const preset = dialogPresets.value[presetName]
    if (!preset) throw new Error(`Unknown dialog preset "${presetName}"`)

    const id = givenId || getUuid()
    const dialog = createDialogRecord(id, preset, options)
    // The closing step sits among the handlers, so a caller's handler for this action would
    // replace it and `callAction` would no longer close the dialog.
    const resolvers: DialogHandlers = { [DialogAction.MODAL_DESTROY]: () => closeDialog(id) }
    const closed = new Deferred<void>()
    queue.value = [...queue.value, { dialog, resolvers, promise: closed, createdAt: Date.now() }].sort(byUrgency)

    if (dialog.analyticsModalType) {
      pushReachGoal(YandexEvent.MODAL_ERROR_MESSAGES, { [dialog.analyticsModalType]: dialog.confirmMessage })
    }
    // Writes into the object that the entry holds, so handlers can be added at any time while the
    // dialog is open.
    return { id, subscribe: (handlers) => void Object.assign(resolvers, handlers), promise: closed.promise }
  }

  function remove(leaving: readonly DialogQueueEntry[]) {
    // Leaves the queue untouched when nothing matches, so that closing an unknown id triggers no
    // watcher.
    if (leaving.length === 0) return
    // Code awaiting these promises resumes only after this function has finished, and so finds the
    // queue already without them.
    for (const { promise } of leaving) promise.resolve()
    queue.value = queue.value.filter((entry) => !leaving.includes(entry))
  }

  function closeDialog(id: string) {
    remove(entriesOf(id))
  }

  function closeAllDialogs() {
    remove(queue.value)
  }

  /** Closes the dialog on show if it only informs: it has no answer that anybody waits for, and no content of its own. */
  function closeNotice() {
    if (!currentDialog.value) return
    const { dialog, resolvers } = currentDialog.value
    // `showDialog` puts the destroy handler into every entry, so it says nothing about a waiting
    // caller.
    const isAwaited = Object.keys(resolvers).some((action) => action !== DialogAction.MODAL_DESTROY)
    if (dialog.isNotice ?? (!isAwaited && !dialog.customComponent)) closeDialog(dialog.id)
  }

  /** Runs the action's handler, then closes the dialog unless the handler returned false. */
  function callAction(id: string, action: DialogAction, value?: unknown) {
    // The list is taken before any handler runs. Closing the first entry removes all with this id,
    // but the others still get their call.
    for (const { resolvers } of entriesOf(id)) {
      const outcome = resolvers[action]?.({ modalId: id, value })
      if (outcome !== false) resolvers[DialogAction.MODAL_DESTROY]?.({ modalId: id })
    }
  }

  // Copies the entry but shares its handlers and promise, so the caller's handle keeps working.
  // The queue is not sorted again, and `buttons` given here replace the whole list instead of
  // merging by position.
  function updateDialogProps(id: string, changes: DialogOptions) {
    queue.value = queue.value.map((entry) =>
      entry.dialog.id === id ? { ...entry, dialog: { ...entry.dialog, ...changes } } : entry,
    )
  }

  function setFullHeight(id: string, fullHeight: boolean) {
    updateDialogProps(id, { fullHeight })
  }

  function setDisabledCloseButton(isDisabled: boolean) {
    isDisabledCloseButton.value = isDisabled
  }

  return {
    queue,
    currentDialog,
    dialogPresets,
    isDisabledCloseButton,
    showDialog,
    closeDialog,
    closeAllDialogs,
    closeNotice,
    callAction,
    setFullHeight,
    updateDialogProps,
    setDisabledCloseButton,
  }
})

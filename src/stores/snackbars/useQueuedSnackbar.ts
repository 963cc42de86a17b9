import { onScopeDispose, watch } from 'vue'
import type { QueuedSnackbar } from './snackbar'
import { useSnackbarsStore } from './useSnackbarsStore'

/** Keeps a snack bar in the queue, and up to date, for as long as `describe` gives one and the caller lives. */
export function useQueuedSnackbar(describe: () => QueuedSnackbar | undefined): void {
  const snackbars = useSnackbarsStore()
  let queuedId: string | undefined

  function place(snackbar?: QueuedSnackbar) {
    if (queuedId && queuedId !== snackbar?.id) void snackbars.hide(queuedId)
    queuedId = snackbar?.id
    if (snackbar) snackbars.showOrUpdate(snackbar)
  }

  watch(describe, place, { immediate: true })
  onScopeDispose(() => place())
}

import { ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { findAppRouter } from '@/routing/useAppRouter'
import { isShareDismissed, shareWithOptions } from './shareWithOptions'

/** Shares through the phone's sheet or the app's own window, and then goes to `routeName` when it is given. */
export function useShareModal(routeName?: string, { forceInAppModal = false } = {}) {
  const router = findAppRouter()
  const isShareModal = ref(false)

  function finish() {
    if (routeName) void router?.push({ name: routeName })
  }

  function onSheetError(error: unknown) {
    logger.error('Share sheet error', error)
    if (isShareDismissed(error)) finish()
    // No sheet has opened, as in most desktop browsers.
    else isShareModal.value = true
  }

  function showShareModal({ title, url }: { title?: string; url: string }) {
    if (forceInAppModal) isShareModal.value = true
    else shareWithOptions({ subject: title, url }, finish, onSheetError)
  }

  function closeShareModal() {
    isShareModal.value = false
    finish()
  }

  return { isShareModal, showShareModal, closeShareModal }
}

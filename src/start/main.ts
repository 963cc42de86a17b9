/*
 * Publishes `prepareChunk` on the window, then boots the application unless `__isFramedEnd` is
 * set.
 */
import { prepareChunk } from '@/kernel/chunks/prepareChunk'
import { bootstrapApplication } from './bootstrapApplication'

// The failure page takes a missing `__prepareChunk` at DOMContentLoaded for a broken entry script,
// so this is set first.
Object.assign(window, { __prepareChunk: prepareChunk })

if (!__isFramedEnd) {
  void bootstrapApplication({
    loadBootPrefetch: () => import('@/stores/boot/bootPrefetch'),
    loadMain: () => import('@/shell/start/startApp'),
  })
}

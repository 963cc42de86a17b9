/*
 * Starts what the first page can do without, once startApp has mounted the application and found
 * spare time. The activity events gathered since before the first page come in as an argument and
 * are handed over here, while the other steps take what they need from shared stores.
 */
import { startOutsideChats } from '@/support/hub/startOutsideChats'
import { useAppRouter } from '@/routing/useAppRouter'
import type { ActivityEventBuffers } from '@/analytics/activity/collectActivityEvents'
import { scheduleActivityReporterHandover } from '@/analytics/activity/handover'
import { startAttribution } from '@/analytics/attribution/startAttribution'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MAIN_START_FAILED_KEY } from '@/native/backup-domains/backupConfig'
import { isPushSupported } from '@/native/isPushSupported'
import { importComponent } from '@/routing/lazy/importComponent'
import { rememberStart } from '@/stores/boot/rememberStart'
import { getDrawnIcons } from '@/ui-kit/icons/getDrawnIcons'

/** The last steps of the start, which load after the first content. */
export default function startLaterServices(activityEvents: ActivityEventBuffers | undefined): void {
  if (isPushSupported()) {
    // The push code is a chunk of its own, so a device without push support never downloads it.
    void importComponent(() => import('@/notifications/push/startPushNotifications')).then((start) => start())
  }
  // startApp schedules this function only after mounting, so a start that fails earlier leaves the
  // key in place.
  useLocalStorageManager().removeItem(MAIN_START_FAILED_KEY)
  void startAttribution()
  scheduleActivityReporterHandover(activityEvents)
  startOutsideChats(useAppRouter())
  rememberStart(getDrawnIcons())
}

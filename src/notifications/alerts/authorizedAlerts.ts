import type { Component } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

export interface AuthorizedAlert {
  /** Mounted only while the customer has a notification of this type; always, when left out. */
  type?: FrontNotificationType
  /** Gets no props. One that is a snack bar goes through `useQueuedSnackbar`, so that only one shows at a time. */
  view: Component
}

/** The alerts that `AuthorizedSnackbars` mounts, one line each. */
export const AUTHORIZED_ALERTS: readonly AuthorizedAlert[] = [
  { type: FrontNotificationType.ALCR_NOTIFICATION, view: getAsyncComponent(() => import('./OperatorSnackbar.vue')) },
  {
    type: FrontNotificationType.VIDEO_VERIFICATION,
    view: getAsyncComponent(() => import('./VideoVerificationAlert.vue')),
  },
  {
    type: FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION,
    view: getAsyncComponent(() => import('@/gamification/vip/path/notification/PathToVipAlert.vue')),
  },
  {
    type: FrontNotificationType.PLAY_TIME_ENDED,
    view: getAsyncComponent(() => import('./PlayTimeReminder.vue')),
  },
]

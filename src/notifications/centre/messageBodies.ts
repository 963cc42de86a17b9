import type { Component } from 'vue'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { CustomerNotificationMessageSource } from './customerMessage'

/**
 * What the details page shows in place of a message's text, by source. A body gets the prop `message`. List each as
 * `[CustomerNotificationMessageSource.REF]: getAsyncComponent(() => import(…))`.
 */
export const MESSAGE_BODIES: Partial<Record<CustomerNotificationMessageSource, Component>> = {
  [CustomerNotificationMessageSource.REF]: getAsyncComponent(
    () => import('@/gamification/referral/invitation/CustomerRefNotification.vue'),
  ),
  [CustomerNotificationMessageSource.PATH_TO_VIP]: getAsyncComponent(
    () => import('@/gamification/vip/path/notification/CustomerPathToVipNotification.vue'),
  ),
}

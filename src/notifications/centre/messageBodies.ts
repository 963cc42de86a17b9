import type { Component } from 'vue'
import type { CustomerNotificationMessageSource } from './customerMessage'

/**
 * What the details page shows in place of a message's text, by source. A body gets the prop `message`. List each as
 * `[CustomerNotificationMessageSource.REF]: getAsyncComponent(() => import(…))`.
 */
export const MESSAGE_BODIES: Partial<Record<CustomerNotificationMessageSource, Component>> = {}

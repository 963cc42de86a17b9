/*
 * Puts banner views and clicks on the events bus as one event, told apart by its type. The view
 * tracker remembers the last visibility in a variable of its own, so each tile needs its own
 * tracker.
 */
import { type MaybeRefOrGetter, toValue } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'

export function reportBannerView(bannerId: string): void {
  useEventsBus().emit(BusEvent.BANNER_ACTIVITY_EVENT, { type: 'view', bannerId })
}

/** A lead is a click. */
export function reportBannerLead(bannerId: string): void {
  useEventsBus().emit(BusEvent.BANNER_ACTIVITY_EVENT, { type: 'lead', bannerId })
}

/** Reports one view each time a tile comes into sight. */
export function useBannerItemViewTracking(bannerId: MaybeRefOrGetter<string | null | undefined>) {
  let wasVisible = false

  function onVisibilityChanged(isVisible: boolean): void {
    const id = toValue(bannerId)
    // Visible, visible, hidden, visible gives two views.
    if (isVisible && !wasVisible && id) reportBannerView(id)
    wasVisible = isVisible
  }

  return { onVisibilityChanged }
}

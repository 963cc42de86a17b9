import { useChatRequest } from './widget/useChatRequest'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { importComponent } from '@/routing/lazy/importComponent'
import { useSupportSettings } from './useSupportSettings'

/** Runs at every login, so that no request to open a chat is lost. The splash waits for nothing here. */
export function prepareSupportChats(): void {
  useChatRequest()
  if (!useSiteConfigStore().slotsenseWidget?.isEnabledV2) return

  void importComponent(() => import('./slotsense/useSlotsenseChatStore')).then(({ useSlotsenseChatStore }) =>
    useSlotsenseChatStore().setupEventHandler(useSupportSettings().isSlotsenseChatAvailable),
  )
}

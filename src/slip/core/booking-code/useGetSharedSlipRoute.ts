import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'

/** Whether a shared link has a page. It reads the settings only, so the route module needs no slip store. */
export function useGetSharedSlipRoute() {
  return { isReceiveFromCodeEnabled: useSlipSiteConfigSettings().isReceiveFromCodeEnabled }
}

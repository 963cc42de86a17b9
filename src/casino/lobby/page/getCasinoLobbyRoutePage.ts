/*
 * Turns a lobby address into a full route record, so that routes built here differ in their
 * address fields alone and share the component, prefetch, navigation and surrounding views.
 */
import type { DefaultRouteRecord } from '@/routing/records/routeRecords'
import {
  getPhoneMenuRouteComponent,
  getReferralProgramPopupRouteComponent,
  getTopBannersRouteComponent,
} from '@/routing/records/sharedViews'

type LobbyAddress = Pick<DefaultRouteRecord, 'name' | 'path' | 'meta' | 'seoController'>

/** The row of tabs that all of the casino's pages share. */
export const casinoNavigation = () => import('@/casino/lobby/navigation/CasinoNavigationRouteComponent.vue')

export function getCasinoLobbyRoutePage(address: LobbyAddress): DefaultRouteRecord {
  // The flag is set after the address's own meta is spread, so an address cannot override it;
  // useCasinoLobbyPage reads it.
  return {
    ...address,
    meta: { ...address.meta, isEgsLobbyPage: true },
    component: () => import('./CasinoLobbyRoutePage.vue'),
    prefetch: () => import('./CasinoLobbyPagePrefetch'),
    navigation: casinoNavigation,
    phoneMenu: getPhoneMenuRouteComponent(),
    topBanner: getTopBannersRouteComponent(),
    topAuthorizedSlot: getReferralProgramPopupRouteComponent(),
  }
}

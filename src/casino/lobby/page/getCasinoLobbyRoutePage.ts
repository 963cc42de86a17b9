import type { DefaultRouteRecord } from '@/routing/records/routeRecords'
import {
  getPhoneMenuRouteComponent,
  getReferralProgramPopupRouteComponent,
  getTopBannersRouteComponent,
} from '@/routing/records/sharedViews'

type LobbyAddress = Pick<DefaultRouteRecord, 'name' | 'path' | 'meta' | 'seoController'>

export function getCasinoLobbyRoutePage(address: LobbyAddress): DefaultRouteRecord {
  return {
    ...address,
    meta: { ...address.meta, isEgsLobbyPage: true },
    component: () => import('./CasinoLobbyRoutePage.vue'),
    prefetch: () => import('./CasinoLobbyPagePrefetch'),
    navigation: () => import('@/casino/lobby/navigation/CasinoNavigationRouteComponent.vue'),
    phoneMenu: getPhoneMenuRouteComponent(),
    topBanner: getTopBannersRouteComponent(),
    topAuthorizedSlot: getReferralProgramPopupRouteComponent(),
  }
}

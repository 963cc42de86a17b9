import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

// These load with the first lobby that has them.

export const LobbyPromotionItem = getAsyncComponent(() => import('@/casino/lobby/promotions/LobbyPromotionItem.vue'))
export const LobbySportTopMatchItem = getAsyncComponent(() => import('@/casino/lobby/tiles/LobbySportTopMatchItem.vue'))
export const LobbyBannerItem = getAsyncComponent(() => import('@/home/banners/lobby/LobbyBannerItem.vue'))

/*
 * Tells lobby items apart by their `typeId`, and offers the jackpot widget check under a second
 * name.
 */
import { LobbyItemType } from '@/api/enums/casino'
import type { LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { isJackpotWidget } from '@/casino/lobby/data/lobbyWidgets'

export const isLobbyGroupsItem = (item: LobbyItem) => item.typeId === LobbyItemType.GROUPS

export const isLobbyBannersItem = (item: LobbyItem) => item.typeId === LobbyItemType.BANNERS

/**
 * The same function, so a change to `isJackpotWidget` applies here too.
 */
export const hasSwiperHoverBleed = isJackpotWidget

/*
 * Sends a visitor with a known bet type on to that type's start page; for the others it starts
 * loading the home lobby.
 */
import { LobbyType } from '@/api/enums/casino'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { getBetTypeLocation } from './getBetTypeLocation'

export default class CustomHomePagePrefetch extends AbstractPrefetch {
  async prefetch(): Promise<PrefetchResult> {
    const location = getBetTypeLocation()
    if (location) return location

    const store = useLobbyStore()
    const type = LobbyType.HOME
    // Not awaited, so the page opens without it; a lobby that has items is not loaded again.
    if (store.getLobbyItems(type).value.length === 0) store.loadLobbyItems({ type }).catch(reportQuietly)
    return undefined
  }
}

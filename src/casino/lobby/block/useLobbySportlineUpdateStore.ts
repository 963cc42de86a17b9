/*
 * Refreshes the top matches of a lobby in place. Each answer brings a tag, which is stored on the
 * items and sent with the next request.
 */
import { defineStore } from 'pinia'
import { isLobbySportlineTopMatchItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { parseTopMatches } from '@/casino/lobby/data/parseLobbyItems'
import { useLobbySportlineEvents } from '@/casino/lobby/data/useLobbySportlineEvents'
import { normalizeEventsChangesResponseToDefaultResponse } from '@/sportline/data/answers/listForm'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'

export const useLobbySportlineUpdateStore = defineStore('lobby-sportline-update', () => {
  const { parseSportlineSettings } = useLobbySportlineEvents()

  async function updateLobbySportlineTopMatches(items: readonly LobbyItem[]): Promise<void> {
    const topItems = items.filter(isLobbySportlineTopMatchItem)
    if (!topItems[0]) return
    // The first section's tag speaks for all, since every update gives them the same events and
    // tag.
    const answer = await useSportlineApiService().loadHeadlineMatches({
      allVTag: topItems[0].vtag ?? undefined,
      silent: true,
      doForceMergeLists: true,
      doForceDisableLiveOutrights: true,
    })
    const list = answer.events && normalizeEventsChangesResponseToDefaultResponse(answer.events)
    // Without events in the answer, the matches and the tag stay as they were.
    if (!list) return

    const events = parseTopMatches(list.events, parseSportlineSettings.value)
    // Writes into the existing items, so the lobby's own list shows the change.
    for (const item of topItems) Object.assign(item, { events, vtag: list.vtag ?? '' })
  }

  return { updateLobbySportlineTopMatches }
})

import { defineQuery } from '@/api/documents/defineOperation'
import { egsGamePhoneListFields } from '@/api/fragments/games'
import { lobbyLayoutItemFields } from '@/api/fragments/lobby'
import type { LobbyInput, LobbyResult } from '@/api/types/casino/lobby'

/** The blocks of a lobby; its games come without their background picture. */
export const getLobbyPhone = defineQuery<LobbyInput, LobbyResult>({
  name: 'getLobbyPhone',
  path: 'externalGames.getLobby',
  input: 'LobbyRequest!',
  select: `
    items { ...LobbyLayoutItemFields ... on LobbyGamesCategoryItem { games { ...EgsGamePhoneListFields } } }
  `,
  fragments: [lobbyLayoutItemFields, egsGamePhoneListFields],
})

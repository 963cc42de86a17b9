import { defineQuery } from '@/api/documents/defineOperation'
import { paginationCursorItemFields } from '@/api/fragments/common'
import { egsGameCategoriesFields, egsGameFields, egsGroupFields, egsTopWinnerFields } from '@/api/fragments/games'

/** The game categories of a lobby. */
export const getEgsCategories = defineQuery<unknown, unknown>({
  name: 'getEgsCategories',
  path: 'externalGames.getCategories',
  input: 'EgsCategoriesRequest!',
  select: 'result categories { ...EgsGameCategoriesFields }',
  fragments: [egsGameCategoriesFields],
})

/** The game groups of a lobby. */
export const getEgsGroups = defineQuery<unknown, unknown>({
  name: 'getEgsGroups',
  path: 'externalGames.getGroups',
  input: 'EgsGroupsRequest!',
  select: 'result groups { ...EgsGroupFields }',
  fragments: [egsGroupFields],
})

/** The game groups that match a search. */
export const getSearchGroups = defineQuery<unknown, unknown>({
  name: 'getSearchGroups',
  path: 'externalGames.searchGroups',
  input: 'EgsGroupsRequest!',
  select: 'groups { ...EgsGroupFields } availableViaVpn',
  fragments: [egsGroupFields],
})

/** One page of the games that match a filter. */
export const getEgsGames = defineQuery<unknown, unknown>({
  name: 'getEgsGames',
  path: 'externalGames.getGames',
  input: 'EgsGamesRequest!',
  select: `
    games { ...EgsGameFields }
    availableViaVpn
    next { ...PaginationCursorItemFields }
  `,
  fragments: [egsGameFields, paginationCursorItemFields],
})

/** One page of the top winners of a period. */
export const getEgsTopWinners = defineQuery<unknown, unknown>({
  name: 'getEgsTopWinners',
  path: 'externalGames.getTopWinners',
  input: 'EgsTopWinnersRequest!',
  select: `
    winners { ...EgsTopWinnerFields }
    next { limit offset }
  `,
  fragments: [egsTopWinnerFields],
})

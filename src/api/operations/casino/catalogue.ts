import { defineQuery } from '@/api/documents/defineOperation'
import { paginationCursorItemFields } from '@/api/fragments/common'
import { egsGameCategoriesFields, egsGameFields, egsGroupFields, egsTopWinnerFields } from '@/api/fragments/games'
import type {
  EgsCategoriesInput,
  EgsCategoriesResult,
  EgsGamesInput,
  EgsGamesResult,
  EgsGroupsInput,
  EgsGroupsResult,
  EgsTopWinnersInput,
  EgsTopWinnersResult,
  SearchGroupsResult,
} from '@/api/types/casino/games'

/** The game categories of a lobby. */
export const getEgsCategories = defineQuery<EgsCategoriesInput, EgsCategoriesResult>({
  name: 'getEgsCategories',
  path: 'externalGames.getCategories',
  input: 'EgsCategoriesRequest!',
  select: 'result categories { ...EgsGameCategoriesFields }',
  fragments: [egsGameCategoriesFields],
})

/** The game groups of a lobby. */
export const getEgsGroups = defineQuery<EgsGroupsInput, EgsGroupsResult>({
  name: 'getEgsGroups',
  path: 'externalGames.getGroups',
  input: 'EgsGroupsRequest!',
  select: 'result groups { ...EgsGroupFields }',
  fragments: [egsGroupFields],
})

/** The game groups that match a search. */
export const getSearchGroups = defineQuery<EgsGroupsInput, SearchGroupsResult>({
  name: 'getSearchGroups',
  path: 'externalGames.searchGroups',
  input: 'EgsGroupsRequest!',
  select: 'groups { ...EgsGroupFields } availableViaVpn',
  fragments: [egsGroupFields],
})

/** One page of the games that match a filter. */
export const getEgsGames = defineQuery<EgsGamesInput, EgsGamesResult>({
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
export const getEgsTopWinners = defineQuery<EgsTopWinnersInput, EgsTopWinnersResult>({
  name: 'getEgsTopWinners',
  path: 'externalGames.getTopWinners',
  input: 'EgsTopWinnersRequest!',
  select: `
    winners { ...EgsTopWinnerFields }
    next { limit offset }
  `,
  fragments: [egsTopWinnerFields],
})

import type { Fragment } from '@/api/documents/buildDocument'
import { defineQuery, type NoInput } from '@/api/documents/defineOperation'

interface Player {
  name: string
  shirt?: { number: number; colour: string } | null
}

const playerFields: Fragment = { name: 'PlayerFields', on: 'Player', select: 'name shirt { number }' }

/** Its document leaves out the league's country, the trainer and the colour of a shirt. */
export const getTeam = defineQuery<
  NoInput,
  { id: number; league: { title: string; country: string }; players: readonly Player[] | null; trainer: Player } | null
>({
  name: 'getTeam',
  path: 'teams.getTeam',
  select: 'id league { title: name } founded ... on Club { players { ...PlayerFields } }',
  fragments: [playerFields],
})

/** What is asked for as a whole may have any members. */
export const getFigures = defineQuery<NoInput, { figures: { goals: number } }>({
  name: 'getFigures',
  path: 'teams.getFigures',
  select: 'figures',
})

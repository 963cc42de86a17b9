/*
 * Makes up a player from the team's id and a place in the squad, storing nothing.
 */
import type { Team } from '@backend/line/catalog/teams'
import { itemAt } from '@backend/line/itemAt'
import { createRandom } from '@backend/line/random'

const FIRST_NAMES = 'Aron Basil Caio Davi Elias Finn Goran Henrik Iker Joel Kai Leon Milo Noel Otis Pavel'.split(' ')
const SURNAMES = (
  'Abrell Barreto Colvane Drummel Eskola Fairlow Galvao Hedrick Ilves Jarnak Kessling Lindahl Maroni Norcott Okande ' +
  'Prevost Quarrie Rendal Salvetti Thorsby Ulmark Varela Wendt Yarrow Zelenka Amsel Brisco Cardew Dovic Ferro'
).split(' ')

/** The places in a squad: forwards come first, the substitutes after the eleven. */
export const STARTERS = 11

export function playerOf(team: Team, place: number) {
  // Both lists are shuffled before a place is read, so different places of one team get different
  // names. A place must stay below 16, the number of first names.
  const random = createRandom(team.id)
  const first = itemAt(random.shuffle(FIRST_NAMES), place)
  const surname = itemAt(random.shuffle(SURNAMES), place)
  // Place 0 wears 11 and place 10 wears 1; substitutes count on from 12.
  return {
    shirtNumber: String(place < STARTERS ? STARTERS - place : place + 1),
    playerName: `${first} ${surname}`,
    playerShortName: `${first.charAt(0)}. ${surname}`,
  }
}

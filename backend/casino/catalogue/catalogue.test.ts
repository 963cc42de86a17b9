/*
 * Checks that the catalogue repeats no id or address, that slots in a row differ in motif, and
 * that a game's name is escaped when drawn.
 */
import { expect, test } from 'vitest'
import { drawGame, SHAPES } from '@backend/casino/pictures/drawGame'
import { createWorld } from '@backend/core/world'
import { allGames } from './catalogue'
import { GAMES } from './fixtures'

test('5,000 games differ in id and address, and neighbouring slots in motif', () => {
  const games = allGames(createWorld({ first: '', second: '' }, []).world)
  const distinct = (texts: string[]) => new Set(texts).size
  expect([distinct(games.map(({ id }) => id)), distinct(games.map(({ url }) => url))]).toEqual([5000, 5000])

  const slots = games.slice(0, 1000).filter(({ typeId }) => typeId === GAMES.slot.typeId)
  // Live and quick games are filtered out first, so neighbours are successive slots. The last one
  // is compared with undefined and cannot match.
  expect(slots.filter(({ motif }, index) => motif === slots[index + 1]?.motif)).toEqual([])
})

test('a name is text in its picture, whatever it holds', () => {
  for (const shape of SHAPES.values())
    expect(drawGame({ ...GAMES.slot, name: 'Tom <b>& Co' }, shape)).not.toMatch(/<b>|& |NaN/i)
})

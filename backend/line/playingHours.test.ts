/*
 * Pins how a kickoff is fitted into playing hours of 12 to 21: 02:30 lies 5.5 of 15 night hours
 * in, hence 3.3 hours after noon, rounded up to 15:30.
 */
import { expect, test } from 'vitest'
import { toPlayingHours } from './playingHours'

test.each([
  { planned: '2030-05-10T15:10', begins: '2030-05-10T15:15' },
  { planned: '2030-05-10T02:30', begins: '2030-05-10T15:30' },
  { planned: '2030-05-10T22:30', begins: '2030-05-11T13:00' },
  { planned: '2030-05-10T21:00', begins: '2030-05-10T21:00' },
])('a match planned for $planned begins at $begins', ({ planned, begins }) => {
  expect(toPlayingHours(Date.parse(planned), [12, 21])).toBe(Date.parse(begins))
})

/*
 * Checks where the marks of a soccer match land, in the timeline's blocks and in the list of
 * incidents. The expected positions are percent of a block, between 2 and 98.
 */
import { expect, test } from 'vitest'
import { getIncidentListMarks, getTimeBlocks } from './timelineMarks'

const goalsAt = (...minutes: (number | string)[]) => minutes.map((time) => ({ team: 'HOME', time: String(time) }))
const scoresOf = (...types: string[]) => types.map((type) => ({ type, value: type }))

// Minute 9 is 20 percent of a 45-minute half and 54 is 20 percent of the second; 96 is 20 percent
// of a 30-minute extra time. Minutes 20 and 22 lie at 44.4 and 48.9, closer than 5, and merge at
// 46.7.
test.each([
  {
    name: 'each half fills its own block',
    minutes: [9, 45, 54, 81],
    scores: [],
    blocks: [
      [20, 98],
      [20, 80],
    ],
  },
  { name: 'extra time spreads out', minutes: [90, 96, 114], scores: ['OT'], blocks: [[], [98], [20, 80]] },
  { name: 'penalties alone mean extra time', minutes: [], scores: ['AP'], blocks: [[], [], []] },
  { name: 'stoppage time ends the second half', minutes: [94], scores: ['FT'], blocks: [[], [98]] },
  { name: 'two minutes apart is one mark', minutes: [20, 22], scores: [], blocks: [[46.7], []] },
])('$name', ({ minutes, scores, blocks }) => {
  const times = getTimeBlocks({ goals: goalsAt(...minutes), scores: scoresOf(...scores) })
  expect(times.map(({ marks }) => marks.map(({ position }) => position))).toEqual(blocks)
})

test('the list has each break once, after the incidents of its stoppage time, and it alone has substitutions', () => {
  const record = {
    goals: goalsAt(94, '45+12', '45+2'),
    substitutions: goalsAt(92, '45+3'),
    scores: scoresOf('FT', 'HT', 'FT', 'Winner'),
  }
  const labels = getIncidentListMarks(record).map(({ label }) => label)
  expect(labels).toEqual(['45+2’', '45+3’', '45+12’', 'HT', '92’', '94’', 'FT'])
  // The three are the goals; the two substitutions stay out of the timeline.
  expect(getTimeBlocks(record).flatMap(({ marks }) => marks.flatMap((mark) => mark.hostIncidents))).toHaveLength(3)
})

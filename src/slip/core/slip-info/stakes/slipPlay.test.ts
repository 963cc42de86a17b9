/*
 * Plays forty moves per seed on a slip and fails if a move throws or a failure other than an
 * ApiError goes unhandled.
 */
import { range } from 'lodash-es'
import { expect, test } from 'vitest'
import { ApiError } from '@/api/errors/ApiError'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { setUpStakePlay } from '@testing/slip/setUpStakePlay'

const MOVES_OF_ONE = 40
/** A long run has more customers, and each repeats with its own number: `-t 'customer 17 '`. */
const MOVES = Number(process.env.SLIP_MOVES ?? 4 * MOVES_OF_ONE)

// Without SLIP_MOVES there are 160 moves, so range(1, 5) gives customers 1 to 4.
test.each(range(1, MOVES / MOVES_OF_ONE + 1))(
  'whatever changes around the slip, only customer %i raises a stake',
  { timeout: 180_000 },
  async (seed) => {
    const failures = collectUnhandledFailures()
    const { play, story } = await setUpStakePlay(seed)
    try {
      for (const _move of range(MOVES_OF_ONE)) await play()
    } catch (error) {
      // The story tells what came before the throw, and cause keeps the error itself.
      throw new Error(`After ${story.join('\n')}`, { cause: error })
    }
    expect(failures.filter((failure) => !(failure instanceof ApiError))).toEqual([])
  },
)

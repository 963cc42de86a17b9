/*
 * Plays forty random moves for each customer, with the seed deciding the price policy and the
 * moment the first origin dies. `decide` checks every move against the books; what is left for the
 * end concerns the whole run.
 */
import { range } from 'lodash-es'
import { expect, test } from 'vitest'
import { ApiError } from '@/api/errors/ApiError'
import { PriceChangePolicy } from '@/api/enums/bets'
import { itemAt } from '@backend/line/itemAt'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { setUpMoneyCustomer } from './setUpMoneyCustomer'

const { ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES } = PriceChangePolicy
const POLICIES = [ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES]
const MOVES_OF_ONE = 40
/** A long run has more customers, and each repeats with its own number: `-t 'customer 17$'`. */
const MOVES = Number(process.env.MONEY_MOVES ?? 2 * MOVES_OF_ONE)

// 80 moves make range(1, 3), so customers 1 and 2.
test.each(range(1, MOVES / MOVES_OF_ONE + 1))(
  'under random faults the books hold just what was shown to customer %i',
  { timeout: 180_000 },
  async (seed) => {
    const failures = collectUnhandledFailures()
    const { backend, graphqlClient, decide } = await setUpMoneyCustomer(seed, itemAt(POLICIES, seed % POLICIES.length))
    // Stays between 10 and 29, leaving moves on both sides: customer 17 loses the origin at move
    // 27.
    const originLostAt = 10 + (seed % (MOVES_OF_ONE - 20))
    const outcomes = new Set<string>()
    for (const move of range(MOVES_OF_ONE)) outcomes.add(await decide(move === originLostAt))

    expect(backend.auditBets()).toEqual([])
    expect(graphqlClient.getOrigin()).toBe(backend.origins.second)
    // Proves that the faults really bit at least once.
    expect(outcomes).toContain('in doubt')
    expect(failures.filter((failure) => !(failure instanceof ApiError))).toEqual([])
  },
)

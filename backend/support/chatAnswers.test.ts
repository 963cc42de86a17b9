/*
 * Checks that findAnswer picks the answer a question is really about, and the neutral one if no
 * subject fits.
 */
import { expect, test } from 'vitest'
import { findAnswer } from './chatAnswers'

// The free bet question fits three patterns, cash-out, bonus and bet, so it fails if their order
// changes. Each expectation matches only the start of an answer, so the rest can be reworded.
test.each([
  ['Where is my withdrawal?', /^Most withdrawals/],
  ['My bank transfer has not arrived', /^Card payments/],
  ['I won, but the bet still waits', /^Most bets/],
  ['Can you cash out a free bet?', /^We may offer to buy back/],
  ['Good evening', /^Many questions/],
])('"%s" gets an answer about its own subject', (question, answer) => {
  expect(findAnswer(question)).toMatch(answer)
})

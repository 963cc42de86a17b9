/*
 * Checks which answers are read as a list of categories and which must throw.
 */
import { expect, test } from 'vitest'
import { readCategories } from './usePaymentsCategories'

// Names that are undefined stand for a throw. A refusal with an error code reads as an empty list,
// and one system without an id is tolerated as long as another in its category has one.
test.each([
  { answer: { paymentCategories: [] }, names: [] },
  { answer: { errorCode: 'BLOCKED', message: 'No' }, names: [] },
  { answer: { paymentCategories: [{ name: 'Cards', paymentSystems: [{ id: 'visa' }, {}] }] }, names: ['Cards'] },
  { answer: {}, names: undefined },
  { answer: { paymentCategories: [{ paymentSystems: [{ id: 'visa' }] }] }, names: undefined },
  { answer: { paymentCategories: [{ name: 'Cards', paymentSystems: [{}] }] }, names: undefined },
  { answer: { paymentCategories: [{ name: 'Cards' }] }, names: undefined },
])('the list $answer is read as $names, and never as "none" when it is broken', ({ answer, names }) => {
  const read = () => readCategories(Object(answer)).map(({ name }) => name)
  if (names) expect(read()).toEqual(names)
  else expect(read).toThrow()
})

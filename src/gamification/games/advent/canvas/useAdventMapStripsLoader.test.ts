/*
 * Takes three strips with two in sight through the loader: one success leaves the third waiting,
 * then a failure releases it while the failed strip stays marked as not loaded.
 */
import { expect, test } from 'vitest'
import { useAdventMapStripsLoader } from './useAdventMapStripsLoader'

test('the strips out of sight wait until those in sight have loaded or failed', () => {
  const { stripStates, startLoading, onStripSettled } = useAdventMapStripsLoader()
  const requested = () => stripStates.value.map(({ isRequested }) => isRequested)
  startLoading(3, [0, 1])
  onStripSettled(0, true)
  expect(requested()).toEqual([true, true, false])
  onStripSettled(1, false)
  expect(requested()).toEqual([true, true, true])
  expect(stripStates.value.map(({ isLoaded }) => isLoaded)).toEqual([true, false, false])
})

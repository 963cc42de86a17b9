/*
 * Checks the stake store through the keys and calls a customer or the slip would cause, and then
 * the pure functions that clamp amounts and combine limits. The store cases follow one text
 * through focus, typing, presetting and blur, since the outcome depends on whether the present
 * text was typed or set. Each test starts from a fresh app, and real timers come back afterwards
 * because one test replaces them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { getEffectiveStakeLimits, getSafeStakeValue, getSafeStakeValueString } from './stakeValue'
import { useStakeInputStore } from './useStakeInputStore'

beforeEach(async () => void (await setUpApp()))
afterEach(() => void vi.useRealTimers())

test.each([
  { keys: '1 2 . 3 4 5', text: '12.34' },
  { keys: '0 0 7', text: '7' },
  { keys: ', 5 .', text: '0.5' },
  { keys: '5 Backspace Backspace', text: '' },
  { keys: '5 e - Enter', text: '5' },
])('the keys $keys give "$text"', ({ keys, text }) => {
  const stake = useStakeInputStore()
  // Without the focus, handleKeyboardStakeInput would drop these keys.
  stake.stakeInputFocus()
  for (const key of keys.split(' ')) stake.handleKeyboardStakeInput({ key })
  expect(stake.stakeInputValue).toBe(text)
})

test('a physical key does nothing without the focus', () => {
  const stake = useStakeInputStore()
  stake.handleKeyboardStakeInput({ key: '5' })
  expect(stake.stakeInputValue).toBe('0')
})

test('a stake that the slip set is replaced by a digit or the point, but edited by backspace', () => {
  const stake = useStakeInputStore()
  // Each press starts from a preset "10". As the input has no focus, safeSetStakeValue rewrites
  // the text and marks it as replaceable again.
  const texts = [() => stake.numberInput('5'), stake.decimalSeparatorClick, stake.backspace].map((press) => {
    stake.safeSetStakeValue({ value: 10 })
    press()
    return stake.stakeInputValue
  })
  expect(texts).toEqual(['5', '0.', '1'])
})

test('half an amount that is set again while it is typed can be finished', () => {
  const stake = useStakeInputStore()
  stake.stakeInputFocus()
  for (const key of '0.') stake.handleKeyboardStakeInput({ key })
  // "0." counts as 0, the amount being set, so the focused text is left alone. Otherwise it would
  // become a preset "0", and the 5 would replace it and give "5".
  stake.safeSetStakeValue({ value: stake.safeStakeValue })
  stake.numberInput('5')
  expect(stake.stakeInputValue).toBe('0.5')
})

test('a look at the keypad changes nothing, and an emptied stake is left as 0', () => {
  const stake = useStakeInputStore()
  stake.safeSetStakeValue({ value: 25 })
  stake.stakeInputFocus()
  stake.stakeInputBlur()
  expect([stake.stakeInputValue, stake.isStakeChosen]).toEqual(['25', false])

  stake.stakeInputFocus()
  // The 7 replaces the preset 25 and the backspace empties the text, which the blur then turns
  // into "0".
  for (const key of ['7', 'Backspace']) stake.handleKeyboardStakeInput({ key })
  stake.stakeInputBlur()
  expect([stake.stakeInputValue, stake.isStakeChosen]).toEqual(['0', true])
})

test('a fast bet stays chosen only while the limits leave it alone', () => {
  const stake = useStakeInputStore()
  stake.selectFastBet(50)
  stake.safeSetStakeValue({ value: 50, maxStake: 60 })
  expect(stake.selectedFastMoneyValue).toBe(50)
  // The limit turns 50 into 40, which no longer equals the chosen chip, so the choice is dropped.
  stake.safeSetStakeValue({ value: 50, maxStake: 40 })
  expect([stake.safeStakeValue, stake.selectedFastMoneyValue]).toEqual([40, null])
})

// In the last row neither limit applies, so the typed 7 stays.
test.each([
  { minStake: 10, maxStake: 100, stakeBelowMinimum: true, text: '10' },
  { minStake: 10, maxStake: 100, stakeBelowMinimum: false, text: '100' },
  { minStake: 0, maxStake: null, stakeBelowMinimum: true, text: '7' },
])('correcting into $minStake to $maxStake, from below: $stakeBelowMinimum, gives $text', ({ text, ...range }) => {
  const stake = useStakeInputStore()
  stake.numberInput('7')
  stake.fixStakeRange(range)
  expect(stake.stakeInputValue).toBe(text)
})

test('errors wait for a pause in typing, and hardly at all once the input is left', () => {
  const stake = useStakeInputStore()
  vi.useFakeTimers()
  const isReadyAfter = (ms: number) => {
    vi.advanceTimersByTime(ms)
    return stake.isReadyToDisplayErrors
  }
  stake.numberInput('1')
  expect(isReadyAfter(1500)).toBe(false)
  // The second digit restarts the delay: the 1500 ms already waited do not count, and a full 2000
  // are needed.
  stake.numberInput('2')
  expect([isReadyAfter(1999), isReadyAfter(1)]).toEqual([false, true])

  stake.numberInput('3')
  stake.stakeInputBlur()
  expect([isReadyAfter(199), isReadyAfter(1)]).toEqual([false, true])

  stake.numberInput('4')
  // Errors are made ready before the blur, so the blur does not postpone them again.
  stake.hideKeyboard()
  expect(isReadyAfter(0)).toBe(true)
})

test('a text that is no positive number is no stake', () => {
  // "Infinity" does parse as a number, and is rejected for not being finite.
  expect(['', '-5', 'abc', 'Infinity', '12.'].map(getSafeStakeValue)).toEqual([0, 0, 0, 0, 12])
})

// NaN counts as 0 and is raised to the minimum. A maximum of 0 is no limit, so 5e12 stops at the
// general ceiling of 1e12.
test.each([
  { stake: {}, text: '0' },
  { stake: { value: Number.NaN, minStake: 1 }, text: '1' },
  { stake: { value: 5e12, maxStake: 0 }, text: '1000000000000' },
  { stake: { value: 1, minStake: 10, maxStake: 5 }, text: '5' },
  { stake: { value: 0, minStake: 1e-7 }, text: '0.0000001' },
])('$stake is clamped to $text', ({ stake, text }) => {
  expect(getSafeStakeValueString(stake)).toBe(text)
})

test('of two pairs of limits the stricter hold, and a missing one does not count', () => {
  const limits = getEffectiveStakeLimits({ minStake: 1, maxStake: 100 }, { minStake: 5, maxStake: null })
  expect(limits).toEqual({ minStake: 5, maxStake: 100 })
})

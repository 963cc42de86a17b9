/*
 * Calls the hooks by hand in the order in which two markers would, and compares the reported ids
 * and the fade with what each way of changing tabs should give. Every case ends with a null, save
 * the disabled one.
 */
import { expect, test } from 'vitest'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { defaultProps, useFilterTransition } from './useFilterTransition'

function setUp(disabled = false) {
  const ids: (string | null)[] = []
  const { result, park } = mountKeptAlive(() =>
    useFilterTransition({ ...defaultProps, disabled }, (id) => ids.push(id)),
  )
  return { ...result, hooks: result.hooks.value, ids, park }
}

test.each([
  { when: 'a tab is tapped', disabled: false, isTapped: true, fades: true, reported: ['a', 'b', null] },
  { when: 'a link changes the tab', disabled: false, isTapped: false, fades: false, reported: ['b', null] },
  { when: 'it is disabled', disabled: true, isTapped: true, fades: false, reported: [] },
])('reports $reported when $when', ({ disabled, isTapped, fades, reported }) => {
  const { hooks, exposed, isFadeOut, ids } = setUp(disabled)
  if (isTapped) exposed.enable()
  // Without `enable`, this call returns before it reports, so 'a' is missing from the list of a
  // changed link.
  hooks.beforeLeave('a')
  hooks.beforeEnter('b')
  expect([isFadeOut.value, exposed.isActive()]).toEqual([fades, fades])

  hooks.afterLeave()
  hooks.afterEnter()
  expect(ids).toEqual(reported)
  expect(exposed.isActive()).toBe(false)
})

test.each(['no tab enters', 'the page is left'])('the content is not left faded out when %s', async (when) => {
  const { hooks, exposed, isFadeOut, ids, park } = setUp()
  exposed.enable()
  hooks.beforeLeave('a')
  // No `beforeEnter` has run, so `afterLeave` finds no entering id and finishes by itself.
  await (when === 'no tab enters' ? hooks.afterLeave() : park())

  expect(isFadeOut.value).toBe(false)
  expect(ids).toEqual(['a', null])
})

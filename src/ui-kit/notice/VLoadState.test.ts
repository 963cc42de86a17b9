/*
 * Checks which slot `VLoadState` shows for each status, and that a failure takes precedence over
 * emptiness.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import VLoadState from './VLoadState.vue'

const slots = { default: 'Rows', loading: 'Skeleton', empty: 'No rows' }

beforeEach(async () => void (await setUpApp()))

// `isEmpty` counts only once the status is ready: with idle or loading the skeleton shows although
// there are no rows.
test.each([
  { status: 'idle', isEmpty: true, shown: 'Skeleton' },
  { status: 'loading', isEmpty: true, shown: 'Skeleton' },
  { status: 'ready', isEmpty: true, shown: 'No rows' },
  { status: 'ready', isEmpty: false, shown: 'Rows' },
] as const)('$status, empty: $isEmpty, shows "$shown"', ({ shown, ...props }) => {
  // Comparing the whole output also proves that no other slot is rendered beside the expected one.
  expect(mount(VLoadState, { props, slots }).html()).toBe(shown)
})

test('a failure never reads as empty, and offers a retry', async () => {
  const wrapper = mount(VLoadState, { props: { status: 'failed', isEmpty: true, failedHeading: 'Rows failed' }, slots })
  expect(wrapper.get('[role=status] h2').text()).toBe('Rows failed')
  expect(wrapper.text()).not.toContain('No rows')
  await wrapper.get('button').trigger('click')
  expect(wrapper.emitted('retry')).toHaveLength(1)
})

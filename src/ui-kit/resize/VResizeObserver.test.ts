/*
 * Switches `VResizeObserver` on and off against a stubbed browser observer and compares the order
 * of its events.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import VResizeObserver from './VResizeObserver.vue'

test('it reports nothing while disabled, and says each time that it stops', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      /**
       * The callback is stored as `observe`, so starting to observe reports a size at once.
       */
      constructor(readonly observe: () => void) {}
      disconnect() {}
    },
  )
  const heard: string[] = []
  const props = { disabled: true, onResize: () => heard.push('resize'), onStopped: () => heard.push('stopped') }
  const block = mount(VResizeObserver, { props })
  expect(heard).toEqual([])

  for (const disabled of [false, true, false]) await block.setProps({ disabled })
  block.unmount()
  // The last `stopped` comes from unmounting while enabled.
  expect(heard).toEqual(['resize', 'stopped', 'resize', 'stopped'])
})

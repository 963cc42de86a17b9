/*
 * Mounts the tab on a fake socket plugin and checks when a failed opening is logged: once while
 * the tab is shown, and not after it has been left.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { eventually } from '@testing/eventually'
import { fakeSocketPlugin } from '@testing/fakeSocketPlugin'
import { setUpApp } from '@testing/setUpApp'
import WebSocketTab from './WebSocketTab.vue'

test('a socket that does not open is logged, unless the tab has been left', async () => {
  const { plugin, socketAt, count } = fakeSocketPlugin()
  await setUpApp({ plugins: { webSocket: plugin } })
  const logged = vi.spyOn(logger, 'error').mockImplementation(() => undefined)
  const tab = mount(WebSocketTab)
  const press = async (index: number) => {
    await tab.findAll('button')[index]?.trigger('click')
    await eventually(() => expect(count()).toBe(index + 1))
    return socketAt(index)
  }

  const refused = await press(0)
  // By the WebSocket standard, 1006 stands for a connection that ended without a close frame.
  refused.report({ callbackMethod: 'onClose', code: 1006 })
  await eventually(() => expect(logged).toHaveBeenCalledOnce())

  const left = await press(1)
  tab.unmount()
  // The socket opens only after the unmount. It must still end up closed, and the log must hold no
  // more than the first refusal.
  left.open()
  await eventually(() => expect(left.isClosed).toBe(true))
  expect(logged).toHaveBeenCalledOnce()
})

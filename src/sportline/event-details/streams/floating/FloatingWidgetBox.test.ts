/*
 * Mounts the floating box and drives it with scroll events on the bus, while a mocked rectangle
 * sets where its place lies. The collected states show when it begins and ceases to float.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { FixedState } from '@/sportline/event-details/headline/fixedState'
import { setUpApp } from '@testing/setUpApp'
import FloatingWidgetBox from './FloatingWidgetBox.vue'

test('floats under 56 px, stays closed until its place was back, and says when it is gone', async () => {
  await setUpApp()
  useEventsBus().initialize()
  const states: boolean[] = []
  const box = mount(FloatingWidgetBox, {
    props: { isFloatingModeEnabled: true, 'onFloating-box-fixed': ({ state }: FixedState) => states.push(state) },
  })
  const measure = vi.spyOn(box.element.parentElement, 'getBoundingClientRect')
  async function floatsWithPlaceAt(top: number) {
    measure.mockReturnValue(new DOMRect(0, top, 390, 200))
    useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop: -top, offsetHeight: 800, scrollHeight: 2000 })
    await nextTick()
    return states.at(-1)
  }

  // The place is 200 px high, so at -144 its lower edge lies at 56, which is not yet under the
  // limit. At -145 it lies at 55 and the box floats.
  expect(await floatsWithPlaceAt(-144)).toBe(false)
  expect(await floatsWithPlaceAt(-145)).toBe(true)
  await box.get('button').trigger('click')
  expect(await floatsWithPlaceAt(-400)).toBe(false)
  // A top above 0 means the place is back in view, which lifts the closing by hand.
  await floatsWithPlaceAt(1)
  expect(await floatsWithPlaceAt(-400)).toBe(true)

  box.unmount()
  expect(states.at(-1)).toBe(false)
})

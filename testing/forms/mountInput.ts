/*
 * Plays the owner of a controlled input. Each input or change event writes its value into reactive
 * props, which makes the render function draw the control again with that value, and the same
 * handlers log what happened in order of arrival.
 */
import { mount } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import { h, nextTick, shallowReactive, type Component } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'

/** Mounts a control under an owner that hands each value back. `events` reads like "input:12" and "filled". */
export function mountInput(control: Component, initialProps: Record<string, unknown> = {}) {
  const props = shallowReactive({ ...initialProps })
  const events: string[] = []
  const keepValue = (type: string) => (event: InputValueEvent) => {
    props.value = event.target.value
    events.push(`${type}:${event.target.value}`)
  }
  const listeners = {
    onInput: keepValue('input'),
    onChange: keepValue('change'),
    onFilled: () => events.push('filled'),
    onClear: () => events.push('clear'),
  }
  // The spread runs inside the render function, so it tracks the set of keys too: a prop first
  // added through `setProps` also causes a redraw.
  const wrapper = mount(() => h(control, { ...props, ...listeners }), { attachTo: document.body })
  onTestFinished(() => wrapper.unmount())

  async function setProps(changes: Record<string, unknown>) {
    Object.assign(props, changes)
    await nextTick()
  }

  return { wrapper, field: wrapper.get('input').element, events, props, setProps }
}

/*
 * Mounts the top bar in a test frame and clicks its left button, once while closing is disabled
 * and once while it is enabled. Router calls are collected by name, so each row can tell the
 * emitted event from the navigation that follows it. In the last row `isRestoreByEmailSent` closes
 * the modal although `onlyEmitEvents` is set.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { setUpFrame } from '@testing/setUpFrame'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import DefaultTopBarRouteComponent from './DefaultTopBarRouteComponent.vue'

test.each([
  { props: {}, event: 'back', calls: ['back'] },
  { props: { onlyEmitEvents: true }, event: 'back', calls: [] },
  { props: { onlyEmitEvents: true, isRestoreByEmailSent: true }, event: 'close', calls: ['closeModal'] },
])('with $props the left button emits $event and calls $calls', async ({ props, event, calls }) => {
  const { router } = await setUpFrame()
  const called: string[] = []
  vi.spyOn(router, 'back').mockImplementation(() => void called.push('back'))
  // `push` returns the new length, so the negation makes this mock resolve to false.
  vi.spyOn(router, 'closeModal').mockImplementation(async () => !called.push('closeModal'))
  const title = translatedTitle('TOVU_LANGUAGE_SELECTION')
  const bar = mount(DefaultTopBarRouteComponent, { props: { title, ...props } })

  // A tap during a dialog's follow-up work does not count.
  for (const isDisabled of [true, false]) {
    useDialogsStore().setDisabledCloseButton(isDisabled)
    await bar.get('button').trigger('click')
  }
  expect(bar.get('h1').text()).toBe('Language')
  // Two clicks give one event, because the disabled one returns before it emits.
  expect(bar.emitted(event)).toHaveLength(1)
  expect(called).toEqual(calls)
})

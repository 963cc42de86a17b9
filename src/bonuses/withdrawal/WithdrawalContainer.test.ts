/*
 * Mounts the container with a slot button that starts a withdrawal, then plays the customer by
 * emitting clicks from the confirm dialog and looking for the modal with the amount. The first
 * test holds the action open with a deferred promise, so that a second confirmation and a change
 * of the money prop fall inside the request. The table covers endings without an amount: a
 * dismissal, a silent refusal and a thrown error.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { h } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { getBackLayers } from '@/routing/history/backPresses'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import ConfirmModal from '@/ui-kit/modals/dialogs/ConfirmModal.vue'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import BonusCreditedModal from './BonusCreditedModal.vue'
import type { WithdrawalAction } from './useWithdrawalContainer'
import WithdrawalContainer from './WithdrawalContainer.vue'

/**
 * Stops at the open confirm dialog: the click hands the action to `withdrawBonus`, and the action
 * does not run until `answer` confirms.
 */
async function askFor(action: WithdrawalAction) {
  const { app } = await setUpApp({ session: true })
  await feedBootAnswers()
  await setUpRouter(app)
  const container = mount(WithdrawalContainer, {
    props: { money: '$ 40' },
    slots: { default: ({ withdrawBonus }) => h('button', { onClick: () => withdrawBonus(action) }) },
  })
  onTestFinished(() => container.unmount())
  await container.get('button').trigger('click')

  function answer(choice: DialogAction) {
    container.getComponent(ConfirmModal).vm.$emit('button-click', { action: choice })
    return flushPromises()
  }
  // `amount` is a function because the modal comes and goes during a test, so it has to be looked
  // up anew.
  return { container, answer, amount: () => container.findComponent(BonusCreditedModal) }
}

test('a double confirmation withdraws once, and the success shows the amount that was confirmed', async () => {
  const moved = new Deferred<boolean>()
  const action = vi.fn(() => moved.promise)
  const { container, answer, amount } = await askFor(action)
  await answer(DialogAction.CONFIRM)
  await answer(DialogAction.CONFIRM)
  // The prop is emptied while the action still waits, so '$ 40' can only come from what was kept
  // at the confirmation.
  await container.setProps({ money: '' })
  moved.resolve(true)
  await flushPromises()
  expect([action.mock.calls.length, amount().props('money')]).toEqual([1, '$ 40'])
  getBackLayers().at(-1)?.()
  await flushPromises()
  expect([amount().exists(), container.emitted('modal-close')]).toEqual([false, [[]]])
})

// `ends` lists the `modal-close` events: `[[]]` is one event without arguments, undefined is none.
// A dismissal sends none.
test.each([
  { outcome: 'dismissed', choice: DialogAction.MODAL_CLOSE, action: () => true, dialog: undefined, ends: undefined },
  { outcome: 'refused in silence', choice: DialogAction.CONFIRM, action: () => false, dialog: undefined, ends: [[]] },
  {
    outcome: 'refused',
    choice: DialogAction.CONFIRM,
    action: () => Promise.reject(new AbstractError({ message: 'No' })),
    dialog: 'No',
    ends: [[]],
  },
])('a withdrawal that is $outcome shows no amount', async ({ choice, action, dialog, ends }) => {
  const { container, answer, amount } = await askFor(action)
  await answer(choice)
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe(dialog)
  // `onRefused` returns the promise of this dialog, so it is closed before the end of the flow is
  // checked.
  useDialogsStore().closeAllDialogs()
  await flushPromises()
  expect([amount().exists(), container.emitted('modal-close')]).toEqual([false, ends])
})

/*
 * Takes a card deposit from the form to the card's step, back, and forward again, to show that the
 * typed amount survives in the field, the button and the submitted data.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import PaymentsDepositsDetailsRoutePage from '@/payments/deposits/details/PaymentsDepositsDetailsRoutePage.vue'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
// The page loads it on demand, which takes long on a busy machine.
import './PaymentSystem.vue'

test('back from the card’s step, the form, its field and its button hold the amount that was typed', async () => {
  const { router } = await setUpPayments()
  const deposit = useDepositStore()
  await deposit.loadDepositSystemInfo('depcard')
  await router.push('/deposits/depcard')
  const page = mount(PaymentsDepositsDetailsRoutePage)
  const field = () => page.get<HTMLInputElement>('input[type=tel]')
  // The form arrives late and starts with 50. Typing sooner could find no field.
  await eventually(() => expect(field().element.value).toContain('50'))
  await field().setValue('75')
  await page.get('form').trigger('submit')
  await eventually(() => expect(deposit.formStep).toBe('NEW_CARD'))

  // Clearing the step in the store brings the first form back without a navigation.
  deposit.clearCurrentStep()
  await eventually(() => expect(field().element.value).toContain('75'))
  expect(page.get('button[type=submit]').text()).toContain('75')
  // Submitting again proves that the form's data holds 75, not just the visible field.
  await page.get('form').trigger('submit')
  await eventually(() => expect(deposit.formStep).toBe('NEW_CARD'))
  expect(deposit.submittedAmount).toBe(75)
  page.unmount()
})

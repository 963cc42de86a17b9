/*
 * Runs the refuse button against the test backend and checks when the bonus is really gone.
 * `askToRefuseGift` brings each test to the first question on screen; the tests then change the
 * amount, or log out while the refusal is under way.
 */
import { expect, test } from 'vitest'
import { PromoActionType } from '@/api/enums/promotions'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { PROMOS } from '@backend/promotions/catalogue'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { usePromotionRefuseButton } from './usePromotionRefuseButton'

async function askToRefuseGift() {
  const { backend, store } = await setUpPromotions()
  const bonusId = backend.grantBonus('Gift', { kind: 'casino-money', amount: 9 })
  const { actionUrl } = PROMOS.sportBonus
  const sportBonus = { bonusId, refuseAvailable: true }
  // The promotion needs a type that the button maps to a campaign and a bonus id, or the click
  // would end before any question.
  store.setPromotions([{ actionUrl, promotionType: PromoActionType.CBC, sportBonus }])
  store.setOpenedActiveUrl(actionUrl)

  const button = mountKeptAlive(() => usePromotionRefuseButton({}))
  const dialogs = useDialogsStore()
  const question = () => dialogs.currentDialog?.dialog
  // Not awaited, as it settles only after the dialogs are answered. It is returned inside an
  // object because an async function that returned the promise itself would wait for it.
  const refusal = button.result.onRefuseClick()
  await eventually(() => expect(question()?.confirmMessage).toMatch(/9\D*in its wallet/))
  // The id is read at each call, so the same function answers the first question and the second.
  const agree = () => dialogs.callAction(question()?.id ?? '', DialogAction.CONFIRM)
  const isHeld = () => backend.bonusesOf().some(({ campaignName }) => campaignName === 'Gift')
  return { backend, button, dialogs, question, agree, refusal, isHeld }
}

test('a bonus that has grown since the question is refused only after a second yes', async () => {
  const { backend, question, agree, refusal, isHeld } = await askToRefuseGift()
  backend.patchBonus('Gift', { availableBalance: 500 })
  agree()
  await eventually(() => expect(question()?.confirmMessage).toMatch(/^The amount has changed\..*500/))
  expect(isHeld()).toBe(true)
  agree()
  await refusal
  expect(isHeld()).toBe(false)
})

test('a logout after the page was left ends a refusal without a word', async () => {
  const { backend, button, dialogs, agree, refusal, isHeld } = await askToRefuseGift()
  backend.addFault({ operation: 'doRefuseBonus', hold: true })
  agree()
  // The logout must fall while the refusal is held at the backend, hence the wait.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  button.unmount()
  await useUserStore().logout()
  backend.release()
  await refusal
  expect(dialogs.queue).toEqual([])
  expect(isHeld()).toBe(true)
})

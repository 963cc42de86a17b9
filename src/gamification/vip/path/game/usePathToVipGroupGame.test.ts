/*
 * Follows a customer through the game's status line: on the way to a level, on reaching it, and at
 * the top of the ladder. The backend is a test double that pushes level changes and records the
 * requests it gets.
 */
import { expect, test } from 'vitest'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'
import { usePathToVipGroupGame } from './usePathToVipGroupGame'

test('the game’s line counts towards the next level, asks again once it is due, and ends with the points alone', async () => {
  const { backend } = await setUpApp()
  useMockedTheme()
  await startSubscriptions()
  await logIn()
  const store = usePathToVipStore()
  await Promise.all([store.fetchCustomerLevelV2(), store.subscribeOnLoyaltyCustomerLevel()])
  // The subscription must have reached the backend before anything is published, or the message
  // would find no subscriber.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onLoyaltyCustomerLevel'))
  const { status } = usePathToVipGroupGame()
  expect(status.value).toMatchObject({
    title: 'Ember',
    text: expect.stringMatching(/^250 \/ 500.* Lantern$/),
    progress: { progress: 50 },
  })

  // 500 points meet the target of 500, which makes the composable ask for the level again. The
  // first request came from the setup above, so two are expected.
  backend.publish('onLoyaltyCustomerLevel', { type: 'BALANCE_CHANGE', currentLevelId: '2', currentPoints: 500 })
  await eventually(() => expect(backend.inputsOf('getCustomerLevelV2')).toHaveLength(2))

  backend.setVipPoints(30_000)
  // At the last level there is no target, so the text must hold no slash.
  await eventually(() =>
    expect(status.value).toMatchObject({ title: 'Aurora', text: expect.stringMatching(/^30000[^/]*$/) }),
  )
})

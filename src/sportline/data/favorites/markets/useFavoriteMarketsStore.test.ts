/*
 * Drives the store through the app's login, logout and polling against a test backend, and checks
 * both what is sent and which stars show. Guest stars, confirmed stars, a poll that crosses a tap
 * and the disabled feature each have a case. Waits go through `eventually`, because login and
 * polls finish their requests in the background.
 */
import { expect, test } from 'vitest'
import { useUserStore } from '@/stores/user/useUserStore'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { getFavoriteMarketIdsFromMap } from './favoriteMarketStates'
import { useFavoriteMarketsStore } from './useFavoriteMarketsStore'

const starred = () => getFavoriteMarketIdsFromMap(useFavoriteMarketsStore().optimisticFavoriteMarketStates)
const toggle = (marketTypeId: string, state = true) => useFavoriteMarketsStore().toggleState({ marketTypeId, state })

test("after login a guest's stars are sent, except those that were taken back or that the server has", async () => {
  const { backend } = await setUpLine()
  // The server has 5 and 6, the guest ends with 5 and 17. Of these 17 alone is new, so one request
  // is expected, and the merged list is 5, 6 and 17.
  backend.setFavorites({ marketTypes: [5, 6] })
  for (const id of ['5', '17', '18']) await toggle(id)
  await toggle('18', false)
  expect(starred()).toEqual(['5', '17'])

  await logIn()
  await eventually(() => expect(backend.inputsOf('doCustomerMarketAdd')).toEqual([{ marketTypeId: 17 }]))
  await eventually(() => expect(starred()).toEqual(['5', '6', '17']))

  await useUserStore().logout()
  expect(starred()).toEqual([])
})

test("a guest's star that the server refuses goes off", async () => {
  const { backend } = await setUpLine()
  await toggle('17')
  // The refusal rejects inside the bulk save, which swallows it. The pending star is cleared all
  // the same, so nothing keeps 17 lit.
  backend.addFault({ operation: 'doCustomerMarketAdd', error: { errorCode: 'REFUSED' } })
  await logIn()
  await eventually(() => expect(starred()).toEqual([]))
})

test("a customer's star changes only when the server accepts, and the poll brings other devices' stars", async () => {
  const { backend, tick } = await setUpLine()
  await logIn()
  // 'abc' and '0' yield no usable id, so 7 is the single addition sent.
  for (const id of ['7', 'abc', '0']) await toggle(id)
  expect(backend.inputsOf('doCustomerMarketAdd')).toEqual([{ marketTypeId: 7 }])

  backend.addFault({ operation: 'doCustomerMarketRemove', error: { errorCode: 'REFUSED', message: 'Not now' } })
  // Unlike the bulk save after login, a single toggle passes the refusal on to its caller, and the
  // star stays on.
  await expect(toggle('7', false)).rejects.toThrow('Not now')
  expect(starred()).toEqual(['7'])

  backend.setFavorites({ marketTypes: [9] })
  tick()
  await eventually(() => expect(starred()).toEqual(['9']))
})

test('a poll that was sent before a tap does not take the new star off', async () => {
  const { backend, tick } = await setUpLine()
  await logIn()
  await toggle('9')
  backend.setFavorites({ marketTypes: [8, 9] })
  backend.addFault({ operation: 'getCustomerMarkets', hold: true, times: 1 })
  tick()
  // The tap has to fall between the poll's request and its answer, so the request is awaited
  // before the tap.
  await eventually(() => expect(backend.inputsOf('getCustomerMarkets')).toHaveLength(2))

  await toggle('7')
  backend.release()
  await eventually(() => expect(starred()).toEqual(['7', '8', '9']))
})

test('switched off, nothing is starred or sent', async () => {
  const { backend } = await setUpLine({ customerFavoriteMarketsEnabled: false })
  await logIn()
  await toggle('7')
  // Even the login load is skipped, hence no list request at all.
  expect([starred(), backend.inputsOf('getCustomerMarkets')]).toEqual([[], []])
})

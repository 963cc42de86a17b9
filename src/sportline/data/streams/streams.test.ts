/*
 * Runs the stream marks against a test backend, from the list's first load through polling to the
 * switched-off state, and checks which addresses get a plain frame.
 */
import { expect, test } from 'vitest'
import { CustomerBasedIdsBackgroundUpdateKey as Key } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { EVENTS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpLine } from '@testing/line/setUpLine'
import { useCustomerStreamIdsService, useStreamAvailableIndicator } from './streamAccessors'
import { useMatchStreamAccess } from './useMatchStreamAccess'
import { doUsePlainStreamIFrame } from './streamProviders'

const hasMark = ({ id }: { id: number }, sportlineType?: SportlineType) =>
  useStreamAvailableIndicator({ sportEventId: String(id), sportlineType }).isStreamIndicatorAvailable.value

test('a prematch event is marked only when its stream is announced, and an equal list wakes no row', async () => {
  await setUpLine()
  const service = useCustomerStreamIdsService()
  await service.initialRequests()
  expect(hasMark(EVENTS.live)).toBe(true)
  // The live event's stream is not announced for prematch, so the same id asked as prematch has no
  // mark.
  expect(hasMark(EVENTS.live, SportlineType.Prematch)).toBe(false)
  expect(hasMark(EVENTS.prematch, SportlineType.Prematch)).toBe(true)

  // The comparison is by identity. The second load brings equal rows, the store keeps its old
  // array, and the computed list is not rebuilt.
  const before = useMatchStreamAccess().value
  await service.initialRequests()
  expect(useMatchStreamAccess().value).toBe(before)
})

test('the list is polled until the last screen has left', async () => {
  const { backend, graphqlClient, tick } = await setUpLine()
  const { setIsBackgroundIdsUpdateAvailable: setConsumer } = useCustomerStreamIdsService()
  setConsumer(Key.HOME, true)
  await eventually(() => expect(hasMark(EVENTS.live)).toBe(true))
  // The second screen joins before the first one leaves, so there is a consumer throughout and
  // polling goes on.
  setConsumer(Key.LIVE, true)
  setConsumer(Key.HOME, false)
  backend.setStream(EVENTS.live.id)
  tick()
  await eventually(() => expect(hasMark(EVENTS.live)).toBe(false))

  setConsumer(Key.LIVE, false)
  tick()
  await graphqlClient.flush()
  // The tick after the last screen has left adds nothing to the two requests made before.
  expect(backend.inputsOf('getCustomerStreams')).toHaveLength(2)
})

test('with streams switched off nothing is asked for', async () => {
  const { backend } = await setUpLine({ liveStreamEnabled: false })
  await useCustomerStreamIdsService().initialRequests()
  // The initial load still completes, so a page that waits for it is not held up.
  expect([hasMark(EVENTS.live), backend.inputsOf('getCustomerStreams')]).toEqual([false, []])
})

// The parsed host decides, not the text. Upper case is accepted, a longer name must end in the
// domain after a dot, and in the fifth case the domain is merely the user name before the @ sign.
// The sixth has the right host but fails on its protocol.
test.each([
  ['https://twitch.tv/channel', true],
  ['HTTP://PLAYER.TWITCH.TV/?channel=a', true],
  ['https://eviltwitch.tv/', false],
  ['https://twitch.tv.evil.test/', false],
  ['https://twitch.tv@evil.test/?twitch.tv', false],
  ['javascript://twitch.tv/%0aalert(1)', false],
  ['', false],
])('"%s" gets a plain frame: %s', (url, isPlain) => {
  expect(doUsePlainStreamIFrame(url)).toBe(isPlain)
})

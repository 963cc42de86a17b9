/*
 * Drives the chat store of a whole app against a simulated service, mostly to see what is left
 * after answers that come late, get lost or belong to another chat. setUp logs a customer in and
 * waits for the settings, so each test begins with a usable store, and start adds a running chat.
 * Where the order of two answers matters, a test keeps one back with hold or with a Deferred, acts
 * in the meantime, and lets it go afterwards.
 */
import {
  DefaultLiveChatObject,
  LiveChatMode,
  type LiveChatObject,
  LiveChatStatus,
} from '@/support/live-chat/protocol/liveChatRecords'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { expect, test, vi } from 'vitest'
import { MediaUtils } from '@/kernel/media/MediaUtils'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { useLiveChatStore } from './useLiveChatStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { useUnreadMessagesStore } from './useUnreadMessagesStore'
import { nextTick } from 'vue'
import { type LiveChatBaseResponse, readChat } from '@/support/live-chat/protocol/liveChatAnswers'
import { useLiveChatApi } from '@/support/live-chat/protocol/liveChatApi'
import { Deferred } from '@/kernel/async/Deferred'

const GET = '/chat-service/chat/get'
const uidsOf = ({ conversation }: LiveChatObject) => conversation.map(({ uid }) => uid)

async function setUp({ multichatEnabled = false } = {}) {
  const { backend } = await setUpApp()
  // Replaced so that calls can be counted and nothing is really played.
  const playSound = vi.spyOn(MediaUtils, 'playSound').mockResolvedValue()
  backend.silenceOperator()
  // The timers stay out of the way.
  backend.patchSiteConfig({ support: { multichatEnabled }, settings: { modulesCustomUpdateInterval: [] } })
  await feedBootAnswers()
  const store = useLiveChatStore()

  async function enter(customer = DEMO_CUSTOMER) {
    await logIn(customer)
    await eventually(() => expect(store.isSettingsReceived).toBe(true))
  }
  // The start alone shows just the question; the get brings the conversation that the tests look
  // at.
  async function start() {
    await store.startChat({ question: 'Hello', betId: '' })
    await store.getChat()
  }
  /** Gives the request once the service has handled it, while its answer is kept back. */
  async function hold<Result>(path: string, request: () => Promise<Result>) {
    // Used up by one request, so that others to the same path can pass while this one is held.
    backend.addFault({ path, hold: true, times: 1 })
    const result = request()
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // Wrapped in an object, because an async function that returns a promise waits for it. The
    // caller would then hang here, as it releases the answer only later.
    return { result }
  }
  await enter()
  return { backend, store, playSound, enter, start, hold }
}

test('a new message sounds, is counted until the window shows it, and leaves the older ones as they are', async () => {
  const { backend, store, playSound, start } = await setUp()
  await start()
  // Compared by identity further down: an equal copy would fail, since an unchanged item has to
  // stay the same object.
  const [greeting] = store.currentChat.conversation
  expect(backend.requests(GET)[0]?.headers).toMatchObject({ 'x-app-chat-version': '3' })

  // The first get may have sounded for the greeting; only what follows is to be counted.
  playSound.mockClear()
  await store.message('My own words')
  expect(playSound).not.toHaveBeenCalled()
  backend.sayInChat('An answer')
  await store.getChat()
  expect(playSound).toHaveBeenCalledOnce()
  expect(store.currentChat.conversation[0]).toBe(greeting)
  expect(useUnreadMessagesStore().unreadMessages).toBe(2)

  store.setMuted(true)
  store.setHiddenCallback(false)
  backend.sayInChat('Another')
  await store.getChat()
  // Still the one call from before: the message is new, but the store is muted.
  expect(playSound).toHaveBeenCalledOnce()
  expect(useUnreadMessagesStore().unreadMessages).toBe(0)
})

// Only a live status or ENDED moves the mode when an answer is applied. A chat that timed out is
// neither, so the mode stays at started.
test.each([
  { control: 'endChat', mode: LiveChatMode.preopened },
  { control: 'timeOutChat', mode: LiveChatMode.started },
] as const)('after $control the mode is $mode', async ({ control, mode }) => {
  const { backend, store, start } = await setUp()
  await start()
  backend[control]()
  await store.getChat()
  expect(store.mode).toBe(mode)
})

test('a message of which only the answer was lost counts as sent, and one that was lost itself does not', async () => {
  const { backend, store, start } = await setUp()
  await start()
  const countOwn = () => store.currentChat.conversation.filter(({ messageType }) => messageType === 'client').length
  // With "after" the service has taken the message and only its answer is lost; with "before" the
  // message never gets there.
  backend.addFault({ path: '/chat-service/chat/message', drop: 'after', times: 1 })
  expect([await store.message('1 < 2'), countOwn()]).toEqual([true, 1])
  backend.addFault({ path: '/chat-service/chat/message', drop: 'before', times: 1 })
  // The same words already stand in the chat from the first sending. Their uid was known
  // beforehand, so they must not pass for this message.
  await expect(store.message('1 < 2')).rejects.toThrow()
  expect(countOwn()).toBe(1)

  // Neither the answer nor the chat itself comes back, and the customer sends the same words again.
  for (const path of ['/chat-service/chat/message', GET]) backend.addFault({ path, drop: 'after', times: 1 })
  await expect(store.message('Twice?')).rejects.toThrow()
  // The repeat finds the message through its get and sends nothing, which makes two messages of
  // the customer and not three.
  expect([await store.message('Twice?'), countOwn()]).toEqual([true, 2])
})

test('a chat whose start was answered with silence is not started twice', async () => {
  const { backend, store } = await setUp()
  backend.addFault({ path: '/chat-service/chat/start', drop: 'after', times: 1 })
  expect(await store.startChat({ question: '1 < 2', betId: '' })).toBe(true)
  // One request is enough, because the store finds the running chat in the list by its question.
  expect(backend.chatRequests('start')).toHaveLength(1)
  expect([store.mode, store.currentChat.question]).toEqual([LiveChatMode.started, '1 < 2'])
})

test('what is under way for one chat neither follows the customer into another nor holds up its messages', async () => {
  const { backend, store, start } = await setUp({ multichatEnabled: true })
  backend.openChatAsStaff('Your documents are in order')
  await store.openChat()
  const other = store.chatList.find(({ isCreatedByStaff }) => isCreatedByStaff)
  if (!other) throw new Error('The list lacks the chat of the staff')
  // Leaves the chat of the staff, so that the start below opens a second one beside it.
  store.prepareNewChat()
  await start()

  const files = [{ id: 1, name: 'one.png', url: '/one.png' }]
  const service = new Deferred<LiveChatBaseResponse>()
  // Answered by hand, so that the upload ends only after the customer has turned to the other
  // chat.
  vi.spyOn(useLiveChatApi(), 'uploadLiveChat').mockReturnValueOnce(service.promise)
  const upload = store.upload([])
  store.tempFiles = files
  store.setHiddenCallback(false)
  backend.addFault({ path: GET, delay: 300, times: 1 })
  const message = store.message('For the first chat')
  store.selectChatFromList(other)
  service.resolve({ result: 'OK', files })
  await Promise.all([upload, message])
  // Empty for two reasons: turning to a chat with another pipeId clears the waiting uploads, and
  // upload drops an answer meant for the chat that was left.
  expect(store.tempFiles).toEqual([])
  await eventually(() => expect(store.currentChat).toMatchObject({ pipeId: other.pipeId, newMessagesCount: 0 }))
})

test('a late get neither takes a sent message away nor brings back the chat that was left', async () => {
  const { backend, store, start, hold } = await setUp()
  await start()
  // The service handles this get before the message, so its answer cannot contain "Second".
  const beforeMessage = await hold(GET, store.getChat)
  await store.message('Second')
  const uids = uidsOf(store.currentChat)
  backend.release()
  await beforeMessage.result
  expect(uidsOf(store.currentChat)).toEqual(uids)

  // Answered while the chat was still running, this would bring it back to life if it were applied
  // after the closing.
  const beforeClosing = await hold(GET, store.getChat)
  await store.closeChat()
  backend.release()
  await beforeClosing.result
  expect(store.currentChat.status).toBe(LiveChatStatus.ENDED)

  const beforeLeaving = await hold(GET, store.getChat)
  store.prepareNewChat()
  backend.release()
  await beforeLeaving.result
  // The new chat has no pipeId yet, so an answer that carries one is not for it and changes
  // neither mode nor conversation.
  expect([store.mode, store.currentChat.conversation]).toEqual([LiveChatMode.opened, []])
})

test('the chat that the login found goes on, and gives way to a new one for good', async () => {
  const { backend, store, start, enter } = await setUp()
  await start()
  // No get follows, so the store learns of the end only after the next login.
  backend.endChat()
  await logOut()
  await enter()
  await store.openChat()
  expect([store.mode, store.lastChat?.question]).toEqual([LiveChatMode.preopened, 'Hello'])

  store.prepareNewChat()
  // A second opening must not return to the chat that the login found.
  await store.openChat()
  expect([store.mode, store.lastChat]).toEqual([LiveChatMode.opened, undefined])
})

test('after a logout nothing is sent, and an answer under way does not reach the next customer', async () => {
  const { backend, store, start, enter, hold } = await setUp({ multichatEnabled: true })
  await start()
  const opening = await hold('/chat-service/chat/list', store.openChat)
  await logOut()
  const sent = backend.chatRequests().length
  // Without credentials ask sends nothing, so both calls give false instead of throwing and the
  // number of requests stays the same.
  expect([await store.getChat(), await store.message('Hello?'), backend.chatRequests().length]).toEqual([
    false,
    false,
    sent,
  ])

  await enter(SECOND_CUSTOMER)
  // Released only when the next customer is in, since that is when a list of the former one would
  // show.
  backend.release()
  await opening.result
  expect([store.chatList, store.mode, store.newMessagesSize]).toEqual([[], LiveChatMode.opened, 0])
})

test('a quick reply can be chosen once, and again only after it has failed', async () => {
  const { backend, store, start, hold } = await setUp()
  await start()
  // This answer still carries the replies, and arrives after the tap has removed them.
  const before = await hold(GET, store.getChat)
  const service = new Deferred<never>()
  vi.spyOn(useLiveChatApi(), 'sendLiveChatAction').mockReturnValueOnce(service.promise)
  const reply = store.doAction({ reply: 'operator' })
  backend.release()
  await before.result
  // The older get was refused, otherwise the replies could be tapped a second time.
  expect(store.currentChat.actions).toEqual([])
  service.reject(new Error('Offline'))
  await expect(reply).rejects.toThrow('Offline')
  // The failed call puts back all three, as the same chat is still on show.
  expect(store.currentChat.actions).toHaveLength(3)
})

test('an opening waits for the settings, and a desk that cannot be asked counts as switched off until it answers', async () => {
  const { backend, store, enter } = await setUp()
  await logOut()
  // Set without a number of times, so it lasts until clearFaults.
  backend.addFault({ operation: 'getLiveChatSettings', error: { errorCode: 'TECHNICAL_ERROR' } })
  const opening = store.openChat()
  await nextTick()
  expect(store.loaded).toBe(false)
  await enter()
  await opening
  // The opening ends although the settings failed, and the chat counts as switched off.
  expect([store.loaded, store.enabled]).toEqual([true, false])

  backend.clearFaults()
  await store.openChat()
  // Opening again after a failure asks for the settings anew, without another login.
  expect(store.enabled).toBe(true)
})

test('fields of a chat that no check vouches for fall back to those of a new chat', () => {
  // Only the status 2 is usable. The null is dropped, "none" and "3" have the wrong types, and 7
  // is no conversation item.
  const sent = JSON.parse('{"status":2,"pipeId":null,"actions":"none","newMessagesCount":"3","conversation":[7]}')
  // The time is taken when a record is made, so two records may differ in it.
  expect(readChat(sent)).toEqual({ ...new DefaultLiveChatObject(2), started: expect.any(Number) })
})

/*
 * Plays two starts of the app in one page: the first leaves a memory of what was asked, the second
 * asks the same ahead of the page. The tests count the requests for the line and the balance at
 * the backend. A count that stays the same when the page asks means that it got the early answers;
 * one that grows means that it asked anew. The cases between the two starts, or after the second,
 * show when the memory or the answers no longer hold.
 */
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { setUpApp } from '@testing/setUpApp'
import { beforeEach, expect, test, vi } from 'vitest'
import { setApiClientsCustomHeaders } from '@/api/connection/apiClients'
import { doUpdateNotificationConsents } from '@/api/operations/customer/customerData'
import { getBalance } from '@/api/operations/finance/balance'
import { getTranslations } from '@/api/operations/system/system'
import { SECOND_MS } from '@/kernel/time/durations'
import { setPhoneOwner } from '@/native/sessions/owner'
import { noteSession } from '@/native/sessions/sessions'
import { START_MEMORY_KEY } from '@/stores/storage/storageKeys'
import { askAhead } from './askAhead'
import { rememberStart } from './rememberStart'

type App = Awaited<ReturnType<typeof setUpApp>>

const LINE = '/betline/headline-matches'

// The memory holds for one build only, and questions are asked ahead only at the home page, which
// an empty hash stands for.
beforeEach(() => {
  vi.stubGlobal('__appGitCommit', 'abc')
  location.hash = ''
})

const isAnything = (_answer: unknown): _answer is unknown => true

/** What a customer's first screen asks for. */
function askAsPage({ restClient, graphqlClient }: App) {
  const line = restClient.request({ endpoint: LINE, query: { ctag: 'en-US', merged: true }, guard: isAnything })
  // The key is a text among the options, so this question is not harmless in the sense of
  // isHarmless and must not be remembered. Only the other two are.
  const texts = getTranslations(graphqlClient, { options: { keys: ['TOVU_TECHNICAL_ERROR'], mobile: true } })
  return Promise.all([line, getBalance(graphqlClient), texts])
}

/** The requests for the line and for the balance so far. */
const countRequests = ({ backend }: App) => [
  backend.requests(`/api-2${LINE}`).length,
  backend.inputsOf('getBalance').length,
]

function sleepFourSeconds(): void {
  const { now } = Date
  // The clock goes on from four seconds ahead instead of standing still.
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 4 * SECOND_MS)
}

function damageMemory(damage: (text: string) => string): void {
  localStorage.setItem(START_MEMORY_KEY, damage(localStorage.getItem(START_MEMORY_KEY) ?? ''))
}

function start({ graphqlClient }: App) {
  // The headers are part of what identifies the visitor, so the language has to be set before
  // askAhead compares it with the memory.
  setApiClientsCustomHeaders({ 'X-APP-LANGUAGE': 'en_US' })
  askAhead(graphqlClient)
}

/** An app whose last start has asked for the line and the balance, as far as its page has got now. */
async function startAgain(beforeStart = (_app: App): void => {}) {
  const app = await setUpApp({ session: true })
  // A found session and its owner are noted first, because both starts must see the same visitor.
  noteSession('found')
  setPhoneOwner({ account: '1' })
  start(app)
  // The theme comes only after askAhead, as it does from the theme's store. The memory keeps it,
  // so that the next start can set it earlier.
  setApiClientsCustomHeaders({ 'X-APP-THEME': 'DARK' })
  await askAsPage(app)
  rememberStart()
  // The first start is over, so its early answers must not serve the second.
  app.restClient.earlyAnswers?.end()

  beforeStart(app)
  start(app)
  return app
}

test('the next start asks the same by itself, and the page gets the answers', async () => {
  const app = await startAgain()
  // One request each is from the first start, the other was made ahead by the second, before its
  // page has asked for anything.
  await eventually(() => expect(countRequests(app)).toEqual([2, 2]))
  const [line, balance] = await askAsPage(app)
  expect(line).toHaveProperty('events')
  expect(balance).toHaveProperty('balance')
  // Still two each, so the page was given the early answers.
  expect(countRequests(app)).toEqual([2, 2])
  // The key of the texts contains this word, so its absence shows that the question was not kept.
  expect(localStorage.getItem(START_MEMORY_KEY)).not.toContain('TECHNICAL')

  // The page has started, and wants to know what holds now.
  app.restClient.earlyAnswers?.end()
  await askAsPage(app)
  expect(countRequests(app)).toEqual([3, 3])
})

// Each of these happens after the early requests have been made and before the page asks. The
// answers may then belong to another customer, language or state of the server, or be too old, so
// the third request is the right outcome.
test.each<{ after: string; happen(app: App): unknown }>([
  { after: 'the session has ended', happen: ({ graphqlClient }) => graphqlClient.clearQueue('queries') },
  { after: 'a login', happen: ({ graphqlClient }) => graphqlClient.clearQueue() },
  {
    after: 'a change at the server',
    happen: ({ graphqlClient }) => doUpdateNotificationConsents(graphqlClient, { options: { email: false } }),
  },
  { after: 'a change of language', happen: () => setApiClientsCustomHeaders({ 'X-APP-LANGUAGE': 'de_DE' }) },
  { after: 'a switch of origin', happen: ({ restClient, backend }) => restClient.setOrigin(backend.origins.second) },
  { after: 'four seconds', happen: sleepFourSeconds },
])('after $after the page asks anew', async ({ happen }) => {
  const app = await startAgain()
  // The early requests are let through first, so that the count of two is certain before anything
  // happens.
  await settled()
  expect(countRequests(app)).toEqual([2, 2])
  await happen(app)
  await askAsPage(app)
  expect(countRequests(app)).toEqual([3, 3])
})

// These come before the second start and make askAhead refuse the memory or not act at all. The
// count therefore stays at the one request of the first start until the page itself asks.
test.each<{ why: string; prepare(app: App): unknown }>([
  { why: 'somebody else was here', prepare: () => setPhoneOwner({ account: '2' }) },
  { why: 'the customer has logged out', prepare: () => noteSession('loggedOut') },
  { why: 'the customer is to be logged in again', prepare: () => noteSession('found', 'https://other.test') },
  { why: 'the app was updated', prepare: () => vi.stubGlobal('__appGitCommit', 'def') },
  { why: 'the start is at another page', prepare: () => void (location.hash = '#/live') },
  { why: 'what was kept is damaged', prepare: () => damageMemory((text) => text.slice(1)) },
  {
    why: 'what was kept would change something',
    // Any query that contains the word "mutations" is refused.
    prepare: () => damageMemory((text) => text.replace('queries', 'mutations')),
  },
  {
    why: 'what was kept leads elsewhere',
    // The path still begins like one for the line, but two dots in a row are not allowed. One
    // refused question discards the whole memory, so the balance is not asked ahead either.
    prepare: () => damageMemory((text) => text.replace('/betline/', '/betline/../')),
  },
])('nothing is asked ahead when $why', async ({ prepare }) => {
  const app = await startAgain(prepare)
  await settled()
  expect(countRequests(app)).toEqual([1, 1])
  await askAsPage(app)
  expect(countRequests(app)).toEqual([2, 2])
})

test('an early request that gets lost is made again', async () => {
  // The fault is used up by the two early requests, which are not repeated by themselves. When the
  // page asks, its own requests get through and all three answers arrive.
  const app = await startAgain(({ backend }) => backend.addFault({ path: '/api-', drop: 'before', times: 2 }))
  expect(await askAsPage(app)).toEqual([expect.anything(), expect.anything(), expect.anything()])
})

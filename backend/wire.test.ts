/*
 * Tests the backend from outside, over real HTTP and WebSocket connections. One backend serves
 * most of the tests and is reset before each, so faults, balances and settings must be set up
 * inside the test that needs them. `entry` writes one item of a batch, `post` sends the batch, and
 * `ask` also reads the JSON, in which each answer stands under the id of its item. The control
 * methods called on `backend` bring about the state or the fault, and the next request shows its
 * effect. The tests of built files start a server of their own, because they need a folder to
 * serve.
 */
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeEach, describe, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { eventually } from '@testing/eventually'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from './accounts/demoCustomers'
import type { Subject } from './core/defineSubject'
import { startBackend } from './startBackend'

/**
 * Made up for the field selection: Rex has `lives` but no `home`, and Mo has a `secret` that no
 * test selects, so a field that slips through shows up in the answer.
 */
const pets: Subject = {
  name: 'pets',
  operations: {
    getPets: () => ({
      pets: [
        { __typename: ['Cat', 'Pet'], name: 'Mo', lives: 9, secret: 'x', home: { city: 'Oslo', street: 'High' } },
        { __typename: ['Dog', 'Pet'], name: 'Rex', lives: 1 },
      ],
    }),
  },
}

const backend = await startBackend({ extraSubjects: [pets] })
beforeEach(() => backend.reset())
afterAll(() => backend.close())

/**
 * The operation's name doubles as the item's id. `entry('getTimestamp', 'timestamp')` selects
 * `queries { it { ts data { timestamp } } }`, so its value is read at
 * `getTimestamp.data.queries.it.data.timestamp`. For a mutation only `root` changes; the leading
 * keyword stays `query`.
 */
function entry(name: string, selection: string, { options = {}, root = 'queries', fragments = '' } = {}) {
  const query = `query ${name}($options: In) { ${root} { it(input: $options) { ts data { ${selection} } } } } ${fragments}`
  return { id: name, operationName: name, query, variables: { options } }
}

const post = (batch: object[], { origin = backend.origin, cookie = '' } = {}) =>
  fetch(`${origin}/api-1`, { method: 'POST', headers: { cookie }, body: JSON.stringify(batch) })
const ask = async (...request: Parameters<typeof post>) => (await post(...request)).json()

const time = entry('getTimestamp', 'timestamp')
const balance = entry('getBalance', 'balance')
const login = (username: string, password: string) =>
  entry('doLogin', 'showFortuneWheelWindow', { root: 'mutations', options: { username, password } })

/**
 * Makes a session directly, without the login operation, for tests that are not about logging in.
 */
function sessionCookie(username?: string) {
  const { name, value } = backend.createSession(username)
  return `${name}=${value}`
}

describe('batches', () => {
  test('only selected fields go out, through aliases, fragments and type conditions', async () => {
    const fragments = 'fragment Named on Pet { title: name home { city } }'
    const answer = await ask([
      entry('getPets', 'pets { ...Named ... on Cat { lives home { street } } }', { fragments }),
    ])
    // Mo's `home` joins the city from the fragment with the street from the `Cat` condition. Rex
    // is no `Cat`, so his `lives` stays out although the data has it, and his missing `home` comes
    // as `null`.
    expect(answer.getPets.data.queries.it.data.pets).toEqual([
      { title: 'Mo', lives: 9, home: { city: 'Oslo', street: 'High' } },
      { title: 'Rex', home: null },
    ])
  })

  test.each([
    { fault: 'an unknown operation', bad: entry('getNothing', 'a'), problem: /Unknown operation getNothing/ },
    { fault: 'bad syntax', bad: entry('getPets', 'pets {'), problem: /Syntax/ },
    { fault: 'an undefined fragment', bad: entry('getPets', '...Gone'), problem: /Unknown fragment/ },
    { fault: 'a selection on a scalar', bad: entry('getPets', 'pets { name { first } }'), problem: /scalar/ },
  ])('$fault fails its own item only, and is reported', async ({ bad, problem }) => {
    // The bad item goes first, so the good one proves that the batch carries on after a failure.
    const answer = await ask([bad, time])
    expect(answer[bad.id].errors[0].extensions.message).toEqual(expect.any(String))
    expect(answer.getTimestamp.data.queries.it.data.timestamp).toBeGreaterThan(0)
    // Compares the whole list: the fault is reported once, and the good item adds nothing.
    expect(backend.problems()).toEqual([expect.stringMatching(problem)])
  })

  test('a batch that is too large, or holds an unknown hash, is refused whole', async () => {
    backend.setMaxBatchSize(1)
    expect(await ask([time, balance])).toMatchObject({ errorCode: 'INVALID_REQUESTS_NUMBER', maxSize: 1 })
    // A single item keeps within the limit of 1 set above, so this refusal can only come from the
    // hash.
    expect(await ask([{ id: 'a', qKey: '0-1' }])).toMatchObject({ errorCode: 'UNKNOWN_REQUEST_HASH', requestId: 'a' })
  })

  test('an unknown translation key is left out and reported', async () => {
    backend.setTexts({ KNOWN: 'Known' })
    const answer = await ask([
      entry('getTranslations', 'translations { value }', { options: { keys: ['KNOWN', 'NEW'] } }),
    ])
    expect(answer.getTranslations.data.queries.it.data.translations).toEqual([{ value: 'Known' }])
    expect(backend.problems()).toEqual(['Missing translation NEW'])
  })

  test('a patch of the site configuration keeps its neighbours, and a reset undoes it', async () => {
    const read = async () =>
      (await ask([entry('getSiteConfig', 'webSockets { isEnabled isBalanceEnabled }')])).getSiteConfig.data.queries.it
        .data
    backend.patchSiteConfig({ webSockets: { isEnabled: false } })
    expect(await read()).toEqual({ webSockets: { isEnabled: false, isBalanceEnabled: true } })
    // Called here, besides the one before each test, because its effect is what the next line
    // checks.
    backend.reset()
    expect(await read()).toEqual({ webSockets: { isEnabled: true, isBalanceEnabled: true } })
  })
})

describe('sessions', () => {
  test.each([DEMO_CUSTOMER.email, DEMO_CUSTOMER.phone, DEMO_CUSTOMER.login])(
    'a login as %s holds on its own origin only',
    async (username) => {
      const [cookie] = (await post([login(username, DEMO_CUSTOMER.password)])).headers.getSetCookie()
      expect((await ask([balance], { cookie })).getBalance.data.queries.it.data).toEqual({ balance: 1000 })
      // Node's `fetch` keeps no cookies, and the test passes this one by hand. So it is the
      // backend that turns the session down on the second origin, not a client that holds the
      // cookie back.
      const elsewhere = await ask([balance], { cookie, origin: backend.origins.second })
      expect(elsewhere.getBalance.errors[0].extensions.errorCode).toBe('ACCESS_DENIED')
    },
  )

  test("another customer's password is refused", async () => {
    // The password is a real one, but of the other customer, so it must be checked against the
    // account that is named.
    const answer = await ask([login(DEMO_CUSTOMER.email, SECOND_CUSTOMER.password)])
    expect(answer.doLogin.errors[0].extensions.errorCode).toBe('LOGIN_BY_EMAIL_FAILED')
  })
})

describe('faults', () => {
  test('a fault keeps to its operation, its origin and its number of turns', async () => {
    backend.addFault({ operation: 'getTimestamp', origin: 'first', times: 1, status: 503 })
    // The order matters, and each `await` ends before the next request starts. The first request
    // has another operation and the second another origin, so neither uses up the single turn. The
    // third takes it and gets the 503, and the fourth finds none left.
    const statuses = [
      (await post([balance])).status,
      (await post([time], { origin: backend.origins.second })).status,
      (await post([time])).status,
      (await post([time])).status,
    ]
    expect(statuses).toEqual([200, 200, 503, 200])
    // Three of the four requests asked for the time. The one answered with 503 counts among them.
    expect(backend.inputsOf('getTimestamp')).toHaveLength(3)
  })

  test.each([
    { drop: 'before', isHandled: false },
    { drop: 'after', isHandled: true },
  ] as const)('a request dropped $drop handling has its effect: $isHandled', async ({ drop, isHandled }) => {
    const cookie = sessionCookie()
    backend.addFault({ operation: 'logout', drop })
    // The client sees a broken connection in both cases, so only a later request can tell whether
    // the logout took place.
    await expect(post([entry('logout', 'result', { root: 'mutations' })], { cookie })).rejects.toThrow()
    // An error for the balance means that the session is gone, and so that the logout was handled
    // before the connection dropped.
    expect('errors' in (await ask([balance], { cookie })).getBalance).toBe(isHandled)
  })

  test('a held answer is the one from before the wait', async () => {
    backend.addFault({ operation: 'getBalance', hold: true })
    // Not awaited yet, as the answer comes only after `release` below.
    const answer = ask([balance], { cookie: sessionCookie() })
    // Without this wait the balance could change before the request is handled, and the answer
    // would rightly be 5.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    backend.setBalance(5)
    backend.release()
    expect((await answer).getBalance.data.queries.it.data.balance).toBe(1000)
  })

  test('a rewritten answer is what the client gets', async () => {
    backend.addFault({ path: '/api-2/time', rewrite: (answer, { method }) => [method, typeof answer] })
    expect(await (await fetch(`${backend.origin}/api-2/time`)).json()).toEqual(['GET', 'number'])
  })

  test('controls are served over HTTP too', async () => {
    const fault = { path: '/api-2/time', error: { errorCode: 'IP_BLOCKED' } }
    // The body is the list of the control's arguments, which is why the single fault stands in an
    // array, as 5 does in `[5]` below.
    await fetch(`${backend.origin}/__control/addFault`, { method: 'POST', body: JSON.stringify([fault]) })
    expect(await (await fetch(`${backend.origin}/api-2/time`)).json()).toMatchObject({ errorCode: 'IP_BLOCKED' })
  })

  // `left` tells whether the control ran: 5 if it did, the initial 1000 if not. A host name that
  // merely begins with `localhost` is refused, and so is a foreign `host`, even next to a local
  // `origin`.
  test.each([
    { headers: { origin: 'http://localhost:5173' }, status: 200, left: 5 },
    { headers: { origin: 'https://other.example' }, status: 403, left: 1000 },
    { headers: { origin: 'http://localhost.other.example' }, status: 403, left: 1000 },
    { headers: { origin: 'null' }, status: 403, left: 1000 },
    { headers: { host: 'other.example', origin: 'http://localhost' }, status: 403, left: 1000 },
    { headers: { host: 'other.example' }, status: 403, left: 1000 },
  ])('a control that comes with $headers is answered $status', async ({ headers, status, left }) => {
    const sent = request(`${backend.origin}/__control/setBalance`, { method: 'POST', headers }).end('[5]')
    const [answer] = await once(sent, 'response')
    // `resume` throws the unread body away, so that the response can end, and returns the response
    // itself.
    expect(answer.resume().statusCode).toBe(status)
    expect((await ask([balance], { cookie: sessionCookie() })).getBalance.data.queries.it.data.balance).toBe(left)
  })
})

describe('files of a build', () => {
  const distDir = mkdtempSync(join(tmpdir(), 'build-'))
  mkdirSync(join(distDir, 'assets'))
  writeFileSync(join(distDir, 'secret.txt'), 'secret')
  // The `é` takes two bytes in UTF-8: the text has 5 characters but 6 bytes, so a length counted
  // in characters would cut it short.
  writeFileSync(join(distDir, 'assets/a-1.js'), 'let é')
  // Left as a promise, which each user awaits, so the tests can be declared before the server is
  // up.
  const server = startBackend({ distDir })
  const get = async (path: string, headers: HeadersInit = {}) => fetch((await server).origin + path, { headers })
  afterAll(async () => {
    await (await server).close()
    rmSync(distDir, { recursive: true })
  })

  test('an asset comes from memory exactly as from the disk', async () => {
    const headers = { origin: 'http://localhost:5173' }
    const fromMemory = await get('/assets/a-1.js', headers)
    const fromDisk = await get('/assets/a-1.js?', headers)
    expect(await fromMemory.text()).toBe('let é')
    expect(await fromDisk.text()).toBe('let é')
    // The date is left out because the two answers may fall in different seconds.
    const headersOf = ({ headers }: Response) => [...headers].filter(([name]) => name !== 'date')
    expect(headersOf(fromMemory)).toEqual(headersOf(fromDisk))
  })

  test('a fault hits it all the same, and no name leads out of its folder', async () => {
    const { addFault } = await server
    addFault({ path: '/assets/a-1', times: 1, status: 503 })
    // The file `secret.txt` does exist one folder above `assets`, so its 404 means refused, not
    // missing. The slash is encoded because `fetch` would resolve a plain `../` before sending.
    const paths = ['/assets/a-1.js', '/assets/a-1.js', '/assets/b.js', '/assets/..%2fsecret.txt']
    const statuses: number[] = []
    // One at a time, since the first request has to be the one that uses up the fault.
    for (const path of paths) statuses.push((await get(path)).status)
    expect(statuses).toEqual([503, 200, 404, 404])
  })
})

describe('the socket', () => {
  const connect = (cookie = '') =>
    new WebSocket(`${backend.origin.replace('http', 'ws')}/subscriptions?skin=mirk`, { headers: { cookie } })

  test("brings the selected fields of the customer's own events", async () => {
    const socket = connect(sessionCookie())
    const frames: unknown[] = []
    // Listens before the socket opens, so that no frame is missed.
    socket.on('message', (text) => frames.push(JSON.parse(String(text))))
    await once(socket, 'open')
    const query = 'subscription onBalanceChange { onBalanceChange { availableBalance } }'
    socket.send(JSON.stringify({ type: 'connection_init', payload: {} }))
    socket.send(JSON.stringify({ type: 'start', id: 'onBalanceChange', payload: { query } }))
    // Once the backend has the subscription, a change of balance has somebody to go to. Changed
    // earlier, it could pass unseen.
    await eventually(() => expect(backend.receivedFrames('start')).toHaveLength(1))

    // The other customer's change comes first, so if it leaked, its frame would be among those
    // collected by the time the socket closes.
    backend.setBalance(1, SECOND_CUSTOMER.email)
    backend.setBalance(2)
    backend.dropSockets(1000)
    // Frames sent before the close arrive before it, so the list is complete here without a pause
    // of guessed length.
    await once(socket, 'close')
    expect(frames.slice(0, 2)).toEqual([
      { type: 'connection_ack', payload: { expiresAt: expect.any(Number) } },
      { type: 'ka' },
    ])
    expect(frames.filter((frame) => Object(frame).type === 'data')).toEqual([
      { type: 'data', id: 'onBalanceChange', payload: { data: { onBalanceChange: { availableBalance: 2 } } } },
    ])
  })

  test('can be refused', async () => {
    backend.refuseSockets()
    // `once` rejects when the socket emits an error, and the message of that error names the HTTP
    // status of the refused handshake.
    await expect(once(connect(), 'open')).rejects.toThrow('503')
  })
})

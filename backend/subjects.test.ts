/*
 * Tests what subjects do together: hearing of bets and refusing them, grants won by a PIN or a
 * code, rows merged into shared menus, and captions that need a German text. Most tests start a
 * whole app through setUpApp, some with extra subjects; the menu test builds a bare world from
 * stubs. Where a test needs a server function directly, callOn makes the call for it from a world
 * and a session.
 */
import { describe, expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { OtpCodePlace, PinCodePlace } from '@/api/enums/auth'
import { BetErrorCode } from '@/api/enums/bets'
import { doSendOtpCodePhone, doVerifyOtpCode } from '@/api/operations/auth/otp'
import { doVerifyPinCode } from '@/api/operations/auth/pinCode'
import { installCookieJar } from '@testing/installCookieJar'
import { setUpApp } from '@testing/setUpApp'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from './accounts/demoCustomers'
import { GRANT_LIFE, hasGrant, spendGrant } from './auth/grants'
import { requirePinGrant } from './auth/pin-code/pinCode'
import { defineSubject, type Subject } from './core/defineSubject'
import { type Call, openSession, type Session } from './core/sessions'
import { createWorld, useClock, type World } from './core/world'
import { SELECTIONS } from './line/fixtures'
import { GERMAN_CAPTIONS } from './system/german'
import { getNavigation } from './system/navigation'

/**
 * A call is the world's own members plus a session, so an existing call can also be passed as the
 * world to get a second one with another session.
 */
const callOn = (world: World, session: Session): Call => ({ ...world, session, origin: '', headers: {} })

// Never run: the type check is what tests these.
void (() => {
  // Spread in from a variable because TypeScript doesn't report surplus properties that come from
  // a spread; the error has to come from the types of defineSubject. Each expected error fails the
  // type check itself if the code below it compiles.
  const misnamed = { getBalanse: () => ({}) }
  // @ts-expect-error -- the client has no such operation
  defineSubject({ name: '', operations: { getBalance: () => ({}), ...misnamed } })
  // @ts-expect-error -- the input has no such field
  defineSubject({ name: '', operations: { doVerifyPinCode: ({ pin }) => ({ result: pin }) } })
  // @ts-expect-error -- a balance is a number
  defineSubject({ name: '', operations: { getBalance: () => ({ balance: '1' }) } })
})

describe('a subject and the bets', () => {
  const selections = [SELECTIONS.liveHome]

  // toMatchObject also compares the length of the lists, so a stake reported twice would fail
  // here. The free bet is placed second but settles first, and the expected order relies on that.
  test('hears of each stake and its end once, with the wallet that paid', async () => {
    const on = { stakeTaken: vi.fn(), stakeSettled: vi.fn() }
    const { backend } = await setUpApp({ extraSubjects: [{ name: 'listener', on }] })
    const betId = backend.placeBet({ selections, stake: 20 })
    backend.placeBet({ selections, freeBetId: backend.grantFreeBet() })
    // A final score of 0:5 makes both bets on the home side lose.
    backend.endEvent(SELECTIONS.liveHome.event, [0, 5])

    expect(on.stakeTaken.mock.calls.map(([, stake]) => stake)).toMatchObject([
      { product: 'sport', betId, amount: 20, wallet: 'main', customer: { login: DEMO_CUSTOMER.login } },
      { amount: 10, wallet: 'freebet' },
    ])
    expect(on.stakeSettled.mock.calls.map(([, stake]) => stake)).toMatchObject([
      { wallet: 'freebet', result: 'lost', payout: 0 },
      { betId, result: 'lost', payout: 0 },
    ])
  })

  test('can refuse one before any money moves', async () => {
    const stakeTaken = vi.fn()
    const objection = { errorCode: BetErrorCode.LIMIT_EXCEEDED, message: 'Too much' }
    // The check returns an objection to refuse and undefined to let the bet pass.
    const guard: Subject = {
      name: 'guard',
      on: { stakeTaken },
      checks: { bet: (_, { amount }) => (amount > 10 ? objection : undefined) },
    }
    const { backend } = await setUpApp({ extraSubjects: [guard] })

    // The two stakes lie on either side of the limit: 11 is more than 10 and is refused, 10 is not
    // and goes through.
    expect(() => backend.placeBet({ selections, stake: 11 })).toThrow('Too much')
    backend.placeBet({ selections, stake: 10 })
    // Only the accepted 10 has left the balance of 1000; had the refused bet been charged too, 979
    // would remain.
    expect(backend.balanceOf()).toBe(990)
    expect(stakeTaken).toHaveBeenCalledOnce()
  })
})

describe('a grant', () => {
  // The same cookie goes into the jar for the client's operations and opens the session for direct
  // calls. Both sides therefore share one session, and a grant won through the client can be seen
  // on the call.
  async function setUp() {
    const { backend } = await setUpApp()
    const { name, value } = backend.createSession()
    installCookieJar().set(name, value)
    return { backend, call: callOn(backend.world, openSession(backend.world, 'first', `${name}=${value}`)) }
  }

  test('for a PIN holds for one place, session and customer, and not for long', async () => {
    const { backend, call } = await setUp()
    const place = PinCodePlace.SELF_EXCLUSION
    const verify = (code: string) => doVerifyPinCode(useGraphqlClient(), { options: { code, place } })
    // As long as no PIN is set, none is asked for.
    expect(() => requirePinGrant(call, place)).not.toThrow()

    backend.setLoginSecrets({ pinCode: '135790' })
    await expect(verify('000000')).rejects.toThrow()
    expect(() => requirePinGrant(call, place)).toThrow('Please enter your PIN')
    await verify('135790')
    expect(() => requirePinGrant(call, place)).not.toThrow()
    // The grant counts for the place it was verified for and not for another.
    expect(hasGrant(call, { pin: PinCodePlace.WITHDRAWAL })).toBe(false)
    // A copy with the same id and fields has no grant: it belongs to the session object itself.
    expect(hasGrant(callOn(call, { ...call.session }), { pin: place })).toBe(false)

    call.session.customerLogin = SECOND_CUSTOMER.login
    expect(hasGrant(call, { pin: place })).toBe(false)
    // Back to the first customer, so that the last check can fail only because of the time.
    call.session.customerLogin = DEMO_CUSTOMER.login
    // Moves the world's clock forward by the whole life of a grant instead of waiting.
    useClock(call).shift += GRANT_LIFE
    expect(hasGrant(call, { pin: place })).toBe(false)
  })

  test('for a code is no PIN, and can be spent once', async () => {
    const { backend, call } = await setUp()
    const place = OtpCodePlace.WITHDRAWAL
    await doSendOtpCodePhone(useGraphqlClient(), { options: { place } })
    await doVerifyOtpCode(useGraphqlClient(), { options: { place, code: backend.lastSent()?.secret ?? '' } })

    // A code and a PIN for the same purpose are kept apart, though both places are called
    // WITHDRAWAL.
    expect(hasGrant(call, { pin: PinCodePlace.WITHDRAWAL })).toBe(false)
    // The list is evaluated from left to right: the first call uses the grant up, and the second
    // finds none.
    expect([spendGrant(call, { code: place }), spendGrant(call, { code: place })]).toEqual([true, false])
  })
})

test("subjects put their rows into each other's menus, whichever comes first", () => {
  const sections = [
    { id: 'unused', children: [] },
    { id: 'money', children: [] },
    { id: 'account', children: [{ id: 'history' }, { id: 'settings' }] },
  ]
  // The first stub asks for a place after history before the owner has brought that row, so
  // positions can't be resolved in the order the subjects arrive.
  const { world } = createWorld({ first: '', second: '' }, [
    { name: 'early', navigation: { MENU: [{ id: 'limits', after: 'history' }] } },
    { name: 'owner', navigation: { MENU: sections } },
    {
      name: 'late',
      // A function instead of a list lets the rows depend on the call; the session id as row id
      // proves that it was passed in.
      navigation: ({ session }) => ({
        MENU: [
          { id: 'bell', after: 'history' },
          { id: 'timer', before: 'limits' },
          { id: session.id, under: 'money' },
          { id: 'hidden', under: 'unused', audience: 'customer' },
          { id: 'lost', after: 'absent' },
        ],
      }),
    },
  ])

  // limits and bell both want to follow history and stay in the order of their subjects, then
  // timer goes right before limits. The unused section vanishes because its only row is for
  // customers and the visitor isn't one, and the row that refers to an absent one is dropped.
  expect(JSON.parse(getNavigation({}, callOn(world, { id: 'visitor' })).navigation).MENU).toEqual([
    { id: 'money', children: [{ id: 'visitor' }] },
    { id: 'account', children: ['history', 'timer', 'limits', 'bell', 'settings'].map((id) => ({ id })) },
  ])
})

test('every caption of the menus has its German', async () => {
  const { backend } = await setUpApp()
  // Guests and customers are both asked, as rows can be limited to one audience.
  const captions = [undefined, DEMO_CUSTOMER.login].flatMap((customerLogin) => {
    const { navigation } = getNavigation({}, callOn(backend.world, { id: 'visitor', customerLogin }))
    // Searches the JSON text instead of walking the tree, so captions are found at any depth. A
    // key that ends in Badge counts as well: "newBadge":"New" yields New.
    return [...navigation.matchAll(/"(?:caption|label|\w+Badge)":"([^"]+)"/g)].map(([, caption = '']) => caption)
  })
  // Without this an empty list of captions, say after a renamed key, would pass the next check
  // unnoticed.
  expect(captions).toContain('Withdraw')
  // Comparing a filtered list with an empty one makes a failure name the captions that lack a
  // translation.
  expect(captions.filter((caption) => !(caption in GERMAN_CAPTIONS))).toEqual([])
})

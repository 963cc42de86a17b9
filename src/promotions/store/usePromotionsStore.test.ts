/*
 * Checks the promotions store against a test backend that can hold, break or lose an answer, so
 * that the order of events is set by the test rather than by chance. A usual case sets a fault,
 * starts a call without awaiting it, waits until heldCount shows it at the backend, does something
 * else and then releases it. The participation cases with timed reloads also replace the timers,
 * and fire the reloads by hand.
 */
import { describe, expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { CategoryType, PromotionActionButtonType, Rating } from '@/api/enums/promotions'
import { doSelfExclusion } from '@/api/operations/customer/limits'
import { GqlApiPromotionIsUnavailableError, GqlApiPromotionNotFoundError } from '@/api/errors/subRequestErrors'
import { doMarkAsShownMutation, getLinkedPromotionsByEgsGame } from '@/api/operations/promotions/gamePromotions'
import { Timer } from '@/kernel/time/Timer'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { PROMOS } from '@backend/promotions/catalogue'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { getCustomerPromotionsCount } from './customerPromotions'

const BONUS = PROMOS.sportBonus.actionUrl
const JOIN = { actionUrl: BONUS, buttonType: PromotionActionButtonType.PARTICIPATE }
/**
 * 1500 is the wait between the settling reloads, the others are the doubled delays of the polling.
 * They must match the constants of useParticipation, as a timer with another delay is passed on to
 * the real one.
 */
const POLL_DELAYS = [1500, 3000, 6000, 12_000, 24_000]

/** Holds the timers of the participation back, so that a test fires them one by one. */
function catchPolls() {
  // The real functions are taken before the spies replace them; calling Timer.setTimeout inside
  // the mock would call the mock again.
  const { setTimeout, clearTimeout } = Timer
  const polls = { next: undefined as { delay: number; fire(): void } | undefined }
  vi.spyOn(Timer, 'setTimeout').mockImplementation((fire, delay = 0) => {
    if (!POLL_DELAYS.includes(delay)) return setTimeout(fire, delay)
    polls.next = { delay, fire }
    // A marker in place of a timer id, by which the clearTimeout below knows a held poll from a
    // real timer.
    return -1
  })
  vi.spyOn(Timer, 'clearTimeout').mockImplementation((id) =>
    id === -1 ? void (polls.next = undefined) : clearTimeout(id),
  )

  /** Fires the pending one, waits until the next is planned or `isOver` holds, and gives its delay. */
  async function fire(isOver = () => false) {
    const { next } = polls
    // Emptied before firing, so a poll found here afterwards is one that the reload has planned.
    polls.next = undefined
    next?.fire()
    await eventually(() => expect(!!polls.next || isOver()).toBe(true))
    return next?.delay
  }
  // The same object is returned with fire added, so next stays current; a spread copy would keep
  // the value of this moment.
  return Object.assign(polls, { fire })
}

async function startJoining() {
  const { backend, store } = await setUpPromotions()
  const polls = catchPolls()
  // Long enough that the participation stays in processing until a test calls joinPromotion.
  backend.setSettlingTime(600_000)
  await store.loadPromotionDetailsWithPolling({ actionUrl: BONUS, initial: true })
  await store.doButtonMutationAction(JOIN)
  return { backend, store, polls }
}

describe('lists', () => {
  test('details are laid over a listed record, and a later list leaves them', async () => {
    const { store } = await setUpPromotions()
    await store.fetchPromotions({})
    store.setOpenedActiveUrl(BONUS)
    // A listed record has no actionButton yet, so the status is loading although the promotion is
    // known.
    expect(store.detailsStatus).toBe('loading')
    await store.loadPromotionDetails(BONUS)
    await store.getPromotionsByCategoryType(CategoryType.ARCHIVED)
    await store.fetchPromotions({})
    expect(store.promotion).toMatchObject({
      shortBannerUrl: expect.any(String),
      actionButton: { buttonType: 'PARTICIPATE' },
    })
    expect(store.archivedPromotions).toContain(PROMOS.archived.actionUrl)
    expect(store.allPromos.map(({ promotionId }) => promotionId)).not.toContain(PROMOS.archived.actionUrl)
  })

  test('an answer counts for the category that asked for it', async () => {
    const { backend, store } = await setUpPromotions()
    backend.addFault({ operation: 'getPromotions', hold: true, times: 1 })
    const slow = store.getPromotionsByCategoryId('bonuses')
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // The two categories have guards of their own, so this request does not overtake the held one.
    // That answer still arrives, and goes under bonuses while tournaments is active.
    await store.getPromotionsByCategoryId('tournaments')
    backend.release()
    await slow
    expect(store.getActivePromotions).toContain(PROMOS.sportTournament.actionUrl)
    expect(store.getActivePromotions).not.toContain(BONUS)
  })

  test('a failure that comes after a newer answer does not empty its list', async () => {
    const { backend, store } = await setUpPromotions()
    backend.addFault({ operation: 'getPromotions', hold: true, error: { errorCode: 'BROKEN' }, times: 1 })
    const slow = store.getPromotionsByCategoryId('tournaments')
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // After a mutation the client asks again, and no longer waits for the earlier call.
    await store.promotionRate({ id: String(PROMOS.sportBonus.id), rating: Rating.POSITIVE })
    await store.getPromotionsByCategoryId('tournaments')
    backend.release()
    // Resolves although its answer was an error: the overtaken failure never reaches the catch in
    // loadList, which would have stored an empty list under tournaments.
    await slow
    expect(store.getActivePromotions).toContain(PROMOS.sportTournament.actionUrl)
  })

  test('the categories that name a customer’s promotions do not come back after the session has ended', async () => {
    const { backend, store } = await setUpPromotions()
    backend.joinPromotion(BONUS)
    backend.addFault({ operation: 'getPromotionNavigationConfig', hold: true, times: 1 })
    const late = store.refreshPromotionsNavigation()
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // The session ends while the answer with the joined promotion is still held.
    useAuthStore().setLoggedIn(false)
    backend.release()
    await late
    expect(getCustomerPromotionsCount(useNavigationItemsStore().promotionCategoriesNavigationItems)).toBe(0)
  })
})

describe('details', () => {
  test('only an unknown or unavailable promotion rejects; another failure is a state that a reload heals', async () => {
    const { backend, store } = await setUpPromotions()
    // A name that plain objects inherit, so a lookup in an object by this key could find something
    // that is no promotion.
    await expect(store.loadPromotionDetails('constructor')).rejects.toBeInstanceOf(GqlApiPromotionNotFoundError)
    await expect(store.loadPromotionDetails(PROMOS.unavailable.actionUrl)).rejects.toBeInstanceOf(
      GqlApiPromotionIsUnavailableError,
    )
    // The fault is used up by the first load, so the second succeeds; its answer brings the button
    // that makes the status ready.
    backend.addFault({ operation: 'getPromotionDetails', error: { errorCode: 'BROKEN' }, times: 1 })
    await store.loadPromotionDetails(BONUS)
    expect(store.detailsStatus).toBe('failed')
    await store.loadPromotionDetails(BONUS)
    expect(store.detailsStatus).toBe('ready')
  })

  test('a logout takes the customer out of every record, and drops what is under way', async () => {
    const { backend, store } = await setUpPromotions()
    backend.joinPromotion(BONUS)
    await store.promotionRate({ id: String(PROMOS.sportBonus.id), rating: Rating.POSITIVE })
    await Promise.all([store.fetchPromotions({}), store.loadPromotionDetails(BONUS)])
    expect(store.promotion).toMatchObject({
      customerRating: 'POSITIVE',
      isCustomerParticipating: true,
      sportBonus: { wagerActive: true },
    })

    backend.addFault({ operation: 'getPromotionDetails', hold: true })
    const late = store.loadPromotionDetails(BONUS)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // Not awaited before the release, so the held details come back while the logout is under way.
    const logout = useUserStore().logout()
    backend.release()
    await Promise.all([late, logout])
    // The record itself is kept, with its name, and the fields of the customer are set to null.
    expect(store.promotion).toMatchObject({
      name: 'Kick-off bonus',
      customerRating: null,
      isCustomerParticipating: null,
      sportBonus: null,
    })
    // Undefined rather than false, as the logout clears the map of participations and the late
    // answer must not fill it again.
    expect(store.isCustomerParticipating).toBeUndefined()
  })
})

describe('participation', () => {
  test('one that stays in processing is reloaded four times, ever more slowly', async () => {
    const { store, polls } = await startJoining()
    const delays = []
    while (polls.next) delays.push(await polls.fire(() => !store.isParticipationSettling))
    // The first reload is planned by startJoining. After the one at 24000 the next delay would be
    // 48000, above the limit of 30000, so the settling ends and the loop finds no poll.
    expect(delays).toEqual([3000, 6000, 12_000, 24_000])
    expect(store.settlingButton).toBeNull()
  })

  test('one that is processed is reloaded three more times, and grants its bonus once', async () => {
    const { backend, store, polls } = await startJoining()
    backend.joinPromotion(BONUS)
    const delays = []
    while (polls.next) delays.push(await polls.fire(() => !store.isParticipationSettling))
    // The reload at 3000 finds the button processed. From there the counter goes from 3 to 0, one
    // for each planned reload of 1500, and the following plan stops.
    expect(delays).toEqual([3000, 1500, 1500, 1500])

    // The promotion is joined already; pressing and asking for the bonus again must leave a single
    // bonus at the backend.
    await store.doButtonMutationAction(JOIN)
    await store.bonusParticipation({ actionId: String(PROMOS.sportBonus.id), lbType: BonusCampaignType.SPORT })
    expect(store.promotion?.actionButton).toMatchObject({ buttonType: 'ON_BONUS_WALLET', value: 20 })
    expect(backend.bonusesOf().filter(({ actionUrl }) => actionUrl === BONUS)).toHaveLength(1)
    expect(getCustomerPromotionsCount(useNavigationItemsStore().promotionCategoriesNavigationItems)).toBe(1)
  })

  test('a timed reload leaves another open promotion open, and a logout ends the reloads', async () => {
    const { store, polls } = await startJoining()
    await store.loadPromotionDetails(PROMOS.cashback.actionUrl)
    // Without isOver this waits for the next plan, which shows that the reload has run; as it is
    // not an initial load, cashback stays open.
    await polls.fire()
    expect(store.promotion?.name).toBe(PROMOS.cashback.name)
    await useUserStore().logout()
    expect(polls.next).toBeUndefined()
  })

  test('a press goes out once, and after a lost answer the details tell what has happened', async () => {
    const { backend, store } = await setUpPromotions()
    backend.setSettlingTime(600_000)
    await store.loadPromotionDetails(BONUS)
    backend.addFault({ operation: 'doButtonMutation', status: 502, isHandled: true })
    // Holding the details keeps the first press pending after its lost answer, which is the time
    // in which a second one must not go out.
    backend.addFault({ operation: 'getPromotionDetails', hold: true, times: 1 })
    const first = store.doButtonPress(JOIN)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    expect(await store.doButtonPress(JOIN)).toBeUndefined()
    backend.release()
    expect((await first)?.status).toBe('unknown')
    expect(backend.inputsOf('doButtonMutation')).toHaveLength(1)
    // The backend had carried out the mutation, so the reloaded button differs from the pressed
    // one.
    expect(store.promotion?.actionButton?.buttonType).toBe('PARTICIPATION_PROCESSING')
  })

  test('while one promotion is followed, the next can be joined', async () => {
    const { backend, store } = await setUpPromotions()
    backend.addFault({ operation: 'getPromotionDetails', hold: true, times: 1 })
    const first = store.doButtonPress(JOIN)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    await store.loadPromotionDetails(PROMOS.sportTournament.actionUrl)
    // The pending press belongs to the bonus, while this flag looks at the opened tournament.
    expect(store.isDoingActionButton).toBe(false)
    const second = store.doButtonPress({ ...JOIN, actionUrl: PROMOS.sportTournament.actionUrl })
    expect(store.isDoingActionButton).toBe(true)
    backend.release()
    expect([(await first)?.status, (await second)?.status]).toEqual(['done', 'done'])
  })

  test('a customer who must be identified first is told so', async () => {
    const { backend, store } = await setUpPromotions()
    backend.patchCustomerData({ ident: { canGamble: false } })
    await store.bonusParticipation({ actionId: String(PROMOS.freeBet.id), lbType: BonusCampaignType.SPORT })
    expect(useDialogsStore().queue.map(({ dialog }) => dialog.dataTestId)).toEqual(['identification-needed'])
  })

  test('a customer who has excluded themselves is told so', async () => {
    const { store } = await setUpPromotions()
    await doSelfExclusion(useGraphqlClient(), { options: { months: 1 } })
    await store.bonusParticipation({ actionId: String(PROMOS.freeBet.id), lbType: BonusCampaignType.SPORT })
    expect(useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)).toEqual([
      expect.stringContaining('You have excluded yourself'),
    ])
  })
})

describe('a guest on an unknown promotion', () => {
  test('gets one dialog on leaving the login, and a later login does not lead back there', async () => {
    const { store } = await setUpPromotions({})
    // Nothing was marked as unavailable, so the hook opens no dialog.
    useAuthHooks().showUnavailablePromotion?.()
    expect(useDialogsStore().queue).toEqual([])

    store.setPromotionAvailability(false)
    useAfterLoginUrl().push('/promo/sport/nothing')
    useAuthHooks().showUnavailablePromotion?.()
    // The hook has opened the dialog already; a second request is dropped while that one is shown.
    store.showErrorNotFound()
    expect(useDialogsStore().queue.map(({ dialog }) => dialog.dataTestId)).toEqual(['promo-error'])
    // Opening the dialog took the address away, so nothing is left to return to.
    expect(useAfterLoginUrl().pop()).toBe('')
  })

  test('starts afresh after a login', async () => {
    const { store } = await setUpPromotions({})
    store.setPromotionAvailability(false)
    await logIn()
    expect(store.isPromotionAvailable).toBe(true)
  })
})

test('only the tournament game has a notice, until it is closed', async () => {
  await setUpPromotions()
  const client = useGraphqlClient()
  const ask = async (gameId: string) => (await getLinkedPromotionsByEgsGame(client, { options: { gameId } })).promotions
  expect(await ask(GAMES.slot.id)).toEqual([])
  expect(await ask(GAMES.tournament.id)).toMatchObject([
    { prizePool: { amount: { value: 4000 }, freespinCount: 1100 } },
  ])
  // Closes the notice for this game; the same question then gives an empty list.
  await doMarkAsShownMutation(client, {
    options: { gameId: GAMES.tournament.id, actionUrl: PROMOS.casinoTournament.actionUrl, hideGameForever: true },
  })
  expect(await ask(GAMES.tournament.id)).toEqual([])
})

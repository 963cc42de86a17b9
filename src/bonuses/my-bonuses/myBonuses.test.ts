import { type DOMWrapper, mount } from '@vue/test-utils'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import {
  AvailableBonusType,
  BonusCampaignType,
  BonusStatus,
  BonusStep,
  RequirementType,
  RequirementValueType,
} from '@/api/enums/bonuses'
import type { CustomerBonus, CustomerBonusRequirement } from '@/api/types/bonuses/bonuses'
import { Timer } from '@/kernel/time/Timer'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { CAMPAIGNS } from '@backend/bonuses/campaigns'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import ProfileBonusesRoutePage from './page/ProfileBonusesRoutePage.vue'
import { useProfileBonusesStore } from './useProfileBonusesStore'

const PAGES = {
  [RouteName.BONUSES]: '/bonuses',
  [RouteName.DEPOSITS]: '/deposits',
  [RouteName.CUSTOMER_VERIFICATION]: '/verify',
  [RouteName.CMS_PROMO_TERMS]: '/terms/:cmsKey',
  [RouteName.SPORTLINE_TOP_EVENTS]: '/top',
  [CasinoRouteName.CASINO_LOBBY]: '/casino/:groupUrl?',
  [CasinoRouteName.CASINO_LIVE_LOBBY]: '/live-casino/:groupUrl?',
}

const plain = (element: Pick<DOMWrapper<Element>, 'text'>) => element.text().replace(/\s+/g, ' ')

async function openPage(prepare: (backend: Backend) => unknown, address = '/#/bonuses') {
  vi.stubGlobal('dataLayer', [])
  const { app, backend } = await setUpApp({ session: true })
  prepare(backend)
  await feedBootAnswers()
  const router = await setUpRouter(
    app,
    (routes) => Object.entries(PAGES).map(([name, path]) => routes.addRoute({ name, path, component: blankPage })),
    { history: [address] },
  )
  const store = useProfileBonusesStore()
  await Promise.all([store.fetchBonuses(), useUserStore().loadCustomerData()])
  const page = mount(ProfileBonusesRoutePage)
  onTestFinished(() => page.unmount())
  await eventually(() => expect(page.text()).not.toContain('_____'))

  const labels = () => page.findAll('button').map(plain)
  async function tap(label: string) {
    await eventually(() => expect(labels().join()).toContain(label))
    const buttons = page.findAll('button')
    await (
      buttons.find((button) => plain(button) === label) ?? buttons.find((button) => plain(button).includes(label))
    )?.trigger('click')
  }
  return { backend, router, store, page, labels, tap }
}

const showing = (fields: Partial<CustomerBonus>) => (backend: Backend) =>
  backend.setBonuses({ bonuses: [{ bonusId: 1, campaignId: 7, campaignType: BonusCampaignType.EGS, ...fields }] })

function needs(type: RequirementType, requiredValue?: string, currentValue?: string): CustomerBonusRequirement {
  return { type, requiredValue, currentValue, name: 'Do this', satisfied: false, valueType: RequirementValueType.MONEY }
}

const offer = (...requirements: CustomerBonusRequirement[]) => ({ step: BonusStep.REQUIREMENTS, requirements })
const wager = (...requirements: CustomerBonusRequirement[]) => ({ step: BonusStep.WAGER, requirements })
const { DEPOSIT, CONFIRMATION, COMPLEX, BET_AMOUNT, CLOSE_ACTIVE_BONUS, IDENTIFICATION } = RequirementType
const refusable = { refuseAvailable: true }

describe('a card', () => {
  test.each<{ name: string; bonus: Partial<CustomerBonus>; buttons: string[]; shows?: string; hides?: string }>([
    {
      name: 'a deposit',
      bonus: offer(needs(DEPOSIT, '100', '0')),
      buttons: ['Deposit at least $ 100'],
      hides: 'Do this',
    },
    { name: 'any deposit', bonus: offer(needs(DEPOSIT, '0')), buttons: ['Deposit any amount'] },
    {
      name: 'a refusable deposit',
      bonus: { ...offer(needs(DEPOSIT, '100')), ...refusable },
      buttons: ['Deposit', 'Refuse bonus'],
      shows: '$ 100 to start',
    },
    {
      name: 'a confirmation',
      bonus: { ...offer(needs(DEPOSIT, '5'), needs(CONFIRMATION)), ...refusable },
      buttons: ['Take part'],
    },
    { name: 'an identification', bonus: offer(needs(IDENTIFICATION)), buttons: ['Verify identity'] },
    {
      name: 'a customer who is known',
      bonus: offer({ ...needs(IDENTIFICATION), satisfied: true }),
      buttons: ['Play'],
    },
    {
      name: 'a choice',
      bonus: { ...offer(needs(COMPLEX, '5', '0')), stepCount: 2 },
      buttons: ['Choose a bonus'],
      hides: '/',
    },
    {
      name: 'a blocked offer',
      bonus: offer(needs(CLOSE_ACTIVE_BONUS, '1', '0')),
      buttons: [],
      shows: 'Do this',
      hides: '/',
    },
    {
      name: 'a wager with cents',
      bonus: wager(needs(BET_AMOUNT, '150.5', '0')),
      buttons: ['Play'],
      shows: '0.00/$ 150.50',
    },
    { name: 'a whole wager', bonus: wager(needs(BET_AMOUNT, '100', '20')), buttons: ['Play'], shows: '20/$ 100' },
    {
      name: 'open bets',
      bonus: { ...wager(needs(BET_AMOUNT, '9', '9')), bonusStatus: BonusStatus.PENDING_BET_RESULTS },
      buttons: [],
      shows: 'Waiting for the results',
      hides: '/',
    },
    {
      name: 'an offer of free bets',
      bonus: {
        ...offer(),
        availableBonusType: AvailableBonusType.FREEBET,
        freebet: { maxAmount: 30 },
        maxBonusCount: 3,
      },
      buttons: ['Play'],
      shows: 'Free bet of up to$ 30Available0/3',
    },
    {
      name: 'nothing to collect',
      bonus: { step: BonusStep.TRANSFER, transferAmount: 0, ...refusable },
      buttons: ['Refuse bonus'],
    },
    { name: 'no amount', bonus: { step: BonusStep.TRANSFER, ...refusable }, buttons: [] },
    {
      name: 'worthless spins',
      bonus: { step: BonusStep.FREESPIN, freespin: { nominal: 0 }, ...refusable },
      buttons: ['Refuse bonus'],
    },
    {
      name: 'free bets that have won',
      bonus: {
        step: BonusStep.FREEBET,
        transferAmount: 4,
        freebet: { totalAvailable: 1, totalActivated: 1 },
        ...refusable,
      },
      buttons: ['Play', 'Collect'],
      shows: 'in play',
    },
  ])('for $name offers $buttons', async ({ bonus, buttons, shows = '', hides = '_____' }) => {
    const { page, labels } = await openPage(showing(bonus))
    expect(labels()).toEqual(buttons)
    expect(plain(page)).toContain(shows)
    expect(plain(page)).not.toContain(hides)
  })

  test.each<{ bonus: Partial<CustomerBonus>; label: string; address: string }>([
    { bonus: offer(needs(DEPOSIT, '5')), label: 'Deposit', address: '/deposits?campaignId=7' },
    { bonus: offer(needs(IDENTIFICATION)), label: 'Verify identity', address: '/verify' },
    { bonus: { ...wager(), wager: { provider: 'owl', isLive: true } }, label: 'Play', address: '/live-casino/owl' },
    {
      bonus: { step: BonusStep.FREESPIN, freespin: { nominal: 1, provider: 'owl', gameIds: [] } },
      label: 'Play',
      address: '/casino',
    },
    { bonus: { ...offer(), freespin: { provider: 'owl' } }, label: 'Play', address: '/casino' },
  ])('$label leads to $address', async ({ bonus, label, address }) => {
    const { router, tap } = await openPage(showing(bonus))
    await tap(label)
    await eventually(() => expect(router.currentRoute.value.fullPath).toBe(address))
  })
})

test.each<{ name: string; bonus: Partial<CustomerBonus>; isMeant: boolean }>([
  { name: 'in its wallet', bonus: wager({ ...needs(BET_AMOUNT), walletType: 'SPORT' }), isMeant: true },
  {
    name: 'that counts stakes from the balance',
    bonus: wager({ ...needs(BET_AMOUNT), walletType: 'MAIN' }),
    isMeant: false,
  },
  { name: 'that bets have yet to earn', bonus: offer(needs(BET_AMOUNT)), isMeant: false },
])('"Play" on a sports bonus $name means it to pay: $isMeant', async ({ bonus, isMeant }) => {
  const sport = { bonusId: 1, campaignId: 7, campaignType: BonusCampaignType.SPORT, ...bonus }
  const { router, tap } = await openPage((it) => it.setBonuses({ bonuses: [sport] }), '/#/bonuses?category=sport')
  await tap('Play')
  await eventually(() => expect(router.getName()).toBe(RouteName.SPORTLINE_TOP_EVENTS))
  expect(useSlipPayerStore().hasBonusLapsed).toBe(isMeant)
})

test('an option of a complex bonus opens the deposits with its campaign and sum', async () => {
  const { router, tap } = await openPage((backend) => backend.offerBonus(CAMPAIGNS.nightOwl))
  await tap('Choose a bonus')
  await tap('$ 25 bonus')
  await tap('Deposit')
  await eventually(() => expect(router.currentRoute.value.query).toEqual({ campaignId: '104', sum: '50' }))
})

test('a refusal reads as a success also when the list cannot be read after it', async () => {
  const { backend, page, tap } = await openPage((it) => it.grantBonus('Gift', { kind: 'casino-money', amount: 9 }))
  const dialogs = useDialogsStore()
  const shown = () => dialogs.currentDialog?.dialog.dataTestId
  await tap('Refuse bonus')
  await eventually(() => expect(shown()).toBe('bonus-refuse'))
  backend.addFault({ operation: 'getCustomerBonuses', error: { errorCode: 'BUSY' } })
  dialogs.callAction('bonus-refuse', DialogAction.CONFIRM)
  await eventually(() => expect(shown()).toBe('bonus-refuse-success'))
  expect(page.text()).not.toContain('Gift')
  expect(dataLayerEntries('promoBonusDecline')).toMatchObject([{ event_label: 'Success', reward_description: 'Gift' }])
})

test('a wallet that grows while its refusal is asked about is lost only after a yes to what it holds now', async () => {
  const { backend, tap } = await openPage((it) => it.grantBonus('Gift', { kind: 'casino-money', amount: 9 }))
  const dialogs = useDialogsStore()
  const question = () => `${dialogs.currentDialog?.dialog.confirmMessage}`
  const held = () => backend.bonusesOf().filter(({ campaignName }) => campaignName === 'Gift').length
  await tap('Refuse bonus')
  await eventually(() => expect(question()).toMatch(/9\D*in its wallet/))
  backend.patchBonus('Gift', { availableBalance: 500 })
  dialogs.callAction('bonus-refuse', DialogAction.CONFIRM)
  await eventually(() => expect(question()).toMatch(/^The amount has changed\..*500/))
  expect(held()).toBe(1)

  backend.patchBonus('Gift', { availableBalance: 400 })
  dialogs.callAction('bonus-refuse', DialogAction.CONFIRM)
  await eventually(() => expect(dialogs.currentDialog?.dialog.dataTestId).toBe('bonus-refuse-success'))
  expect(held()).toBe(0)
})

test('with a delay the list is read only after it, and the buttons wait until then', async () => {
  const { backend, store, page, tap } = await openPage(
    (it) => it.patchSiteConfig({ bonuses: { delayBeforeNewBonusesListRequest: 5, bonusesPolling: 0 } }),
    '/#/bonuses?category=sport',
  )
  const setTimer = vi.spyOn(Timer, 'setTimeout')
  const findDelayedRead = () => setTimer.mock.calls.find(([, delay]) => delay === 5000)?.[0]
  await tap('Take part')
  await eventually(() => expect(findDelayedRead()).toBeDefined())
  expect([store.waitingRefreshDelay, backend.inputsOf('getCustomerBonuses').length]).toEqual([true, 1])
  expect(page.get('button').attributes('disabled')).toBeDefined()

  findDelayedRead()?.()
  await eventually(() => expect(store.waitingRefreshDelay).toBe(false))
  expect(page.get('section').text()).toMatch(/^Active.*Match day free bet/)
})

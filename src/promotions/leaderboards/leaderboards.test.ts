/*
 * Checks the two generations of leaderboard stores, the components that draw the boards, and the
 * helpers for paging and reward texts. The store tests load boards from a test backend, then read
 * getProperties and, for the order of pages, the inputs that the backend recorded. Failing and
 * held answers are arranged before the request they are meant for. The component tests mount with
 * lists made up by linesUpTo, or with what a store holds, and read the rendered text.
 */
import { mount } from '@vue/test-utils'
import { describe, expect, onTestFinished, test } from 'vitest'
import { LeaderBoardRewardType } from '@/api/enums/promotions'
import type { LeaderBoardReward } from '@/api/types/promotions/leaderboards'
import { useUserStore } from '@/stores/user/useUserStore'
import { SELECTIONS } from '@backend/line/fixtures'
import { PROMOS } from '@backend/promotions/catalogue'
import { eventually } from '@testing/eventually'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import LeaderBoard from './LeaderBoard.vue'
import { getBoardPages } from './podium/boardPages'
import { getRewardText } from './podium/getRewardText'
import LeaderBoardV2 from './podium/LeaderBoardV2.vue'
import { useLeaderBoardStore } from './useLeaderBoardStore'
import { useLeaderBoardStoreV2 } from './useLeaderBoardStoreV2'

const { actionUrl } = PROMOS.sportTournament
/**
 * The main board of a promotion has the promotion's address as its id; a past round has an id of
 * its own.
 */
const MAIN = { actionUrl, id: actionUrl }
/**
 * Positions count from 1, so linesUpTo(3) gives 1, 2 and 3, all without rewards.
 */
const linesUpTo = (length: number) => Array.from({ length }, (_, index) => ({ position: index + 1, rewards: [] }))

describe('the first generation', () => {
  test('pages are appended, a failed one is asked for again, and the end sends nothing', async () => {
    const { backend } = await setUpPromotions()
    const store = useLeaderBoardStore()
    await store.getLeaderBoard(MAIN)
    // The fault is used up by one request, so the following ones succeed.
    backend.addFault({ operation: 'getLeaderBoard', error: { errorCode: 'BROKEN' }, times: 1 })
    await store.getLeaderBoard(MAIN)
    // The first page's ten rows outlive the failure of the second.
    expect(store.getProperties(actionUrl)).toMatchObject({ isFailed: true, isLoading: false, list: { length: 10 } })

    // A refresh starts again at page 1 and replaces the rows instead of adding to them.
    await store.getLeaderBoard({ ...MAIN, pageSize: 10, isUpdateRequest: true })
    // Five turns but four requests: pages 2 to 5 bring the rows from 10 to 42, and the fifth turn
    // finds the end reached.
    for (let turn = 0; turn < 5; turn++) await store.getLeaderBoard(MAIN)
    expect(backend.inputsOf('getLeaderBoard')).toMatchObject([1, 2, 1, 2, 3, 4, 5].map((page) => ({ page })))
    expect(store.getProperties(actionUrl)).toMatchObject({ isFailed: false, endOfList: true, list: { length: 42 } })
  })

  test('a refresh of a whole board brings the places of all, the customer among them', async () => {
    const { backend } = await setUpPromotions()
    backend.joinPromotion(actionUrl)
    const store = useLeaderBoardStore()
    // The size takes in the 42 others and the customer, who has just joined and stands last, at
    // 43.
    await store.getLeaderBoard({ ...MAIN, pageSize: 43 })
    expect(store.getProperties(actionUrl)).toMatchObject({ customerPosition: { place: 43 }, endOfList: true })

    // The bet gives the customer a score, so the refresh has to move them up within the same 43
    // rows.
    backend.placeBet({ selections: [SELECTIONS.prematchHome], stake: 100 })
    await store.getLeaderBoard({ ...MAIN, pageSize: 43, isUpdateRequest: true })
    const { list, customerPosition, endOfList } = store.getProperties(actionUrl)
    expect(customerPosition).toMatchObject({ score: 1000 })
    // Places count from 1 and the array from 0, hence the subtraction. The row in the list and the
    // separate position must agree.
    expect(list[(customerPosition?.place ?? 0) - 1]).toEqual(customerPosition)
    expect(endOfList).toBe(true)
  })

  test('an answer from before a reset is dropped', async () => {
    const { backend } = await setUpPromotions()
    const store = useLeaderBoardStore()
    await store.getLeaderBoard(MAIN)
    backend.addFault({ operation: 'getLeaderBoard', hold: true, times: 1 })
    const late = store.getLeaderBoard(MAIN)
    // The reset must come after the request has reached the backend, or there would be no late
    // answer to drop.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    store.resetLeaderBoard()
    // Loads the first page anew while the old request for the second is still held.
    await store.getLeaderBoard({ ...MAIN, isUpdateAfterLogin: true })
    backend.release()
    await late
    // Ten rows and not twenty: the late page was not appended to the new list.
    expect(store.getProperties(actionUrl).list).toHaveLength(10)
  })

  test('the customer has an extra row until their own is loaded', async () => {
    await setUpPromotions()
    // This component takes rows with place, whereas linesUpTo gives position.
    const rows = (length: number) => linesUpTo(length).map(({ position }) => ({ place: position }))
    const table = mount(LeaderBoard, { props: { list: rows(3), customerPosition: { place: 5 } } })
    onTestFinished(() => table.unmount())
    // Reads the first cell of each row and marks the customer's row with a star.
    const read = () =>
      table.findAll('tbody tr').map((row) => row.get('td').text() + (row.attributes('aria-current') ? '*' : ''))
    // With three rows loaded, place 5 is added below them. Once six are loaded it appears in its
    // turn, and not a second time at the end.
    expect(read()).toEqual(['1', '2', '3', '5*'])
    await table.setProps({ list: rows(6) })
    expect(read()).toEqual(['1', '2', '3', '4', '5*', '6'])
  })
})

describe('the second generation', () => {
  test('a bet moves the customer up; a past round is a board of its own; a logout takes the own place away', async () => {
    const { backend } = await setUpPromotions()
    const store = useLeaderBoardStoreV2()
    backend.joinPromotion(actionUrl)
    backend.placeBet({ selections: [SELECTIONS.prematchHome], stake: 100 })
    const pastId = String(backend.promotionOf(actionUrl).tournaments?.[0]?.id)
    // Both loads run side by side under the same address, so they must be kept apart by id.
    await Promise.all([store.getLeaderBoardV2(MAIN), store.getLeaderBoardV2({ actionUrl, id: pastId })])
    // The customer makes 43 on the main board, while the past round keeps its 42 and has no place
    // for them.
    expect(store.getProperties(actionUrl)).toMatchObject({ participantCount: 43, customerPosition: { score: 1000 } })
    expect(store.getProperties(actionUrl, pastId)).toMatchObject({ participantCount: 42, customerPosition: undefined })

    await useUserStore().logout()
    // No board is loaded again after the logout, so the store itself has to take the place away.
    expect(store.getProperties(actionUrl).customerPosition).toBeUndefined()
  })

  test('a board that failed counts as failed until it has come, so that its place stays while it is asked for again', async () => {
    const { backend } = await setUpPromotions()
    const store = useLeaderBoardStoreV2()
    backend.addFault({ operation: 'getLeaderBoardV2', error: { errorCode: 'BROKEN' }, times: 1 })
    await store.getLeaderBoardV2(MAIN)
    // Left unawaited, to look at the board while the second request is on its way.
    const retry = store.getLeaderBoardV2(MAIN)
    expect(store.getProperties(actionUrl)).toMatchObject({ isFailed: true, isLoading: true })
    await retry
    expect(store.getProperties(actionUrl)).toMatchObject({ isFailed: false, isLoading: false, list: { length: 42 } })
  })

  test('a board that nobody is on says so, and only once it has come', async () => {
    await setUpPromotions()
    const store = useLeaderBoardStoreV2()
    const { actionUrl: noTournament } = PROMOS.sportBonus
    const load = store.getLeaderBoardV2({ actionUrl: noTournament, id: noTournament })
    // The props are a snapshot of the store at this moment, which is why they are handed over
    // again after the load.
    const view = mount(LeaderBoardV2, { props: store.getProperties(noTournament) })
    onTestFinished(() => view.unmount())
    expect(view.text()).toBe('')
    await load
    await view.setProps(store.getProperties(noTournament))
    expect(view.text()).toBe('Nobody is on this board')
  })

  test.each([
    { size: 5, own: 15, pages: ['*4-7', '*8-11', '12-16', '17-21', '22-23'] },
    { size: 5, own: 7, pages: ['4-8', '9-13', '14-18', '19-23'] },
    { size: 10, own: 2, pages: ['4-13', '14-23'] },
    { size: 11, own: 1500, pages: ['*4-13', '*14-23'] },
  ])('pages of $size with the customer at $own', ({ size, own, pages }) => {
    // Pages begin at position 4. On pages before the customer's own, a pinned row takes one line:
    // with size 5 and place 15 the first two pages hold four lines each, and 12-16 holds the
    // customer and needs no pin. Place 7 is on the first page and place 2 is above the pages, so
    // neither is pinned. Place 1500 is beyond all 23 lines, so both pages of size 11 hold ten
    // lines and a pin.
    const found = getBoardPages(linesUpTo(23), size, own)
    expect(
      found.map(({ isPinned, lines }) => `${isPinned ? '*' : ''}${lines[0]?.position}-${lines.at(-1)?.position}`),
    ).toEqual(pages)
  })

  test('the ends ignore taps, and a board that shrinks shows its last page', async () => {
    await setUpPromotions()
    const view = mount(LeaderBoardV2, {
      props: { list: linesUpTo(9), itemsPerPage: 2, totalItems: 50, participantCount: 9 },
    })
    onTestFinished(() => view.unmount())
    const [previous, next] = view.findAll('button')
    await previous?.trigger('click')
    for (let tap = 0; tap < 3; tap++) await next?.trigger('click')
    // Nine lines leave six for the pages, which makes three pages of two. The tap on previous and
    // the third tap on next have nowhere to go, so two entries remain.
    expect(dataLayerEntries('actionButton')).toHaveLength(2)
    expect(view.find('.board__note').exists()).toBe(true)
    // Seven lines leave four, or two pages. The view stood on the third and has to move back to
    // the second.
    await view.setProps({ list: linesUpTo(7) })
    expect(view.text()).toContain('2/2')
  })

  // A free spin reward without counts falls back to the money text, here for an amount of 0. Cash
  // ignores bonusCount, which a bonus shows, and a text reward takes textValue and not text.
  test.each<[LeaderBoardReward, string]>([
    [{ type: LeaderBoardRewardType.FREESPIN, bonusCount: 3, freespinCount: 50 }, '3 \u0445 50 FS'],
    [{ type: LeaderBoardRewardType.FREESPIN }, '$0'],
    [{ type: LeaderBoardRewardType.FREEBET, amount: 10 }, '10 FB'],
    [{ type: LeaderBoardRewardType.BONUS, bonusCount: 2, amount: 5 }, '2 \u0445 $5'],
    [{ type: LeaderBoardRewardType.CASH, bonusCount: 2, amount: 5 }, '$5'],
    [{ type: LeaderBoardRewardType.TEXT, text: 'no', textValue: 'A scarf' }, 'A scarf'],
  ])('%o reads "%s"', (reward, text) => {
    // The money format is passed in, so a plain dollar sign is enough here and no currency store
    // is needed.
    expect(getRewardText(reward, (amount) => `$${amount}`)).toBe(text)
  })
})

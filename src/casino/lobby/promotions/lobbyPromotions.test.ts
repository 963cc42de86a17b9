/*
 * Follows one promotion card through three clicks: with a link that matches nothing, with its real
 * link, and after the promotion list has been emptied. Leads are read from the events bus and
 * click data from the analytics spy.
 */
import { expect, test, vi } from 'vitest'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyType } from '@/api/enums/casino'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { reportPromotionClick } from './reportPromotionClick'
import { useLobbyPromotionsStore } from './useLobbyPromotionsStore'

test('a tap on a card is a lead of its promotion, also after that has left the list', async () => {
  await setUpCasino()
  const pushDL = vi.spyOn(useAnalyticsService(), 'pushDL')
  const emit = vi.spyOn(useEventsBus(), 'emit')
  const leads = () => emit.mock.calls.filter(([name]) => name === BusEvent.PROMOTION_ACTIVITY_EVENT)
  await useLobbyStore().loadLobbyItems({ type: LobbyType.SLOTS })
  await useLobbyPromotionsStore().updateLobbyPromotions(useLobbyStore().getLobbyItems(LobbyType.SLOTS).value)
  const [promotion] = usePromotionsStore().promotions.values()
  const card = { url: `#/promotions/casino/${promotion?.actionUrl}`, headline: 'Card' }

  // The trailing slash leaves an empty last segment, so no promotion is found and no lead is sent.
  reportPromotionClick({ ...card, url: `${card.url}/` })
  expect(leads()).toEqual([])
  reportPromotionClick(card)
  // From here the id can come only from the store's memory, so the same lead is expected a second
  // time.
  usePromotionsStore().promotions = new Map()
  reportPromotionClick(card)

  const lead = [BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'lead', promotionId: promotion?.id }]
  expect(leads()).toEqual([lead, lead])
  // The first push belongs to the link with the slash and is skipped. The last one shows the
  // fallbacks: the card's headline, and "casino" taken from the URL.
  expect(pushDL.mock.calls.slice(1)).toMatchObject([
    ['promoCardClick', { click_text: promotion?.name, event_label: promotion?.categoryId }],
    ['promoCardClick', { click_text: 'Card', event_label: 'casino', is_new: false }],
  ])
})

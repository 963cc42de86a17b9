/*
 * Groups widgets by how they present a section. The groups overlap: SQUARE_SWIPE_LIST is both a
 * swiper and square, JACKPOT_SWIPE_LIST both a swiper and a jackpot. A missing widget belongs to
 * none.
 */
import { LobbyItemWidget } from '@/api/enums/casino'

type Widget = LobbyItemWidget | null | undefined

export function isSwiperWidget(widget: Widget): boolean {
  return (
    widget === LobbyItemWidget.SWIPE_LIST ||
    widget === LobbyItemWidget.JACKPOT_SWIPE_LIST ||
    widget === LobbyItemWidget.SQUARE_SWIPE_LIST
  )
}

export function isJackpotWidget(widget: Widget): boolean {
  return widget === LobbyItemWidget.JACKPOT_LIST || widget === LobbyItemWidget.JACKPOT_SWIPE_LIST
}

export function isSquareImagesWidget(widget: Widget): boolean {
  return widget === LobbyItemWidget.SQUARE_LIST || widget === LobbyItemWidget.SQUARE_SWIPE_LIST
}

import type { LocationQueryRaw } from 'vue-router'

export enum BusEvent {
  LAYOUT_CONTENT_SCROLL = 'LAYOUT_CONTENT_SCROLL',
  LAYOUT_CONTENT_SET_SCROLL = 'LAYOUT_CONTENT_SET_SCROLL',
  LAYOUT_CONTENT_SCROLL_TOP = 'LAYOUT_CONTENT_SCROLL_TOP',
  MODAL_CONTENT_SCROLL_TOP = 'MODAL_CONTENT_SCROLL_TOP',
  MODAL_CONTENT_SCROLL = 'MODAL_CONTENT_SCROLL',
  OPEN_CHAT = 'OPEN_CHAT',
  SIDE_MENU_TOGGLE = 'SIDE_MENU_TOGGLE',
  SIDE_MENU_SOFT_CLOSE = 'SIDE_MENU_SOFT_CLOSE',
  SPORT_EVENTS_STATUS_CHANGED = 'SPORT_EVENTS_STATUS_CHANGED',
  SPORT_EVENTS_RUNNERS_CHANGED = 'SPORT_EVENTS_RUNNERS_CHANGED',
  NEW_BET_HAS_BEEN_PLACED = 'NEW_BET_HAS_BEEN_PLACED',
  SHOW_SLIP_MODAL_WARNING = 'SHOW_SLIP_MODAL_WARNING',
  CLAIM_TO_SLIP_CLOSE = 'CLAIM_TO_SLIP_CLOSE',
  SLIP_SELECTION_CHANGE = 'SLIP_SELECTION_CHANGE',
  HANDLE_ERROR = 'HANDLE_ERROR',
  CATALOG_CLICK = 'CATALOG_CLICK',
  SCROLL_TO_ELEMENT_ID = 'SCROLL_TO_ELEMENT_ID',
  MODAL_SCROLL_TO_ELEMENT = 'MODAL_SCROLL_TO_ELEMENT',
  QA_SCROLLBAR_SCROLL_TO = 'QA_SCROLLBAR_SCROLL_TO',
  MAKE_WAY = 'MAKE_WAY',
  REDIRECT = 'REDIRECT',
  DEEP_LINK = 'DEEP_LINK',
  DEPOSIT_BONUS_WIDGET_OPEN_LIST = 'DEPOSIT_BONUS_WIDGET_OPEN_LIST',
  LOGIN_MODAL_CLOSE = 'LOGIN_MODAL_CLOSE',
  DESKTOP_PROFILE_MODAL_CLOSE = 'DESKTOP_PROFILE_MODAL_CLOSE',
  API_ORIGIN_UPDATED = 'API_ORIGIN_UPDATED',
  PROMOTION_ACTIVITY_EVENT = 'PROMOTION_ACTIVITY_EVENT',
  BANNER_ACTIVITY_EVENT = 'BANNER_ACTIVITY_EVENT',
  BONUS_FOMO_NOTIFICATIONS_CLEAR = 'BONUS_FOMO_NOTIFICATIONS_CLEAR',
  LOOTBOX_ORDER_REGISTERED = 'LOOTBOX_ORDER_REGISTERED',
  LOYALTY_SHOP_BONUSES_CLICK = 'LOYALTY_SHOP_BONUSES_CLICK',
}

export type EmptyPayload = Record<string, never>

export interface ScrollPosition {
  scrollTop: number
  offsetHeight: number
  scrollHeight: number
}

/**
 * The payload of each event, by the event's text. An event whose payload is made of a higher layer's types is
 * added by that layer, beside those types:
 *
 *     declare module '@/kernel/bus/BusEvent' {
 *       interface BusEventPayloads {
 *         SHOW_SLIP_MODAL_WARNING: SlipWarning
 *       }
 *     }
 */
export interface BusEventPayloads {
  LAYOUT_CONTENT_SCROLL: ScrollPosition
  LAYOUT_CONTENT_SET_SCROLL: { scrollTop: number; smooth?: boolean }
  LAYOUT_CONTENT_SCROLL_TOP: { smooth?: boolean }
  MODAL_CONTENT_SCROLL_TOP: EmptyPayload
  MODAL_CONTENT_SCROLL: ScrollPosition
  LOOTBOX_ORDER_REGISTERED: { type: string }
  SCROLL_TO_ELEMENT_ID: { id: string; inModal?: boolean; smooth?: boolean; offset?: number }
  /** From automation, through the developer interface. */
  QA_SCROLLBAR_SCROLL_TO: { scrollbar: Element; el: Element; options?: ScrollIntoViewOptions }
  OPEN_CHAT: { betId?: string; subject?: string }
  SIDE_MENU_TOGGLE: EmptyPayload
  SIDE_MENU_SOFT_CLOSE: EmptyPayload
  NEW_BET_HAS_BEEN_PLACED: EmptyPayload
  CLAIM_TO_SLIP_CLOSE: EmptyPayload
  SLIP_SELECTION_CHANGE: { selected: readonly { event: number; market: number; runner: number }[] }
  HANDLE_ERROR: { error: Error; event?: Event }
  /** A link opens a page: whatever lies over it goes, unless it asks, holds typed text or moves money. */
  MAKE_WAY: EmptyPayload
  /** `isLate`: the customer has gone on meanwhile, and keeps what is open. */
  REDIRECT: {
    to: { path: string; query?: LocationQueryRaw; force?: boolean }
    replace?: boolean
    isLate?: boolean
  }
  DEEP_LINK: { url: string; isLate?: boolean }
  DEPOSIT_BONUS_WIDGET_OPEN_LIST: EmptyPayload
  LOGIN_MODAL_CLOSE: EmptyPayload
  DESKTOP_PROFILE_MODAL_CLOSE: EmptyPayload
  /** `source` names the client that switched. */
  API_ORIGIN_UPDATED: { origin: string; source: string }
  PROMOTION_ACTIVITY_EVENT: { type: string; promotionId: number | string }
  BANNER_ACTIVITY_EVENT: { type: string; bannerId: number | string }
  BONUS_FOMO_NOTIFICATIONS_CLEAR: EmptyPayload
  LOYALTY_SHOP_BONUSES_CLICK: EmptyPayload
}

export type BusEventName = keyof BusEventPayloads

export type BusHandler<Name extends BusEventName> = (payload: BusEventPayloads[Name]) => void

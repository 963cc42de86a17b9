/*
 * Defines the messages that the page and the framed virtual sport widget exchange, and checks the
 * bets that arrive in them. Incoming lists are typed as unknown, and an entry counts as a bet once
 * `isVirtualSportBet` accepts it; `getVirtualSportBetKey` then cuts a bet down to the fields that
 * identify it. The string values are a contract with the frame, so changing one on this side alone
 * breaks the exchange.
 */
import type { VirtualSportBetKey } from '@/api/types/bet-line/virtualSport'
import { isArray, isNull, isOptionalNumber, isOptionalString, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'

export const virtualSportIframeWidgetName = 'virtualSport'
export const VirtualSportWidgetPostMessageBusInitiator = 'VirtualSportFramedWidget'

export enum VirtualSportFramedWidgetProperties {
  IsDesktop = 'd',
  Url = 'url',
  Sport = 'sport',
  ClientId = 'clientId',
  Lang = 'lang',
  Style = 'style',
  Theme = 'theme',
}

/** A bet as the frame reports it. One that it has removed may carry its key alone. */
export interface VirtualSportBet extends VirtualSportBetKey {
  odds?: number | string | null
  competitors?: readonly unknown[] | null
  eventName?: string | null
  marketName?: string | null
  outcomeName?: string | null
}

/**
 * The guards in a list are alternatives: odds may be '2.5', 2.5, null or absent.
 */
const scalar = [isOptionalString, isOptionalNumber, isNull]
const text = [isOptionalString, isNull]

/**
 * The selection key is the one field that must be there, which lets a removed bet pass with its
 * key alone.
 */
export const isVirtualSportBet = bindIsValidInterface<VirtualSportBet>({
  selectionKey: isString,
  sport: text,
  marketSpecifier: text,
  marketId: scalar,
  outcomeId: scalar,
  matchId: scalar,
  validity: scalar,
  odds: scalar,
  // `== null` covers undefined as well. The elements go unchecked, hence their type `unknown` in
  // the interface.
  competitors: (value: unknown) => value == null || isArray(value),
  eventName: text,
  marketName: text,
  outcomeName: text,
})

/**
 * Copies field by field, so odds and names do not leak into the key. A field that the bet lacks is
 * present in the result as undefined.
 */
export function getVirtualSportBetKey(bet: VirtualSportBetKey): VirtualSportBetKey {
  const { selectionKey, sport, marketSpecifier, marketId, outcomeId, matchId, validity } = bet
  return { selectionKey, sport, marketSpecifier, marketId, outcomeId, matchId, validity }
}

export interface WidgetConfigMessage {
  clientId: string
  sport: string
  url: string
  style?: string
}

export interface BetsChangedMessage {
  added?: readonly unknown[]
  removed?: readonly unknown[]
  /** The modifier keys of the click. */
  modifiers?: { ctrlKey?: boolean }
}

/**
 * The type argument gives the payload's shape to senders and listeners at compile time only, so
 * received bets still need the guard.
 */
export class VirtualSportWidgetPostMessageEvent extends PostMessageEvent {
  static readonly syncConfig = new PostMessageEvent<WidgetConfigMessage>('widget-sync-config')
  static readonly stateChanged = new PostMessageEvent<{ loaded: boolean; height: number }>('widget-state-changed')
  static readonly betsChanged = new PostMessageEvent<BetsChangedMessage>('widget-bets-changed')
  static readonly slipSelectedMappingsChanged = new PostMessageEvent<{ mappings: readonly VirtualSportBetKey[] }>(
    'slip-selected-mappings-changed',
  )
  static readonly clearBet = new PostMessageEvent('widget-clear-bet')
  static readonly clearAllBets = new PostMessageEvent('widget-clear-all-bets')
}

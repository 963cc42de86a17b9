import { useGraphqlClient } from '@/api/connection/apiClients'
import { SlipTypeId } from '@/api/enums/bets'
import { UiAccountType } from '@/api/enums/payments'
import { doSaveBetSlip, doSaveBetSlipByBetId } from '@/api/operations/bets/betSlip'
import type { SlipEntry } from '@/api/types/bets/slip'
import type { SaveBetSlipInput, SavePlacedBetInput } from '@/api/types/bets/slipSharing'
import { getNativeAppDeepLinks } from '@/kernel/config/nativeAppConfig'
import { getOddsStringForLog } from '@/slip/core/analytics/logTexts'
import type { ShareLogRecord } from '@/slip/core/analytics/useSlipEventLogging'
import { getSlipEntryInput } from '@/slip/core/entries/entryConversions'
import { SINGLE_SLIP_TYPE } from '@/slip/core/slip-info/slipTypeRules'

/** Where a share was started. The server and the reports both get it. */
export enum ShareEventSource {
  CURRENT_SLIP = 'bet_slip',
  ACCEPTED_BET = 'bet_accepted',
  OPEN_BET = 'bet_slip_in_game',
  BET_DETAILS = 'bet_details',
}

export interface PlacedBetShareRequest {
  betId: number
  /** The main account unless given. */
  accountType?: UiAccountType | null
  /** The picture shows the stake. */
  showAmount?: boolean
  eventSource: ShareEventSource
  /** The bet is settled, and so has no booking code. */
  betIsCalculated?: boolean
  /** Only the picture is made anew: the rest of the screen stays. */
  doNotSetPending?: boolean
}

/** What the reports say of a shared bet, before the server has given it a code. */
export type SharedBetDescription = Omit<ShareLogRecord, 'shareCode' | 'eventSource'>

/** The origin of the operator's site, to which a shared link leads. */
export function getWebIntent(): string {
  return getNativeAppDeepLinks().intents.webIntent
}

/** The odds of singles, as the reports list them. */
export function getSinglesOddsForLog(entries: readonly SlipEntry[]): string {
  return getOddsStringForLog(entries.map(({ oddsStr }) => oddsStr || '-'))
}

export function getLastPlacedSinglesSharePayload(entries: readonly SlipEntry[]) {
  return {
    slipEntries: entries.map(getSlipEntryInput),
    slipType: SINGLE_SLIP_TYPE,
    betMode: SlipTypeId.SINGLE,
    odds: getSinglesOddsForLog(entries),
    eventSource: ShareEventSource.ACCEPTED_BET,
  }
}

type Client = ReturnType<typeof useGraphqlClient>

export function requestSaveBetSlip(options: SaveBetSlipInput, client: Client) {
  return doSaveBetSlip(client, { options })
}

export function requestSavePlacedBet(options: SavePlacedBetInput, client: Client) {
  return doSaveBetSlipByBetId(client, { options })
}

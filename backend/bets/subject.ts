/*
 * Assembles the betting subject from the modules around it. The names in the operations object are
 * the names under which the handlers are registered, and the two spread groups come last, so a
 * handler of the same name in them would replace an earlier one.
 */
import { defineSubject } from '@backend/core/defineSubject'
import { onEventEnded } from '@backend/line/lifeCycle'
import { getMinimalCustomerHistoryItemForLog, getPendingBets } from './book/betRecords'
import { doCashOut, getCashoutOffer } from './book/cashOut'
import { settleEvent } from './book/settlement'
import { betControls } from './controls'
import { getLastBetResult, makeBatchSlip } from './placing'
import { savedSlipOperations } from './sharing/savedSlips'
import { getBatchSlipInfo } from './slipInfo'
import { slipSettingsOperations } from './slipSettings'
import { slipSiteConfig } from './slipSiteConfig'

/** The bookmaker's side of the slip: it prices, accepts, buys back and settles bets. */
export const bets = defineSubject({
  name: 'bets',
  operations: {
    getBatchSlipInfo,
    makeBatchSlip,
    getLastBetResult,
    getPendingBets,
    getCashoutOffer,
    doCashOut,
    getMinimalCustomerHistoryItemForLog,
    ...savedSlipOperations,
    ...slipSettingsOperations,
  },
  controls: betControls,
  siteConfig: slipSiteConfig,
  // Settlement is driven by the end of an event, not by a customer's request.
  start: (world) => onEventEnded(world, ({ id }) => settleEvent(world, id)),
})

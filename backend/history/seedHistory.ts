/*
 * Gives the demo customer a history of past bets, payments, games and purchases. The helper
 * functions only build fields; `seedHistory` stores them through its local `add`, which dates each
 * item back from the world's clock. Past bets take another path and go straight into the bet
 * archive. An item that tests look for gets its fixed id from `SEEDED`.
 */
import { AccountHistoryStatus, NliOperationType, StatusColor, TransactionGroup } from '@/api/enums/history'
import { HOUR_MS } from '@/kernel/time/durations'
import { customerNamed } from '@backend/accounts/customers'
import { useBetArchive } from '@backend/bets/book/betBook'
import type { World } from '@backend/core/world'
import { createPastBets } from './pastBets'
import texts from './texts'
import { addTransaction, createTransaction, type TransactionFields } from './transactions'

/** The ids of the seeded items that tests look for. */
export const SEEDED = { withdrawal: 600_001, lotteryPurchase: 600_002, casinoRound: 600_003, shopOrder: 600_004 }

/**
 * Spread first wherever it is used, so that later fields can replace it. The declined deposit
 * relies on this to override both the name and the colour.
 */
const COMPLETED = { statusName: 'Completed', itemStatusColor: StatusColor.POSITIVE }

export function deposit(credit: number): TransactionFields {
  return {
    ...COMPLETED,
    txTypeKind: texts.TOVU_TX_KIND_DEPOSIT,
    txTypeName: 'Bank card',
    credit,
  }
}

function casinoRound(egsGameName: string, debit: number, odds: number): TransactionFields {
  const names = { txTypeKind: texts.TOVU_TX_KIND_EGS, txTypeName: egsGameName, egsGameName }
  // The payout follows from the odds: a stake of 2 at 7.5 credits 15, and odds of 0 make a lost
  // round that credits nothing.
  return { ...COMPLETED, ...names, objectType: TransactionGroup.EGS, debit, odds, credit: debit * odds }
}

function lotteryPurchase(world: World, date: number): TransactionFields {
  // The draw lies 4 hours after the purchase. Bought 40 hours ago, these tickets were drawn 36
  // hours ago.
  const drawn = {
    status: AccountHistoryStatus.LOTTERY_FINISHED,
    statusName: 'Drawn',
    drawNum: '412',
    eventTime: date + 4 * HOUR_MS,
  }
  // The draw must still lie ahead for this status to make sense: 172 hours after a purchase 40
  // hours ago is 132 hours from now.
  const waiting = {
    status: AccountHistoryStatus.LOTTERY_REGISTERED,
    statusName: 'Registered',
    drawNum: '413',
    eventTime: date + 172 * HOUR_MS,
  }
  // Makes one winning ticket, one drawn without a win and one still waiting. They are created but
  // not added to the history, since they belong inside the purchase.
  const tickets = [{ ...drawn, winAmount: 12 }, drawn, waiting].map((fate, index) =>
    createTransaction(world, {
      ...fate,
      objectType: TransactionGroup.EWGST,
      merchantGoodsId: `4417-2093-000${index + 1}`,
      productName: 'Lucky Six',
      ticketPrice: 2,
      createdAt: date,
    }),
  )
  // The amount of 6 is three tickets at 2 each. It is written out, so it must change along with
  // the number of tickets or their price.
  return {
    objectType: TransactionGroup.EWGS,
    txTypeKind: 'Lottery',
    txTypeName: 'Ticket purchase',
    operationType: NliOperationType.PURCHASE,
    operationAmount: 6,
    debit: 6,
    countItems: tickets.length,
    tickets,
  }
}

/** The demo customer's past. It lies before the opening balance, so it moves no money and leaves no bet open. */
export function seedHistory(world: World): void {
  const customer = customerNamed(world)
  const ago = (hours: number) => world.now() - hours * HOUR_MS
  // The date comes after the spread, so it wins over a date in `fields`.
  const add = (hours: number, fields: TransactionFields) =>
    addTransaction(world, customer, { ...fields, date: ago(hours) })

  useBetArchive(customer).push(...createPastBets(world))
  add(2, {
    objectId: SEEDED.withdrawal,
    txTypeKind: texts.TOVU_TX_KIND_WITHDRAWAL,
    txTypeName: 'Bank transfer',
    status: AccountHistoryStatus.PAY_WAITING,
    statusName: 'Requested',
    itemStatusColor: StatusColor.PENDING,
    debit: 150,
    withdrawCancellable: true,
  })
  add(8, { ...casinoRound('Moonlit Reels', 2, 7.5), objectId: SEEDED.casinoRound })
  add(9, casinoRound('Night Roulette', 5, 0))
  add(22, deposit(200))
  add(40, { ...lotteryPurchase(world, ago(40)), objectId: SEEDED.lotteryPurchase })
  // The placeholder's `name` must equal the `{amount}` in `txTypeName`, as that is what links the
  // value of 5 to its place in the text.
  add(60, {
    ...COMPLETED,
    objectId: SEEDED.shopOrder,
    objectType: TransactionGroup.ZERADURO,
    txTypeKind: texts.TOVU_SHOP,
    txTypeName: 'Free bet of {amount}',
    placeholders: [{ type: 'MONEY', name: '{amount}', value: 5, currency: customer.wallet.currency }],
    credit: 500,
  })
  add(75, {
    ...COMPLETED,
    objectType: TransactionGroup.MARKETING,
    txTypeKind: texts.TOVU_TX_KIND_BONUSES,
    txTypeName: 'Weekly cashback',
    credit: 12.5,
  })
  add(300, {
    ...deposit(100),
    status: AccountHistoryStatus.PAY_CANCELLED,
    statusName: 'Declined',
    itemStatusColor: StatusColor.NEGATIVE,
    errorCode: 'CARD_DECLINED',
    errorMessage: 'Your bank declined this payment.',
  })
  add(301, deposit(100))
  add(690, deposit(750))
}

import { useGraphqlClient } from '@/api/connection/apiClients'
import { CashOutReason, CashOutStatus } from '@/api/enums/bets'
import { AccountHistoryStatus, TransactionGroup } from '@/api/enums/history'
import { doCashOut } from '@/api/operations/bets/bet'
import { getCustomerHistoryItem } from '@/api/operations/finance/history'
import type { CashOutResult } from '@/api/types/bets/pendingBets'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { sendAndFind } from '@/stores/press/sendAndFind'
import type { CashoutInit } from './cashoutTypes'

type SoldBet = Pick<CashoutInit, 'betId' | 'transactionType'>

export const isCashedOut = ({ status, reason }: CashOutResult) =>
  status === CashOutStatus.OK && reason === CashOutReason.DONE

/** Any other answer may follow a sale that was carried out. */
function readVerdict(answer: CashOutResult | null): CashOutResult {
  const result = readRecord(answer)
  const isNotYet = result.reason === CashOutReason.WAITING || result.reason === CashOutReason.AMOUNT_CHANGED
  if (isCashedOut(result) || isNotYet || result.status === CashOutStatus.ERROR) return result
  throw new UnreadableAnswerError(result)
}

/** How the bet was sold, here or elsewhere, if the server's books say that it was. */
export async function findSale({ betId, transactionType }: SoldBet): Promise<CashOutResult | undefined> {
  const options = { id: String(betId), accountType: transactionType, group: TransactionGroup.BET, splitEventName: true }
  const answer = await getCustomerHistoryItem(useGraphqlClient(), { options })
  const { status, credit } = readRecord(readRecord(answer).item, { status: isString })
  if (status !== AccountHistoryStatus.BET_CALCULATED_CASHOUT) return undefined
  return { status: CashOutStatus.OK, reason: CashOutReason.DONE, amount: credit }
}

/** Asks for the sale once. Neither a lost answer nor the refusal of a bet that is sold already passes for "not sold". */
export async function requestSale(bet: SoldBet, cashoutAmount: number): Promise<CashOutResult> {
  const options = { betId: bet.betId, cashoutAmount }
  const answer = await sendAndFind(
    async () => readVerdict(await doCashOut(useGraphqlClient(), { options })),
    // A bet that is still open proves nothing: the sale may yet be carried out.
    () => findSale(bet),
    { checksRefusals: true },
  )
  const isRefused = answer.status === CashOutStatus.ERROR && answer.reason !== CashOutReason.AMOUNT_CHANGED
  return (isRefused && (await findSale(bet).catch(reportQuietly))) || answer
}

import { useGraphqlClient } from '@/api/connection/apiClients'
import { AccountHistoryStatus, TransactionGroup } from '@/api/enums/history'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { getCustomerHistoryItem } from '@/api/operations/finance/history'
import { doWithdrawalCancel } from '@/api/operations/finance/requestedWithdrawals'
import type { WithdrawalCancelInput } from '@/api/types/finance/history'
import { readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'

async function requestStatus(paymentId: number): Promise<string | null | undefined> {
  const options = { id: String(paymentId), group: TransactionGroup.PAYMENT, splitEventName: true }
  return readRecord(await getCustomerHistoryItem(useGraphqlClient(), { options })).item?.status
}

/** Takes one requested withdrawal back to the account. `loadStatus` tells what became of it when the answer is lost. */
export async function cancelPayment(
  options: WithdrawalCancelInput,
  loadStatus = () => requestStatus(options.paymentId),
): Promise<void> {
  await sendAndCheck(
    async () => readAcknowledgement(await doWithdrawalCancel(useGraphqlClient(), { options })),
    // A withdrawal that still waits proves nothing: the request may yet be carried out.
    async () => (await loadStatus()) === AccountHistoryStatus.PAY_CANCELLED || undefined,
    // An earlier press, whose outcome nobody knew, or another device may have cancelled it.
    { checksRefusals: true },
  )
  // The money is back whatever becomes of this load, so its failure must not pass for the cancellation's.
  await useUserStore()
    .loadUserBonusData()
    .catch((error: unknown) => logger.error('Failed to reload the profile data', error))
}

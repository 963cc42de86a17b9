import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getWithdrawalStats } from '@/api/operations/finance/requestedWithdrawals'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

/** The withdrawals that still wait. Nothing polls: whoever shows them loads them. */
export const useWithdrawalStatsStore = defineStore('withdrawal-stats', () => {
  const stats = useCustomerLoad(
    async () =>
      readRecord(await getWithdrawalStats(useGraphqlClient(), { options: {} }, { silent: true }), {
        requestedAmount: optional(isNumber),
        requestedCount: optional(isNumber),
        minPaymentCreatedAt: optional(isNumber),
      }),
    { initial: null, rejects: true },
  )

  let latestLoad: Promise<unknown> | undefined

  /** A call that was overtaken ends with the one that overtook it, so that every caller finds fresh figures. */
  async function loadWithdrawalStats(): Promise<void> {
    latestLoad = stats.refresh()
    for (let awaited; awaited !== latestLoad;) await (awaited = latestLoad)
  }

  return { withdrawalStatsData: stats.data, loadWithdrawalStats }
})

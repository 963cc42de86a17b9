import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'

/** Moves the whole casino wallet to the balance. */
export async function withdrawCasinoBonus(): Promise<void> {
  readAcknowledgement(await withdrawBonusCBC(useGraphqlClient(), {}))
}

/** Gives the amount that has reached the balance, which may be none. */
export async function withdrawSportBonus(campaignId: number): Promise<number> {
  const answer = await doWithdrawSportBonus(useGraphqlClient(), { options: { campaignId } })
  return readRecord(answer, { withdrawnAmount: optional(isNumber) }).withdrawnAmount ?? 0
}

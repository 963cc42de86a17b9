import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCategory } from '@/api/enums/bonuses'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber } from '@/kernel/guards/guards'
import { keepReadable, optional, readRecord } from '@/kernel/guards/readAnswer'
import { isBonus } from './bonusGuards'
import { requestWallets } from './requestWallets'

async function readCasinoAmount(): Promise<number | undefined> {
  const answer = await requestWallets({ silent: true })
  const wallet = keepReadable(answer?.bonuses).find(({ category }) => category === BonusCategory.CBC)
  if (!isBonus(wallet)) return undefined
  return Math.min(wallet.walletBalanceNumber ?? 0, wallet.maxBonusReleaseLimit || Infinity)
}

/** Moves the whole casino wallet to the balance. Gives the amount, unless that cannot be read. */
export async function withdrawCasinoBonus(): Promise<number | undefined> {
  // The answer names none, and what a screen shows may have been played away on another device.
  const amount = await readCasinoAmount().catch((error: unknown) => void reportQuietly(error))
  readAcknowledgement(await withdrawBonusCBC(useGraphqlClient(), {}))
  return amount
}

/** Gives the amount that has reached the balance, which may be none. */
export async function withdrawSportBonus(campaignId: number): Promise<number> {
  const answer = await doWithdrawSportBonus(useGraphqlClient(), { options: { campaignId } })
  return readRecord(answer, { withdrawnAmount: optional(isNumber) }).withdrawnAmount ?? 0
}

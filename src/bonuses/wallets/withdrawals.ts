import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCategory } from '@/api/enums/bonuses'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { isBonus } from './bonusGuards'
import { requestWallets } from './requestWallets'

const readWallets = async (options?: RequestOptions) =>
  readNullableList(readRecord(await requestWallets(options)).bonuses)

const readCasinoWallet = async (options?: RequestOptions) =>
  (await readWallets(options)).find(({ category }) => category === BonusCategory.CBC)

/** Moves the whole casino wallet to the balance. Gives the amount, unless that cannot be read. */
export async function withdrawCasinoBonus(): Promise<number | undefined> {
  // The answer names none, and what a screen shows may have been played away on another device.
  const wallet = await readCasinoWallet({ silent: true }).catch((error: unknown) => void reportQuietly(error))
  await sendAndCheck(
    async () => readAcknowledgement(await withdrawBonusCBC(useGraphqlClient(), {})),
    async () => {
      if (!wallet) return undefined
      const held = await readCasinoWallet()
      // The server may list it for a while yet.
      return held?.campaignId !== wallet.campaignId || held?.walletBalanceNumber === 0 || undefined
    },
  )
  return isBonus(wallet)
    ? Math.min(wallet.walletBalanceNumber ?? 0, wallet.maxBonusReleaseLimit || Infinity)
    : undefined
}

/** Gives the amount that has reached the balance, which may be none, unless the answer that named it was lost. */
export async function withdrawSportBonus(campaignId: number): Promise<number | undefined> {
  const isListed = async (options?: RequestOptions) =>
    (await readWallets(options)).some((wallet) => wallet.campaignId === campaignId)
  // Not every bonus has a wallet that could go.
  const wasListed = await isListed({ silent: true }).catch(reportQuietly)
  const answer = await sendAndCheck(
    async () =>
      readRecord(await doWithdrawSportBonus(useGraphqlClient(), { options: { campaignId } }), {
        withdrawnAmount: optional(isNumber),
      }),
    async () => (wasListed && !(await isListed())) || undefined,
  )
  return answer && (answer.withdrawnAmount ?? 0)
}

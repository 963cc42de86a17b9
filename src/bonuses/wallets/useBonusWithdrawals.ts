import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCategory } from '@/api/enums/bonuses'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import type { BaseBonus } from '@/api/types/bonuses/bonuses'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { getUuid } from '@/kernel/values/identifiers'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { isBonus } from './bonusGuards'
import { requestWallets } from './requestWallets'

const readWallets = async (options?: RequestOptions) =>
  readNullableList(readRecord(await requestWallets(options)).bonuses)

const findCasinoWallet = (wallets: readonly BaseBonus[]) =>
  wallets.find(({ category }) => category === BonusCategory.CBC)

/** What moves a wallet to the balance. After a logout it sends nothing, or the next customer's would go. */
export function useBonusWithdrawals() {
  const unlessLoggedOut = useUnlessLoggedOut()

  /** None if nobody knows, and `undefined` after a logout. With an id of its own, this joins no earlier request that hangs. */
  const readWalletsFirst = () =>
    unlessLoggedOut(readWallets({ silent: true, id: getUuid() })).catch((error: unknown) => {
      reportQuietly(error)
      return []
    })

  /** Moves the whole casino wallet. Gives the amount, unless that cannot be read. */
  async function withdrawCasinoBonus(): Promise<number | undefined> {
    // The answer names none, and what a screen shows may have been played away on another device.
    const wallets = await readWalletsFirst()
    if (!wallets) return undefined
    const wallet = findCasinoWallet(wallets)
    await sendAndCheck(
      async () => readAcknowledgement(await withdrawBonusCBC(useGraphqlClient(), {})),
      async () => {
        if (!wallet) return undefined
        const held = findCasinoWallet(await readWallets())
        // The server may list it for a while yet.
        return held?.campaignId !== wallet.campaignId || held?.walletBalanceNumber === 0 || undefined
      },
    )
    return isBonus(wallet)
      ? Math.min(wallet.walletBalanceNumber ?? 0, wallet.maxBonusReleaseLimit || Infinity)
      : undefined
  }

  /** Gives the amount that has reached the balance, which may be none, unless the answer that named it was lost. */
  async function withdrawSportBonus(campaignId: number): Promise<number | undefined> {
    const isListed = (wallets: readonly BaseBonus[]) => wallets.some((wallet) => wallet.campaignId === campaignId)
    const wallets = await readWalletsFirst()
    if (!wallets) return undefined
    const answer = await sendAndCheck(
      async () =>
        readRecord(await doWithdrawSportBonus(useGraphqlClient(), { options: { campaignId } }), {
          withdrawnAmount: optional(isNumber),
        }),
      // Not every bonus has a wallet that could go.
      async () => (isListed(wallets) && !isListed(await readWallets())) || undefined,
    )
    return answer && (answer.withdrawnAmount ?? 0)
  }

  return { withdrawCasinoBonus, withdrawSportBonus }
}

/*
 * Holds the list of bonus wallets and derives from it the casino wallet, the sport wallet and the
 * balance layout. Data comes in by a full load, by patches from bonus events and by casino
 * balances from polling. Patches go through the same change log that wraps each load, so a load
 * and a patch that overlap are settled in one place. A login empties the list.
 */
import { computed, shallowRef, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCategory } from '@/api/enums/bonuses'
import { getAvailableBonusesForTransfer } from '@/api/operations/bonuses/wagers'
import type { BaseBonus, Bonus } from '@/api/types/bonuses/bonuses'
import type { Guard } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { BalanceMode } from './BalanceMode'
import { isBaseBonus, isBonus } from './bonusGuards'
import { requestWallets } from './requestWallets'
import { useBonusWithdrawals } from './useBonusWithdrawals'

export interface BonusPatch {
  bonusCategory: BonusCategory
  newProperties: Partial<Bonus>
}

export function useBonusWallets() {
  const { isLoggedIn } = useIsLoggedIn()
  const balanceUpdates = useCustomerBalanceUpdateStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()
  const changes = createChangeLog()
  const { withdrawCasinoBonus, withdrawSportBonus } = useBonusWithdrawals()

  const wallets = shallowRef<readonly BaseBonus[]>([])
  let casinoBalanceAppliedAt = 0

  const findWallet = (category: BonusCategory) => wallets.value.find((wallet) => wallet.category === category)

  // A wallet that is listed but fails its check is logged and then treated as absent, so screens
  // never get a half-filled one from here. A wallet that is not listed is normal and logs nothing.
  function findValidWallet<Wallet extends BaseBonus>(category: BonusCategory, isValid: Guard<Wallet>) {
    const wallet = findWallet(category)
    if (isValid(wallet)) return wallet
    if (wallet) logger.error(`Malformed bonus wallet: ${category}`)
    return undefined
  }

  const bonusCbc = computed(() => findValidWallet(BonusCategory.CBC, isBonus))
  const bonusSbc = computed(() => findValidWallet(BonusCategory.SBC, isBaseBonus))

  const balanceMode = computed(() => {
    const wallet = bonusCbc.value
    // Spent means wagered in full and also empty. With progress 1 and a balance of 5 the wallet
    // still has its card, so the mode is Multiple; at balance 0 it becomes Single.
    const isSpent = wallet?.progress === 1 && wallet.walletBalanceNumber === 0
    return wallet && !isSpent ? BalanceMode.Multiple : BalanceMode.Single
  })

  function updateBonusData({ bonusCategory, newProperties }: BonusPatch) {
    changes.change(() => {
      // Looked up inside the callback, so the patch applies to the list as it is when the change
      // runs.
      const patched = findWallet(bonusCategory)
      if (!patched) return
      // Builds a new list and a new wallet, because a shallowRef does not notice a change inside
      // its value.
      wallets.value = wallets.value.map((wallet) => (wallet === patched ? { ...wallet, ...newProperties } : wallet))
    })
  }

  /** Tells whether there was an answer, and it was still wanted. */
  async function loadWallets(): Promise<boolean> {
    if (!isLoggedIn.value) return false
    // Gives nothing after a logout or when a newer load has overtaken this one, and the list then
    // stays as it was.
    const answer = await unlessLoggedOut(unlessOvertaken(requestWallets()))
    if (answer) wallets.value = keepReadable(answer.bonuses)
    return !!answer
  }

  /** No screen shows the answer. */
  async function getBonusWalletTransferAmount(silent = false) {
    if (isLoggedIn.value) await unlessLoggedOut(getAvailableBonusesForTransfer(useGraphqlClient(), {}, { silent }))
  }

  async function doWithdrawBonusSBC(): Promise<number | undefined> {
    const campaignId = bonusSbc.value?.campaignId
    // Without a sport wallet or its campaign id nothing is sent and the amount is 0, whereas
    // `undefined` means that the amount is not known.
    return campaignId ? withdrawSportBonus(campaignId) : 0
  }

  // Runs at once as well, to pick up a balance that was polled before this code was set up.
  watch(
    () => balanceUpdates.cbcBalanceFromPolling,
    ({ balance, lastModifiedAt }) => {
      // Only a newer balance counts: once 100 has been applied, stamps 90 and 100 are skipped and
      // 110 is taken.
      if (lastModifiedAt <= casinoBalanceAppliedAt) return
      casinoBalanceAppliedAt = lastModifiedAt
      updateBonusData({ bonusCategory: BonusCategory.CBC, newProperties: { walletBalanceNumber: balance } })
    },
    { immediate: true },
  )

  onLogin(() => {
    // Changes noted for the previous customer must not reach the wallets of the next.
    changes.forget()
    wallets.value = []
    casinoBalanceAppliedAt = 0
  })

  return {
    bonusCbc,
    bonusSbc,
    balanceMode,
    requiredAmountNumberCBC: computed(() => bonusCbc.value?.requiredAmountNumber ?? 0),
    maxBonusReleaseLimit: computed(() => (bonusCbc.value ? bonusCbc.value.maxBonusReleaseLimit : 0)),
    updateBonusData,
    // Drops the boolean, which matters only to the change log.
    fetchBonusWagers: async () => void (await changes.keepThrough(loadWallets())),
    getBonusWalletTransferAmount,
    doWithdrawBonusCBC: withdrawCasinoBonus,
    doWithdrawBonusSBC,
  }
}

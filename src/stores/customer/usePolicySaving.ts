import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSavePriceChangePolicyV2 } from '@/api/operations/bets/bettingSettings'
import type { PriceChangePolicies } from '@/api/types/customer/customerData'
import { onLogout } from '@/stores/auth/logoutHooks'

interface ShownPolicies {
  isLoaded(): boolean
  read(): PriceChangePolicies
  show(policies: PriceChangePolicies): void
}

/** Saves that overlap. `accepted` is what the server holds, as far as we know. */
interface SaveRun {
  pending: number
  accepted?: PriceChangePolicies
}

/** A save shows at once. When the last of overlapping saves has ended, the pair that the server took last stands. */
export function usePolicySaving({ isLoaded, read, show }: ShownPolicies) {
  let currentRun: SaveRun | undefined
  onLogout(() => (currentRun = undefined))

  return async function savePriceChangePolicy(change: Partial<PriceChangePolicies>): Promise<void> {
    if (Object.keys(change).length === 0) return
    const policies = { ...read(), ...change }
    const run = (currentRun ??= { pending: 0, accepted: isLoaded() ? read() : undefined })
    run.pending += 1
    show(policies)

    try {
      await doSavePriceChangePolicyV2(useGraphqlClient(), { options: policies })
      run.accepted = policies
    } catch {
      // The choice springs back, which tells the customer enough.
    }

    run.pending -= 1
    if (run.pending > 0 || run !== currentRun) return
    currentRun = undefined
    if (run.accepted) show(run.accepted)
  }
}

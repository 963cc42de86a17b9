import { useGraphqlClient } from '@/api/connection/apiClients'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { doSavePriceChangePolicyV2 } from '@/api/operations/bets/bettingSettings'
import { getUserData } from '@/api/operations/customer/customerData'
import type { PriceChangePolicies } from '@/api/types/customer/customerData'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { isPartOf } from '@/kernel/values/equality'
import { onLogout } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

interface ShownPolicies {
  isLoaded(): boolean
  read(): PriceChangePolicies
  show(policies: PriceChangePolicies): void
}

/** Saves that overlap. `accepted` is what the server holds, as far as we know. */
interface SaveRun {
  pending: number
  accepted?: PriceChangePolicies
  /** Why the latest choice was not saved, unless the server has refused it. */
  failure?: unknown
}

/** A save shows at once. When the last of overlapping saves has ended, the pair that the server took last stands. */
export function usePolicySaving({ isLoaded, read, show }: ShownPolicies) {
  let currentRun: SaveRun | undefined
  const choices = createLatestGuard()
  onLogout(() => (currentRun = undefined))

  return async function savePriceChangePolicy(change: Partial<PriceChangePolicies>): Promise<void> {
    if (Object.keys(change).length === 0) return
    const policies = { ...read(), ...change }
    const isStillWanted = choices.start()
    const run = (currentRun ??= { pending: 0, accepted: isLoaded() ? read() : undefined })
    run.pending += 1
    show(policies)

    const client = useGraphqlClient()
    try {
      await sendAndCheck(
        (travel) => doSavePriceChangePolicyV2(client, { options: policies }, { ...travel, isStillWanted }),
        async () => isPartOf(policies, (await getUserData(client, { options: {} }))?.customerData),
      )
      run.accepted = policies
    } catch (error) {
      // The choice springs back. A refusal does so at once, but a lost answer long after the customer has turned to the bet.
      const isLost = error instanceof NothingChangedError || error instanceof OutcomeUnknownError
      if (isLost && isStillWanted()) run.failure = error
    }

    run.pending -= 1
    if (run.pending > 0 || run !== currentRun) return
    currentRun = undefined
    if (run.accepted) show(run.accepted)
    if (run.failure) throw run.failure
  }
}

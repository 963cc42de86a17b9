import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const lastDepositedIdKey = defineScoped('payments-core/last-deposited-id', (): { id?: string } => ({}))

/** Carries the system that was just deposited with over to the deposit pages. */
export const PaymentsDepositsNavigationParametersHolder = {
  setLastDepositedId: (id?: string) => void (useScoped(lastDepositedIdKey).id = id),
  getLastDepositedId: () => useScoped(lastDepositedIdKey).id,
}

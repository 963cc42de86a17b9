/*
 * Holds what deposits and withdrawals share: the shape of a payment method, the lookup by id, the
 * answers that describe methods to the client and the check of an amount. Tests can change the
 * outcome through usePaymentPatches, which is read on each call. A patch is laid over the finished
 * description and leaves the method itself as it was, so limits changed that way are shown but not
 * enforced by readAmount.
 */
import type { PaymentType } from '@/api/enums/payments'
import type {
  DepositSystem,
  DepositSystemData,
  DepositSystemInfo,
  SubmitWithdrawalResult,
  WithdrawalSystem,
  WithdrawalSystemData,
  WithdrawalSystemInfo,
} from '@/api/types/finance/payments'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import { writeMoney } from '@backend/accounts/writeMoney'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { type LogoName, logoUrl } from './logos'
import type { PaymentForm } from './paymentForms'

/** What deposit and withdrawal systems have alike. Amounts are in the customer's currency, whichever it is. */
export interface PaymentSystem {
  id: string
  name: string
  category: string
  logo: LogoName
  min: number
  max: number
  enrollmentTime: string
  /** HTML. */
  description: string
  isCrypto?: boolean
}

export type SystemPatch = Partial<
  DepositSystem & DepositSystemData & DepositSystemInfo & WithdrawalSystem & WithdrawalSystemData & WithdrawalSystemInfo
>

/**
 * Serves two ends: a list answer can carry it beside the methods, and assertNotRefused throws it
 * at a submission.
 */
export interface ListRefusal {
  errorCode: string
  message: string
}

const FOLDED_CATEGORY = 'Crypto'
const SUGGESTED_AMOUNTS = [20, 50, 100, 250]

/** What tests have changed. */
export const usePaymentPatches = defineState(() => ({
  systems: new Map<string, SystemPatch>(),
  lastAnswer: {} as SubmitWithdrawalResult,
  refusals: new Map<`${PaymentType}`, ListRefusal>(),
}))

const patchOf = (world: World, { id }: PaymentSystem) => usePaymentPatches(world).systems.get(id)

export function requireSystem<System extends PaymentSystem>(world: World, systems: readonly System[], id: string) {
  const system = systems.find((one) => one.id === id)
  // An unknown id and a method disabled by a patch give the same error.
  if (!system || patchOf(world, system)?.disabled) {
    throw new OperationError('DISABLED_ERROR', 'This payment method is not available at the moment')
  }
  return system
}

export function assertNotRefused(world: World, type: PaymentType): void {
  const refusal = usePaymentPatches(world).refusals.get(type)
  if (refusal) throw new OperationError(refusal.errorCode, refusal.message)
}

/**
 * The part that a list entry and a single description have in common. Both logo fields get the
 * same picture.
 */
function describeFace(call: Call, { id, name, logo, min, max, enrollmentTime }: PaymentSystem) {
  const { currency } = requireCustomer(call).wallet
  const logoSrc = logoUrl(call, logo)
  const limits = { minAmount: { amount: min, currency }, maxAmount: { amount: max, currency } }
  return { id, name, logoName: name, logoSrc, logoSrcThemed: logoSrc, enrollmentTime, ...limits }
}

/** `describe` adds what only one direction has. */
export function describeCategories<System extends PaymentSystem>(
  call: Call,
  systems: readonly System[],
  describe?: (system: System) => SystemPatch,
) {
  // The Set keeps each category once, in the order of first appearance. Within an entry later
  // parts win: the common face, then what describe adds, then the patch, which can therefore set
  // disabled to true.
  return [...new Set(systems.map(({ category }) => category))].map((name) => {
    // Holds at least one method, as the name was taken from one. Crypto is folded from two on.
    const members = systems.filter(({ category }) => category === name)
    return {
      name,
      isFolded: name === FOLDED_CATEGORY && members.length > 1,
      paymentSystems: members.map((system) => ({
        ...describeFace(call, system),
        disabled: false,
        ...describe?.(system),
        ...patchOf(call, system),
      })),
    }
  })
}

/**
 * describeSystem sends this id out and readValues expects it back, so both have to take it from
 * here.
 */
export const schemaIdOf = ({ id }: PaymentSystem) => `${id}-form`

/** The whole answer to a request for one system. `own` and a test's patch may hold fields of either level. */
export function describeSystem(call: Call, system: PaymentSystem, form: PaymentForm | undefined, own: SystemPatch) {
  const { wallet, data } = requireCustomer(call)
  // Spread at both levels of the answer, and last in each, so a patch replaces a form field or a
  // limit wherever the client reads it.
  const fields = { ...own, ...patchOf(call, system) }
  return {
    additionalRegistrationNeeded: !data.isRegistrationFinish,
    ...fields,
    paymentSystemData: {
      ...describeFace(call, system),
      ...form,
      paymentSystemId: system.id,
      schemaId: schemaIdOf(system),
      description: system.description,
      isCrypto: !!system.isCrypto,
      suggestedAmounts: [{ currency: wallet.currency, amounts: SUGGESTED_AMOUNTS }],
      ...fields,
    },
  }
}

export function readAmount(customer: Customer, { min, max }: Pick<PaymentSystem, 'min' | 'max'>, text = ''): number {
  // Takes digits with at most two decimals after a point or comma: "12,5" is 12.5, while "-5",
  // "1e3" and "10.123" become NaN.
  const amount = /^\d+([.,]\d\d?)?$/.test(text) ? Number(text.replace(',', '.')) : Number.NaN
  // Both limits are included. NaN fails each comparison and so falls through to the error.
  if (amount >= min && amount <= max) return amount
  const [least, most] = [min, max].map((limit) => writeMoney(customer, limit))
  throw new OperationError('PAYMENT_AMOUNT_ERROR', `Enter an amount from ${least} to ${most}`)
}

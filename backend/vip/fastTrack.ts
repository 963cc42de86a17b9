/*
 * Leads a customer into the VIP club by two steps, a confirmed identity and one deposit that is
 * large enough. The verificationMoved and depositPaid events may come in either order, and both
 * run advance, which grants membership once both steps are done and publishes the state. Identity
 * and membership are read from the customer's record, while the deposit step is kept here. Queries
 * and socket events share describeState, so they tell the same story.
 */
import { DepositStatus, VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import { CustomerVerificationStatus } from '@/api/enums/verification'
import type { VipFastTrackState } from '@/api/types/gamification/vipFastTrack'
import { SECOND_MS } from '@/kernel/time/durations'
import { currentCustomer, type Customer, defineCustomerState } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { VIP_LANDING_FAQ } from './faq'

/** What one deposit must come to, in the customer's own currency. */
const DEPOSIT = 100
const DEPOSIT_REVIEW = 3 * SECOND_MS

/**
 * Statuses without an entry here, NONE among them, become NEEDS_VERIF in describeState.
 */
const VERIFICATION: Partial<Record<CustomerVerificationStatus, VerificationStatus>> = {
  [CustomerVerificationStatus.STARTED]: VerificationStatus.VERIF_STARTED,
  [CustomerVerificationStatus.IN_PROCESS]: VerificationStatus.VERIF_PENDING,
  [CustomerVerificationStatus.SUCCESS]: VerificationStatus.VERIFIED,
}

const useProgress = defineCustomerState(() => ({ depositStatus: DepositStatus.NEEDS_DEPOSIT }))

function describeState(customer: Customer): VipFastTrackState {
  const { isVip, verificationStatus } = customer.data
  return {
    status: isVip ? VipFastTrackStatus.VIP : VipFastTrackStatus.AVAILABLE,
    verificationStatus:
      VERIFICATION[verificationStatus ?? CustomerVerificationStatus.NONE] ?? VerificationStatus.NEEDS_VERIF,
    depositStatus: useProgress(customer).depositStatus,
    depositAmount: DEPOSIT,
    depositCurrency: customer.wallet.currency,
  }
}

/** Whoever has taken both steps is a VIP from then on. */
function advance(world: World, customer: Customer): void {
  const { verificationStatus, depositStatus } = describeState(customer)
  if (verificationStatus === VerificationStatus.VERIFIED && depositStatus === DepositStatus.DEPOSIT_SUCCESS)
    customer.data.isVip = true
  // Described afresh, because the reading above was taken before isVip could change.
  publish(world, customer, 'onVipFastTrackStateChangeEvent', { state: describeState(customer) })
}

/** The fast track, and the landing pages that lead to the VIP club. */
export const vipFastTrack = defineSubject({
  name: 'vipFastTrack',

  operations: {
    getState(_, call) {
      const customer = currentCustomer(call)
      return customer ? describeState(customer) : { status: VipFastTrackStatus.NOT_LOGGED_IN, depositAmount: DEPOSIT }
    },
  },

  on: {
    verificationMoved: (world, { customer }) => advance(world, customer),
    depositPaid(world, { customer, amount }) {
      const progress = useProgress(customer)
      // Each deposit is judged alone, so two of 60 do not make 100. Once one has counted, later
      // ones change nothing.
      if (amount < DEPOSIT || progress.depositStatus !== DepositStatus.NEEDS_DEPOSIT) return
      progress.depositStatus = DepositStatus.DEPOSIT_PENDING
      advance(world, customer)
      // If the identity is confirmed during these three seconds, advance still finds the deposit
      // pending, and it is the call in this timer that grants membership.
      world.after(DEPOSIT_REVIEW, () => {
        progress.depositStatus = DepositStatus.DEPOSIT_SUCCESS
        advance(world, customer)
      })
    },
  },

  siteConfig: {
    landing: {
      isLandingVipEnabled: true,
      isLandingPrevipEnabled: true,
      landingVipFaqItems: VIP_LANDING_FAQ,
    },
    vip: { isVipFastTrackEnabled: true },
    webSockets: { isFastTrackEnabled: true },
  },
})

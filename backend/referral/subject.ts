/*
 * Connects the referral rules in programme.ts to the operations, events and test controls of the
 * back end. An invitation starts in getRewards, which notes the inviter in the browser's session.
 * When a customer registers in that session, the note becomes a friendship, and deposits and
 * stakes then move it forward. The inviter follows the friends through getDetails and picks
 * rewards through doRewarding, while the friend sees the same record through getReferral.
 */
import { ProgramParticipationStatus } from '@/api/enums/referral'
import type { ReferralProgramDetails, ReferralRequirement } from '@/api/types/gamification/referral'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  currentCustomer,
  type Customer,
  customerNamed,
  requireCustomer,
  useCustomers,
} from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import {
  advance,
  befriend,
  BET_VALUE,
  describeFriend,
  friendsOf,
  getOffer,
  rewardInviter,
  SPIN_VALUE,
  statusOf,
  TIERS,
  useMembership,
} from './programme'

/**
 * describeProgram writes this prefix into the link and getRewards expects it in the code, so links
 * already handed out stop working when it changes.
 */
const CODE_PREFIX = 'friend-'

/** Whose link this browser has opened. */
const useVisit = defineSessionState((): { inviter?: Customer } => ({}))

/**
 * The total adds up only rewards that the inviter has already chosen, so the demo customer starts
 * with 25 * 0.2 = 5. The count of referrals includes expired friends.
 */
function describeProgram(world: World, customer: Customer): ReferralProgramDetails {
  const { hasJoined, playerRequirements } = useMembership(customer)
  const friends = friendsOf(world, customer)
  return {
    available: true,
    confirmed: hasJoined,
    playerRequirements,
    rewardOptions: { rewardTriggerType: 'DEPOSIT', freespinValue: SPIN_VALUE, freebetValue: BET_VALUE, rewards: TIERS },
    referralsCount: friends.length,
    referrals: friends.map((friend) => describeFriend(world, friend, customer.wallet.currency)),
    totalRewardAmount: friends.reduce((sum, { playerReward }) => sum + (playerReward?.amount ?? 0), 0),
    referralUrl: `${world.origins.first}/#/ref/${CODE_PREFIX}${customer.login}`,
  }
}

function getProfileRows(call: Call): NavigationItem[] {
  const customer = currentCustomer(call)
  const friend = customer && useMembership(customer).invitation?.friend
  const rows = [link('profile-referral', 'Invite a friend', RouteName.REFERRAL_PROGRAM, CommonIconName.PEOPLE)]
  // The bonus row goes away when the time has run out or when the inviter has chosen a reward. A
  // friend who has qualified still sees it until then.
  if (friend && !friend.playerReward && statusOf(call, friend) !== ProgramParticipationStatus.EXPIRED) {
    // Goes in front of the general invitation row.
    rows.unshift({
      ...link('profile-referral-bonus', 'Invitation bonus', RouteName.REFERRAL_BONUS, CommonIconName.PROMOS),
      props: { isReferralPage: true },
    })
  }
  return rows.map((row) => ({ ...row, under: 'profile-rewards' }))
}

export const referral = defineSubject({
  name: 'referral',

  operations: {
    getAvailability: (_, call) => ({ available: true, referralCount: friendsOf(call, requireCustomer(call)).length }),

    getDetails: (_, call) => describeProgram(call, requireCustomer(call)),

    // The friend's side of an invitation; null for a customer whom nobody invited.
    getReferral(_, call) {
      const customer = requireCustomer(call)
      const { friend } = useMembership(customer).invitation ?? {}
      if (!friend) return null
      return {
        customerId: customer.login,
        rewards: TIERS,
        referralDetails: describeFriend(call, friend, customer.wallet.currency),
      }
    },

    // Needs no login, because a friend opens the link before having an account. For the same
    // reason the offer is in the inviter's currency.
    getRewards({ referralCode }, call) {
      const inviter = useCustomers(call).find(({ login }) => CODE_PREFIX + login === referralCode)
      if (!inviter) throw new OperationError('INVALID_REFERRAL_CODE', 'This invitation is not valid.')
      // Kept until somebody registers in this session. Opening another valid link replaces it, and
      // an invalid one leaves it as it was.
      useVisit(call).inviter = inviter
      return getOffer(inviter.wallet.currency)
    },

    doConfirmations(_, call) {
      useMembership(requireCustomer(call)).hasJoined = true
      return { confirmed: true }
    },

    doRewarding(choice, call) {
      const customer = requireCustomer(call)
      rewardInviter(call, customer, choice)
      // Described again after the choice, so the answer already shows the friend as completed and
      // the new total.
      return describeProgram(call, customer)
    },
  },

  on: {
    customerRegistered(world, { customer, call }) {
      const visit = useVisit(call)
      if (visit.inviter) befriend(world, visit.inviter, customer)
      // Forgotten after one registration, so a second account from the same session is not tied to
      // this inviter as well.
      delete visit.inviter
    },
    depositPaid: (world, { customer, amount }) => advance(world, customer, { deposit: amount }),
    stakeTaken(world, { customer, amount, product, wallet }) {
      // Casino bets and stakes from other wallets do not help a friend to qualify.
      if (product === 'sport' && wallet === 'main') advance(world, customer, { stake: amount })
    },
  },

  controls: {
    /** Makes a customer the friend of another, by default of the demo customer. */
    inviteCustomer: (world, username: string, inviter?: string) =>
      befriend(world, customerNamed(world, inviter), customerNamed(world, username)),
    // Skips the test for product and wallet that stakeTaken makes, so any stake given here counts.
    advanceInvitation: (world, username: string, progress: { deposit?: number; stake?: number }) =>
      advance(world, customerNamed(world, username), progress),
    setReferralEntryRequirements(world, requirements: ReferralRequirement[], username?: string) {
      useMembership(customerNamed(world, username)).playerRequirements = requirements
    },
  },

  navigation: (call) => ({ PROFILE_NAVIGATION: getProfileRows(call) }),

  siteConfig: {
    referral: {
      isProfileReferralProgramEnabled: true,
      referralProgramPageEnabled: true,
      isReferralProgramMainBlockEnabled: true,
    },
  },
})

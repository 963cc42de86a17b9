/*
 * Tracks who invited whom and grants the rewards on both sides. befriend creates one Friend record
 * that the inviter's list and the friend's invitation share, so progress that advance records from
 * the friend's side shows up for the inviter. The status is worked out from that record on demand
 * and not stored. A friend who deposits and stakes enough in time gets a reward within advance,
 * and the inviter then picks one through rewardInviter, which completes the record.
 */
import { findLast } from 'lodash-es'
import { CustomerConfig } from '@/api/enums/customer'
import { FrontNotificationType, RefProgramNotificationType } from '@/api/enums/notifications'
import { ProgramParticipationStatus, ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import type { RefProgramNotificationPayload, RefProgramReward } from '@/api/types/notifications/frontNotifications'
import type { ReferralRequirement, ReferralRewardInput } from '@/api/types/gamification/referral'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { assertAllowed } from '@backend/core/checks'
import { OperationError } from '@backend/core/OperationError'
import type { World } from '@backend/core/world'
import { notify } from '@backend/notifications/frontNotifications'

const DAY = 86_400_000
const DAYS_TO_QUALIFY = 14
export const SPIN_VALUE = 0.2
export const BET_VALUE = 5
/**
 * Also the threshold of the lowest tier, so a deposit that satisfies the requirement is sure to
 * find a reward.
 */
const LEAST_DEPOSIT = 10
const LEAST_STAKES = 5

function rewardOf(rewardType: ProgramRewardType, count: number): RefProgramReward {
  const nominalValue = rewardType === ProgramRewardType.FREESPIN ? SPIN_VALUE : BET_VALUE
  return { rewardType, count, nominalValue, amount: count * nominalValue }
}

/**
 * Both choices of the inviter are worth the same: at size 2, two free bets of 5 or 50 spins of
 * 0.2, which is 10 either way.
 */
function tierOf(depositAmount: number, size: number) {
  const spins = rewardOf(ProgramRewardType.FREESPIN, 25 * size)
  return {
    depositAmount,
    rewardAmount: { playerReward: [rewardOf(ProgramRewardType.FREEBET, size), spins], referralReward: [spins] },
  }
}

/**
 * Must stay in rising order of deposit, because rewardsOf takes the last tier that the deposit
 * reaches.
 */
export const TIERS = [tierOf(LEAST_DEPOSIT, 1), tierOf(50, 2), tierOf(100, 4)]

export interface Friend {
  customerId: string
  firstName?: string
  lastName?: string
  registrationDate: number
  /** The first deposit that was large enough. */
  deposit: number
  /**
   * Grows only while the friend is pending, so it stops at the stake that completes the
   * requirements.
   */
  staked: number
  /** The inviter's choice. */
  playerReward?: RefProgramReward
}

interface Membership {
  hasJoined: boolean
  /** What the customer must do before inviting anybody. */
  playerRequirements: ReferralRequirement[]
  /**
   * Absent until friendsOf first asks for it. Read it through that function, or the demo
   * customer's friends may be missing.
   */
  friends?: Friend[]
  invitation?: { inviter: Customer; friend: Friend }
}

export const useMembership = defineCustomerState(({ login }): Membership => ({
  hasJoined: login === DEMO_CUSTOMER.login,
  playerRequirements: [],
}))

/**
 * One friend for each status: the first is available, the second pending for want of a stake, the
 * third completed, and the fourth expired after 30 days without a deposit.
 */
function seedFriends(now: number): Friend[] {
  const playerReward = rewardOf(ProgramRewardType.FREESPIN, 25)
  return [
    {
      customerId: '900001',
      firstName: 'Mara',
      lastName: 'Quill',
      registrationDate: now - 3 * DAY,
      deposit: 60,
      staked: 20,
    },
    { customerId: '900002', firstName: 'Tomas', lastName: 'Reyl', registrationDate: now - DAY, deposit: 20, staked: 0 },
    { customerId: '900003', registrationDate: now - 9 * DAY, deposit: 10, staked: 15, playerReward },
    {
      customerId: '900004',
      firstName: 'Ivo',
      lastName: 'Strand',
      registrationDate: now - 30 * DAY,
      deposit: 0,
      staked: 0,
    },
  ]
}

/**
 * The list is stored on first use and the same array is returned afterwards, which is why befriend
 * can simply push to it.
 */
export function friendsOf(world: World, customer: Customer): Friend[] {
  return (useMembership(customer).friends ??= customer.login === DEMO_CUSTOMER.login ? seedFriends(world.now()) : [])
}

/**
 * Registration counts as done from the start, since a friend's record exists only after it.
 * Current values are not capped: a deposit of 60 is shown against the required 10.
 */
export function getRequirements({ deposit, staked }: Pick<Friend, 'deposit' | 'staked'>, currency: string) {
  const step = (type: ProgramRequirementType, currentValue: number, requiredValue: number) => ({
    type,
    currentValue,
    requiredValue,
    currency,
    satisfied: currentValue >= requiredValue,
  })
  return [
    step(ProgramRequirementType.REGISTRATION, 1, 1),
    step(ProgramRequirementType.DEPOSIT, deposit, LEAST_DEPOSIT),
    step(ProgramRequirementType.SPORT_BET_AMOUNT, staked, LEAST_STAKES),
  ]
}

export const getOffer = (currency: string) => ({
  currency,
  rewards: TIERS,
  referralRequirements: getRequirements({ deposit: 0, staked: 0 }, currency),
})

const deadlineOf = (friend: Friend) => friend.registrationDate + DAYS_TO_QUALIFY * DAY
/**
 * A deposit of 60 falls into the tier of 50. Below 10 there is no tier and the result is
 * undefined.
 */
const rewardsOf = (friend: Friend) =>
  findLast(TIERS, ({ depositAmount }) => friend.deposit >= depositAmount)?.rewardAmount

/**
 * The order of the checks matters. A friend who has met the requirements stays available after the
 * deadline, so the inviter can take any time to choose. The deadline itself still counts as
 * pending.
 */
export function statusOf(world: World, friend: Friend): ProgramParticipationStatus {
  if (friend.playerReward) return ProgramParticipationStatus.COMPLETED
  if (friend.deposit >= LEAST_DEPOSIT && friend.staked >= LEAST_STAKES) return ProgramParticipationStatus.AVAILABLE
  return world.now() > deadlineOf(friend) ? ProgramParticipationStatus.EXPIRED : ProgramParticipationStatus.PENDING
}

export function describeFriend(world: World, friend: Friend, currency: string) {
  const status = statusOf(world, friend)
  const rewards = rewardsOf(friend)
  const { id, name, provider } = GAMES.slot
  // Added to each option whatever its type, so free bets carry the game and free spins carry the
  // odds limits too.
  const terms = {
    wagerMultiplier: 10,
    freebetMinOdds: 1.5,
    freebetMaxOdds: 10,
    game: { id, name },
    freespinProviderName: provider.name,
  }
  return {
    ...friend,
    status,
    requirements: getRequirements(friend, currency),
    referralReward: rewards?.referralReward[0],
    playerRewardOptions: rewards?.playerReward.map((reward) => ({ ...reward, ...terms })),
    bonusClosed: false,
    bonusExpired: status === ProgramParticipationStatus.EXPIRED,
    triggerExpirationDate: deadlineOf(friend),
  }
}

function tell(world: World, customer: Customer, typeName: string, fields: RefProgramNotificationPayload): void {
  const payload = { ...fields, __typename: typeName }
  notify(world, customer, { type: FrontNotificationType.REFPRG, payload })
}

function grant(
  world: World,
  customer: Customer,
  name: string,
  { rewardType, count, nominalValue }: RefProgramReward,
): void {
  const kind = rewardType === ProgramRewardType.FREESPIN ? 'free-spins' : 'free-bets'
  // The amount here is the value of one spin or bet, while the reward's own amount is the total:
  // 25 spins go in as count 25 and amount 0.2, not 5.
  grantBonus(world, customer, { name, reward: { kind, count, amount: nominalValue } })
}

export function befriend(world: World, inviter: Customer, customer: Customer): void {
  const [firstName, lastName] = customer.data.fullName?.split(' ') ?? []
  const friend = {
    customerId: customer.login,
    firstName,
    lastName,
    registrationDate: world.now(),
    deposit: 0,
    staked: 0,
  }
  // The list and the invitation must hold this same object. With a copy, the inviter would not see
  // the friend's progress.
  friendsOf(world, inviter).push(friend)
  useMembership(customer).invitation = { inviter, friend }
  customer.config[CustomerConfig.IS_REFERRAL_PROGRAM_NOTIFICATION_CLICKED] = false
  tell(world, customer, 'BonusEligibilityRules', {
    type: RefProgramNotificationType.BONUS_ELIGIBILITY_RULES,
    ...getOffer(customer.wallet.currency),
  })
}

/** Counts an invited friend's deposit or stake. The last step brings the friend's own reward. */
export function advance(world: World, customer: Customer, { deposit = 0, stake = 0 }): void {
  const { friend } = useMembership(customer).invitation ?? {}
  // Ends the counting once the friend has qualified or run out of time. This also keeps a later
  // deposit or stake from granting the reward twice.
  if (!friend || statusOf(world, friend) !== ProgramParticipationStatus.PENDING) return
  // The first sufficient deposit fixes the tier. After deposits of 5, 60 and 100 the value is 60.
  if (!friend.deposit && deposit >= LEAST_DEPOSIT) friend.deposit = deposit
  // Stakes count even before the deposit, so the two steps can come in either order.
  friend.staked += stake

  const reward = rewardsOf(friend)?.referralReward[0]
  // The friend was pending at the top, so being available now means that this very call took the
  // last step.
  if (!reward || statusOf(world, friend) !== ProgramParticipationStatus.AVAILABLE) return
  grant(world, customer, 'Invitation bonus', reward)
  tell(world, customer, 'ReferralRewardAssigned', { type: RefProgramNotificationType.REFERRAL_REWARD_ASSIGNED, reward })
}

export function rewardInviter(world: World, inviter: Customer, { type, referralId }: ReferralRewardInput): void {
  const friend = friendsOf(world, inviter).find(({ customerId }) => customerId === referralId)
  const reward = friend && rewardsOf(friend)?.playerReward.find(({ rewardType }) => rewardType === type)
  // The reward must be one of the options of the friend's own tier, and a friend who is pending,
  // expired or already completed is refused.
  if (!friend || !reward || statusOf(world, friend) !== ProgramParticipationStatus.AVAILABLE)
    throw new OperationError('REWARD_NOT_AVAILABLE', 'There is no reward to choose for this friend.')
  // Comes before the choice is stored, so that a refusal leaves the friend available for another
  // try.
  assertAllowed(world, 'offer', { customer: inviter })
  // From here on statusOf returns completed, which blocks a second choice for the same friend.
  friend.playerReward = reward
  grant(world, inviter, 'Reward for a friend', reward)
}

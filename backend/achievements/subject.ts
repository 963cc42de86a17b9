/*
 * Connects achievements to the rest of the back end. Stakes, wins, deposits and verifications
 * arrive as events and pass through count, which updates the tally, unlocks what it reaches and
 * tells the customer. The operations read the same standing and shape it with the builders of
 * records.ts. Claiming a reward takes two steps: it is marked as requested at once, and the bonus
 * follows after a delay.
 */
import { AchievementEventType } from '@/api/enums/accountEvents'
import { AchievementRewardStatus } from '@/api/enums/achievements'
import { CustomerConfig } from '@/api/enums/customer'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  currentCustomer,
  type Customer,
  customerNamed,
  requireCustomer,
  useCustomers,
} from '@backend/accounts/customers'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { assertAllowed } from '@backend/core/checks'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import { defineState, type World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import { LEAGUES } from '@backend/line/fixtures'
import { badgeRoutes } from './badges'
import { AVATARS, BACKGROUNDS, CATEGORIES, GOALS, type Look, type Tally } from './catalogue'
import { isLocked, toAchievement, toAvatar, toChoice } from './records'
import { CLAIMABLE, standingOf, stateOfPrize, unlockReached } from './standing'

const NETWORKS = ['SOCIAL_WHATSAPP', 'SOCIAL_TELEGRAM', 'SOCIAL_VIBER', 'SOCIAL_VK']
const PAYOUT_DELAY = 1000
/**
 * The number of entries in sportIds from which a bet counts as an accumulator.
 */
const LONG_ACCUMULATOR = 4

const useSettings = defineState(() => ({ isAvailable: true }))

/** Whose achievements are asked for. A public id answers guests too. */
function findOwner(call: Call, publicId?: string): Customer | undefined {
  // Without a public id the request is about the caller's own achievements, so a customer is
  // required.
  if (!publicId) return requireCustomer(call)
  // An unknown id gives undefined rather than an error. The callers answer it with null or an
  // empty list.
  const owner = useCustomers(call).find(({ data }) => data.publicId === publicId)
  if (owner?.config[CustomerConfig.IS_PRIVATE_PROFILE])
    throw new OperationError('PRIVATE_PROFILE', 'This profile is private')
  return owner
}

/**
 * All changes to a tally in this subject go through here, so that no figure changes without a
 * check of the goals. The size is compared before and after, which works because unlocks are never
 * removed. One change that unlocks several goals sends a single event.
 */
function count(world: World, customer: Customer, change: (tally: Tally) => void): void {
  // This comes before the size is read, so the unlocks that a new standing starts with do not
  // raise an event.
  const standing = standingOf(world, customer)
  const before = standing.unlocks.size
  change(standing.tally)
  unlockReached(standing, world.now())
  if (standing.unlocks.size > before)
    publish(world, customer, 'onAchievementEvent', { eventType: AchievementEventType.UNKNOWN })
}

export const achievements = defineSubject({
  name: 'achievements',

  operations: {
    getAchievementsAvailability: (_, call) => ({ available: !!currentCustomer(call) && useSettings(call).isAvailable }),

    getAchievementsProfile({ publicId }, call) {
      const owner = findOwner(call, publicId)
      if (!owner) return null
      const standing = standingOf(call, owner)
      // The setting blanks the nickname only in a lookup by public id; customers asking without
      // one still see their own. If no nickname is set, the last three characters of the login
      // stand in, such as "Player 123".
      const isHiddenNickname = !!owner.config[CustomerConfig.IS_HIDDEN_NICKNAME]
      return {
        unlocked: standing.unlocks.size,
        totalAchievements: GOALS.length,
        biggestWin: standing.tally.biggestWin,
        totalWinnings: standing.tally.totalWinnings,
        currency: owner.wallet.currency,
        nickname: publicId && isHiddenNickname ? '' : owner.data.nickname || `Player ${owner.login.slice(-3)}`,
        sharingUrl: `${call.origin}/#`,
        isHiddenNickname,
        avatar: toAvatar(call, standing),
      }
    },

    getAchievements({ publicId }, call) {
      const owner = findOwner(call, publicId)
      const items = owner ? GOALS.map((goal) => toAchievement(call, standingOf(call, owner), goal)) : []
      // The whole list goes out as one page: limit and total are both its length, and the offset
      // is 0. The categories keep the order in which CATEGORIES declares them.
      return {
        items,
        categories: Object.entries(CATEGORIES).map(([key, name], order) => ({ key, name, order })),
        next: { limit: items.length, offset: 0, total: items.length },
      }
    },

    getAchievement({ id, publicId }, call) {
      const owner = findOwner(call, publicId)
      const goal = GOALS.find((candidate) => candidate.id === id)
      // An unknown owner and an unknown achievement get the same answer.
      return owner && goal ? toAchievement(call, standingOf(call, owner), goal) : null
    },

    getAchievementsAvatarsAndBackgrounds(_, call) {
      const standing = standingOf(call, requireCustomer(call))
      return {
        avatars: AVATARS.map((look) => toChoice(call, standing, look, standing.avatarId)),
        backgrounds: BACKGROUNDS.map((look) => toChoice(call, standing, look, standing.backgroundId)),
      }
    },

    // Avatar and background are set together. Both have to exist and be unlocked before either
    // changes, so a refusal leaves the old pair in place. To change just one, the caller sends the
    // current id of the other.
    doAchievementModifyAvatar({ avatarId, backgroundId }, call) {
      const customer = requireCustomer(call)
      const standing = standingOf(call, customer)
      const offers = (looks: Look[], id: number) => looks.some((look) => look.id === id && !isLocked(standing, look))
      if (!offers(AVATARS, avatarId) || !offers(BACKGROUNDS, backgroundId))
        throw new OperationError('AVATAR_LOCKED', 'You have not unlocked this yet')
      Object.assign(standing, { avatarId, backgroundId })
      // The customer record holds a built copy of the avatar, which has to be renewed whenever the
      // ids in the standing change.
      customer.data.avatar = toAvatar(call, standing)
      return customer.data.avatar
    },

    doAchievementMarkAsViewed({ id }, call) {
      const unlock = standingOf(call, requireCustomer(call)).unlocks.get(id)
      // The entry is changed in place. An achievement that is not unlocked is passed over, and the
      // answer is still OK.
      if (unlock) unlock.isViewed = true
      return { result: 'OK' }
    },

    doAchievementReward({ id }, call) {
      const customer = requireCustomer(call)
      const standing = standingOf(call, customer)
      // The request names only the reward, so its goal is searched for. This relies on reward ids
      // being unique across all goals.
      const goal = GOALS.find(({ prizes }) => prizes?.some((prize) => prize.id === id))
      const prize = goal?.prizes?.find((candidate) => candidate.id === id)
      // This one check covers rewards that are locked, already claimed or expired, as well as ids
      // that match nothing.
      if (!goal || !prize || stateOfPrize(call, standing, goal, prize).status !== CLAIMABLE)
        throw new OperationError('REWARD_NOT_AVAILABLE', 'This reward cannot be claimed')
      // Checked before the status is touched, so that a refusal leaves the reward claimable.
      assertAllowed(call, 'offer', { customer })

      // Stores the claim and then tells the customer, so that whoever reacts to the event by
      // asking again finds the new status.
      const setStatus = (status: AchievementRewardStatus, eventType: AchievementEventType) => {
        standing.claims.set(id, status)
        publish(call, customer, 'onAchievementEvent', { __typename: 'AchievementRewardEvent', eventType, rewardId: id })
      }
      // Marked before the delay starts. A second request in the meantime finds REQUESTED instead
      // of CLAIMABLE and is refused, so the bonus is not granted twice.
      setStatus(AchievementRewardStatus.REQUESTED, AchievementEventType.REWARD_REQUESTED)
      call.after(PAYOUT_DELAY, () => {
        // The bonus comes before the RECEIVED event, so it has been granted by the time the
        // customer hears of it.
        grantBonus(call, customer, { name: `Achievement: ${goal.name}`, reward: prize.reward })
        setStatus(AchievementRewardStatus.RECEIVED, AchievementEventType.REWARD_RECEIVED)
      })
      return toAchievement(call, standing, goal)
    },
  },

  routes: badgeRoutes,

  on: {
    stakeTaken(world, stake) {
      // Stakes from other wallets do not count towards achievements.
      if (stake.wallet !== 'main') return
      count(world, stake.customer, (tally) => {
        if (stake.product === 'casino') {
          tally.spins += 1
          tally.staked += stake.amount
          // A set, so repeated spins in one game count as one game.
          tally.gameIds.add(stake.gameId)
          return
        }
        tally.bets += 1
        // Adds one per bet, however many of its entries are football. A bet with four entries in
        // sportIds, two of them football, raises bets, footballBets and accumulators by one each.
        if (stake.sportIds.includes(LEAGUES.premier.sport.id)) tally.footballBets += 1
        if (stake.sportIds.length >= LONG_ACCUMULATOR) tally.accumulators += 1
      })
    },

    stakeSettled(world, { customer, product, result, payout }) {
      if (result !== 'won') return
      count(world, customer, (tally) => {
        // Only sports bets count as wins, but casino payouts still raise the biggest win and the
        // total.
        if (product === 'sport') tally.wins += 1
        tally.biggestWin = Math.max(tally.biggestWin, payout)
        tally.totalWinnings += payout
      })
    },

    depositPaid: (world, { customer }) => count(world, customer, (tally) => (tally.deposits += 1)),
    customerVerified: (world, { customer }) => count(world, customer, (tally) => (tally.verifications += 1)),
  },

  controls: {
    // Changes only the answer of getAchievementsAvailability. The other operations do not look at
    // this setting.
    setAchievementsAvailable: (world, isAvailable: boolean) => void (useSettings(world).isAvailable = isAvailable),
    /** Unlocks what the new figures reach, as not yet viewed. */
    setAchievementTally: (world, figures: Partial<Omit<Tally, 'gameIds'>>, username?: string) =>
      count(world, customerNamed(world, username), (tally) => Object.assign(tally, figures)),
  },

  siteConfig: {
    achievements: { isAchievementEnabled: true, isAvatarsEnabled: true },
    settings: { sharingConfigs: NETWORKS.map((id) => ({ id })) },
  },

  navigation: {
    PROFILE_NAVIGATION: [
      {
        ...link('profile-achievements', 'Achievements', RouteName.ACHIEVEMENTS, CommonIconName.STAR_SHOOTING_OUTLINE),
        props: { checkAchievementsAvailability: true },
        under: 'profile-rewards',
      },
    ],
  },
})

import { BonusCampaignType } from '@/api/enums/bonuses'
import { GAMES } from '@backend/casino/catalogue/fixtures'

export interface MoneyReward {
  kind: 'casino-money' | 'sport-money'
  /** With `depositPercent`, the most that it can be. */
  amount: number
  depositPercent?: number
  /** How many times over it must be staked; 10 unless given. */
  wagerTimes?: number
  /** The most that reaches the balance in the end. */
  releaseLimit?: number
}

export type Reward =
  | MoneyReward
  /** `amount` is the stake of one spin or bet. Spins are for `FREE_SPIN_GAMES` unless they name others. */
  | { kind: 'free-spins'; count: number; amount: number; gameIds?: string[] }
  | { kind: 'free-bets'; count: number; amount: number }

export interface Choice {
  minDeposit: number
  reward: Reward
}

/** What starts an offered bonus. With choices, the dearest that the deposit pays for takes the place of the reward. */
export type Entry =
  | { by: 'confirmation' }
  | { by: 'code'; code: string }
  | { by: 'deposit'; minDeposit: number; choices?: Choice[] }

export interface Campaign {
  campaignId: number
  name: string
  reward: Reward
  entry?: Entry
  /** The page of its promotion. */
  promotion?: { categoryId: string; actionUrl: string }
  /** How the deposit page offers it. The picture is a file of "pictures/"; its side's unless given. */
  picture?: string
  description?: string
}

export const FREE_SPIN_GAMES = { provider: GAMES.slot.provider.url, gameIds: [GAMES.slot.id] }

export const TERMS_KEY = 'BONUS_CAMPAIGN_TERMS'

export const BONUS_CODE = 'MOONRISE'

export const isMoney = (reward: Reward): reward is MoneyReward =>
  reward.kind === 'casino-money' || reward.kind === 'sport-money'

export const sideOf = ({ kind }: Reward) =>
  kind === 'sport-money' || kind === 'free-bets' ? BonusCampaignType.SPORT : BonusCampaignType.EGS

/** Finds what a code starts, however it has been typed. */
export const findByCode = (campaigns: Campaign[], bonusCode: string) =>
  campaigns.find(({ entry }) => entry?.by === 'code' && entry.code === bonusCode.trim().toUpperCase())

export const CAMPAIGNS = {
  sportWelcome: {
    campaignId: 101,
    name: 'Sports welcome bonus',
    promotion: { categoryId: 'sport', actionUrl: 'sports-welcome' },
    reward: { kind: 'sport-money', amount: 100, depositPercent: 100, wagerTimes: 5 },
    entry: { by: 'deposit', minDeposit: 20 },
    picture: 'sport.svg',
    description: 'We match up to $\u00A0100 for bets at odds of 1.30 or more.',
  },
  casinoWelcome: {
    campaignId: 102,
    name: 'Casino welcome bonus',
    promotion: { categoryId: 'casino', actionUrl: 'casino-welcome' },
    reward: { kind: 'casino-money', amount: 200, depositPercent: 50, releaseLimit: 500 },
    entry: { by: 'deposit', minDeposit: 30 },
    picture: 'casino.svg',
    description: 'Half your deposit on top, up to $\u00A0200, for any casino game.',
  },
  matchDay: {
    campaignId: 103,
    name: 'Match day free bet',
    promotion: { categoryId: 'sport', actionUrl: 'match-day' },
    reward: { kind: 'free-bets', count: 1, amount: 5 },
    entry: { by: 'confirmation' },
  },
  nightOwl: {
    campaignId: 104,
    name: 'Night owl’s choice',
    picture: 'spins.svg',
    description: 'Free spins from a deposit of $\u00A020, or a casino bonus from $\u00A050.',
    reward: { kind: 'casino-money', amount: 60 },
    entry: {
      by: 'deposit',
      minDeposit: 20,
      choices: [
        { minDeposit: 20, reward: { kind: 'free-spins', count: 25, amount: 0.25 } },
        { minDeposit: 50, reward: { kind: 'casino-money', amount: 25 } },
        { minDeposit: 100, reward: { kind: 'casino-money', amount: 60 } },
      ],
    },
  },
  moonrise: {
    campaignId: 105,
    name: 'Moonrise spins',
    reward: { kind: 'free-spins', count: 15, amount: 0.2 },
    entry: { by: 'code', code: BONUS_CODE },
  },
} satisfies Record<string, Campaign>

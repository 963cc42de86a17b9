import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import type {
  AdventDayPack,
  AllPacks,
  PackCampaignInput,
  PackChange,
  PacksAvailability,
} from '@/api/types/gamification/packs'

/** Whether an advent campaign is open to the customer. */
export const getPacksAvailability = defineQuery<PackCampaignInput, PacksAvailability>({
  name: 'getPacksAvailability',
  path: 'bonusGame.getPacksAvailability',
  input: 'PacksAvailabilityRequest!',
  select: 'anchorIgnore available',
})

/** Every pack of an advent campaign, and the campaign's counters. */
export const getAllPacks = defineQuery<PackCampaignInput, AllPacks>({
  name: 'getAllPacks',
  path: 'bonusGame.getAllPacks',
  input: 'CustomerPackRequest!',
  select: `
    packs {
      calculated closedAt collected day dayNumber startedAt state
      visualDetails { image { src x1 x1webp x2 x2webp x3 x3webp } text title }
      rewards { rewardId collected }
    }
    counters { counter value }
  `,
})

/** The current pack of an advent campaign, with its rewards. */
export const getPacks = defineQuery<PackCampaignInput, AdventDayPack>({
  name: 'getPacks',
  path: 'bonusGame.getPacks',
  input: 'CustomerPackRequest!',
  select: `
    campaignClosedAt closedAt day nextPackStartedAt state
    rewards {
      collected rewardId type
      bonusDetails {
        bonusCampaignId bonusCampaignType bonusAmount bonusAmountPercent currency freespinCount freespinGameIds
        maxBonusAmount termsOfActions campaignTerms
      }
      visualDetails { image { src x1 x1webp x2 x2webp x3 x3webp } text title }
    }
  `,
})

/** Has the server draw the rewards of the current pack. */
export const doCalculatePack = defineMutation<PackCampaignInput, PackChange>({
  name: 'doCalculatePack',
  path: 'bonusGame.calculatePack',
  input: 'CalculatePackRequest!',
  select: 'state',
  sendOnce: true,
})

/** Collects one reward of the current pack. */
export const doCollectPackReward = defineMutation<PackCampaignInput & { rewardId: number }, PackChange>({
  name: 'doCollectPackReward',
  path: 'bonusGame.collectPackReward',
  input: 'CollectPackRewardRequest!',
  select: 'state',
  sendOnce: true,
})

/** Raises a counter of a campaign. */
export const doIncrementCampaignCounter = defineMutation<
  PackCampaignInput & { counter: string },
  Pick<AllPacks, 'counters'>
>({
  name: 'doIncrementCampaignCounter',
  path: 'bonusGame.incrementCampaignCounter',
  input: 'IncrementCampaignCounterRequest!',
  select: 'counters { counter value }',
  sendOnce: true,
})

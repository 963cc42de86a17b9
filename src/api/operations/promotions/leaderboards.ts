import { defineQuery } from '@/api/documents/defineOperation'
import { avatarFields } from '@/api/fragments/common'
import type {
  LeaderBoardInput,
  LeaderBoardResult,
  LeaderBoardV2Input,
  LeaderBoardV2Result,
} from '@/api/types/promotions/leaderboards'

/** One numbered page of a leaderboard, and the customer's own place. */
export const getLeaderBoard = defineQuery<LeaderBoardInput, LeaderBoardResult>({
  name: 'getLeaderBoard',
  path: 'promotions.getLeaderBoard',
  input: 'LeaderBoardWinnersRequest!',
  select: `
    winners { login name place prize score }
    page nextPage
    customerPosition { login name place prize score }
  `,
})

/** A leaderboard with avatars and typed rewards, paged by offset. */
export const getLeaderBoardV2 = defineQuery<LeaderBoardV2Input, LeaderBoardV2Result>({
  name: 'getLeaderBoardV2',
  path: 'promotions.getLeaderBoardV2',
  input: 'LeaderBoardRequest!',
  select: `
    items {
      score position name publicId
      avatar { ...AvatarFields }
      rewards { type currency amount bonusCount freespinCount gameId gameName text textValue }
    }
    next { offset limit }
    totalItems participantCount
    customerPosition {
      score position name publicId
      avatar { ...AvatarFields }
      rewards { type currency amount bonusCount freespinCount gameId gameName text textValue }
    }
  `,
  fragments: [avatarFields],
})

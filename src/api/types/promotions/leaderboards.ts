import type { LeaderBoardRewardType } from '@/api/enums/promotions'
import type { AvatarFields, Sparse } from '@/api/types/common'

interface BoardAddress {
  actionUrl: string
  /** A past tournament; the running one without it. */
  tournamentId?: number
}

export interface LeaderBoardLine extends Sparse<{ login: string; name: string; prize: string; score: number }> {
  /** From 1; 0 for a customer who holds no place. */
  place: number
}

export interface LeaderBoardInput extends BoardAddress {
  page: number
  pageSize: number
}

export type LeaderBoardResult = Sparse<{
  winners: LeaderBoardLine[]
  page: number
  /** 0 after the last. */
  nextPage: number
  customerPosition: LeaderBoardLine
}>

export type LeaderBoardReward = Sparse<{
  type: LeaderBoardRewardType
  currency: string
  amount: number
  bonusCount: number
  freespinCount: number
  gameId: string
  gameName: string
  text: string
  textValue: string
}>

export interface LeaderBoardLineV2 extends Sparse<{
  score: number
  name: string
  /** Of the participant's public profile. */
  publicId: string
  avatar: AvatarFields
}> {
  /** From 1. */
  position: number
  rewards: LeaderBoardReward[]
}

export interface LeaderBoardV2Input extends BoardAddress {
  offset: number
  limit: number
}

export type LeaderBoardV2Result = Sparse<{
  items: LeaderBoardLineV2[]
  next: { offset: number; limit: number }
  /** The places on the board, taken or not. */
  totalItems: number
  participantCount: number
  customerPosition: LeaderBoardLineV2
}>

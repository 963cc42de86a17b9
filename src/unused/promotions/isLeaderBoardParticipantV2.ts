/*
 * Recognises a leaderboard line by the field guards that the leaderboard store uses.
 */
import type { LeaderBoardLineV2 } from '@/api/types/promotions/leaderboards'
import { isArray } from '@/kernel/guards/guards'
import { recordOf } from '@/kernel/guards/readAnswer'
import { LINE } from '@/promotions/leaderboards/useLeaderBoardStoreV2'

/**
 * rewards comes after the spread, so isArray replaces any guard that LINE has under that name.
 */
const hasLineShape = recordOf({ ...LINE, rewards: isArray })

export const isLeaderBoardParticipantV2 = (value: unknown): value is LeaderBoardLineV2 => hasLineShape(value)

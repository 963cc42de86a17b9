/*
 * Derives what the map shows of a day from the state and the flags of its pack, and the place of
 * today from the whole list.
 */
import { PackListState } from '@/api/enums/bonusGames'
import type { AdventPack } from '@/api/types/gamification/packs'

export enum AdventMapGiftState {
  TODAY = 'today',
  COLLECTED = 'collected',
  MISSED = 'missed',
  UPCOMING = 'upcoming',
}

export const isActivePack = ({ state }: Pick<AdventPack, 'state'>) => state === PackListState.ACTIVE

export function getAdventMapGiftState(pack: Pick<AdventPack, 'state' | 'collected' | 'calculated'>) {
  const { state, collected, calculated } = pack
  // An active day needs only `collected`, while a closed one needs `calculated` as well: closed,
  // collected and not calculated falls through to missed. An upcoming day is never collected,
  // whatever its flags.
  if (collected && (isActivePack(pack) || (state === PackListState.CLOSED && calculated))) {
    return AdventMapGiftState.COLLECTED
  }
  if (state === PackListState.UPCOMING) return AdventMapGiftState.UPCOMING
  return isActivePack(pack) ? AdventMapGiftState.TODAY : AdventMapGiftState.MISSED
}

/** `todayDay` counts from 1, and is 0 when no day is today. */
export function getAdventMapProgress(packs: readonly Pick<AdventPack, 'state'>[]) {
  // The place in the list counts here, not `dayNumber`; the -1 of a failed search becomes 0.
  return { totalDays: packs.length, todayDay: packs.findIndex(isActivePack) + 1 }
}

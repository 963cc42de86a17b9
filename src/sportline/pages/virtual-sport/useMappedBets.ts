/*
 * Remembers which event, market and runner the server gave for each bet of the frame, in memory
 * and in storage, for a day. Stored records are checked for shape and age when they are read.
 * Lookups compare the serialized key, and there are two of them: one ignores age, the other
 * demands a fresh record.
 */
import { shallowRef } from 'vue'
import type { VirtualSportBetKey, VirtualSportMapping } from '@/api/types/bet-line/virtualSport'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { isNumber } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { DAY_MS } from '@/kernel/time/durations'
import { getVirtualSportBetKey, isVirtualSportBet } from './widgetProtocol'

interface MappedBet {
  key: VirtualSportBetKey
  ids: VirtualSportMapping
  expiresAt: number
}

const STORAGE_KEY = 'virtual-sport-mapped-bets'

const isMappedBets = bindIsArrayOf(
  bindIsValidInterface<MappedBet>({
    key: isVirtualSportBet,
    ids: bindIsValidInterface<VirtualSportMapping>({ event: isNumber, market: isNumber, runner: isNumber }),
    expiresAt: isNumber,
  }),
)

const isFresh = ({ expiresAt }: MappedBet) => expiresAt > Date.now()

/** The frame's selection keys come back with every match, so the whole key names a bet. */
export const getVirtualSportBetName = (bet: VirtualSportBetKey) => JSON.stringify(getVirtualSportBetKey(bet))

/** Which runner each of the frame's bets is, for a day. It is stored, because the slip outlives a restart too. */
export function useMappedBets() {
  // The array is replaced and never changed in place, as a shallow ref notices nothing else.
  const mappedBets = shallowRef<readonly MappedBet[]>(readStored(STORAGE_KEY, isMappedBets)?.filter(isFresh) ?? [])

  // Returns an expired record too, so a bet that has been in the slip for longer than a day can
  // still be found and removed.
  function findMappedBet(bet: VirtualSportBetKey): MappedBet | undefined {
    const name = getVirtualSportBetName(bet)
    return mappedBets.value.find(({ key }) => getVirtualSportBetName(key) === name)
  }

  function findFreshIds(bet: VirtualSportBetKey): VirtualSportMapping | undefined {
    const known = findMappedBet(bet)
    return known && isFresh(known) ? known.ids : undefined
  }

  function remember(key: VirtualSportBetKey, ids: VirtualSportMapping): void {
    const former = findMappedBet(key)
    // Drops the former record of this bet and all expired ones. From A, B and an expired C,
    // remembering A again leaves B followed by the new A.
    const others = mappedBets.value.filter((bet) => bet !== former && isFresh(bet))
    mappedBets.value = [...others, { key, ids, expiresAt: Date.now() + DAY_MS }]
    // Expired records filtered out on reading stay in storage until this write replaces the list.
    writeStored(STORAGE_KEY, mappedBets.value)
  }

  return { mappedBets, findMappedBet, findFreshIds, remember }
}

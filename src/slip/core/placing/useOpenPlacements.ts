import { watch } from 'vue'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { isArray, isNumber, isOptionalString, isString } from '@/kernel/guards/guards'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { isValidInterface } from '@/kernel/guards/recordGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getSentEntryIdsFromRequest } from '@/slip/core/results/betResults'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { OPEN_PLACEMENTS_STORAGE_KEY } from '@/stores/storage/storageKeys'
import { describeTerms } from './placeBetRequest'

const LIFETIME_MS = 10 * MINUTE_MS

interface OpenPlacement {
  login: string
  timestamp: number
  /** Of every request that went out under the stamp. */
  entryIds: readonly string[]
  /** Of every such request too. Absent once two have differed. */
  terms?: string
  /** Server time of the last of them. */
  sentAt: number
}

function isOpenPlacement(value: unknown): value is OpenPlacement {
  return isValidInterface<OpenPlacement>(value, {
    login: isString,
    timestamp: isNumber,
    entryIds: isArrayOfStrings,
    terms: isOptionalString,
    sentAt: isNumber,
  })
}

/**
 * The placements that were sent and whose outcome nobody has learnt. They lie on the device, apart from the slip, which
 * loses its stamp when it is changed or rebuilt, or when the session ends.
 */
export function useOpenPlacements() {
  const customer = useCustomerDataStore()

  // The login is empty for a guest, and until the customer's record has come.
  const isOfAnotherCustomer = (login: string) => !!login && !!customer.login && login !== customer.login

  function read(): OpenPlacement[] {
    const stored = readStored(OPEN_PLACEMENTS_STORAGE_KEY, isArray) ?? []
    // By a wrong clock ten minutes may seem over, and the next press would make a second bet.
    const isOver = ({ sentAt }: OpenPlacement) => ServerDate.isCertain() && ServerDate.now() - sentAt >= LIFETIME_MS
    return stored
      .filter(isOpenPlacement)
      .filter((placement) => !isOfAnotherCustomer(placement.login) && !isOver(placement))
  }

  const write = (placements: OpenPlacement[]) =>
    writeStored(OPEN_PLACEMENTS_STORAGE_KEY, placements.length > 0 ? placements : undefined)

  /** The stamp of an open placement that shares a selection with the request. */
  function findStamp(request: BatchMakeBetRequest): number | undefined {
    const ids = getSentEntryIdsFromRequest(request)
    return read().find(({ entryIds }) => entryIds.some((id) => ids.includes(id)))?.timestamp
  }

  /** Tells whether all that has gone out under the stamp is this very bet. */
  function remember(request: BatchMakeBetRequest, isRepeat: boolean): boolean {
    const { timestamp } = request
    const terms = describeTerms(request)
    const open = read()
    const earlier = open.find((placement) => placement.timestamp === timestamp)
    const entryIds = [...new Set([...(earlier?.entryIds ?? []), ...getSentEntryIdsFromRequest(request)])]
    const others = open.filter((placement) => placement !== earlier)
    const isSameBet = earlier ? earlier.terms === terms : !isRepeat
    const placement = { login: customer.login, timestamp, entryIds, sentAt: ServerDate.now() }
    write([{ ...placement, ...(isSameBet && { terms }) }, ...others])
    return isSameBet
  }

  function forget({ timestamp }: BatchMakeBetRequest) {
    write(read().filter((placement) => placement.timestamp !== timestamp))
  }

  watch(
    () => customer.login,
    () => write(read()),
    { immediate: true },
  )

  return { findStamp, remember, forget }
}

import { watch } from 'vue'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { isNumber, isString } from '@/kernel/guards/guards'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { isValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getSentEntryIdsFromRequest } from '@/slip/core/results/betResults'
import { tryStorage } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { OPEN_PLACEMENTS_STORAGE_KEY } from '@/stores/storage/storageKeys'

const LIFETIME_MS = 10 * MINUTE_MS

interface OpenPlacement {
  login: string
  timestamp: number
  /** Of every request that went out under the stamp. */
  entryIds: readonly string[]
  /** Server time of the last of them, or `TIME_UNKNOWN`. */
  sentAt: number
}

/** Later than any time, so that the ten minutes begin when the server's time is known. */
const TIME_UNKNOWN = Number.MAX_SAFE_INTEGER

function isOpenPlacement(value: unknown): value is OpenPlacement {
  return isValidInterface<OpenPlacement>(value, {
    login: isString,
    timestamp: isNumber,
    entryIds: isArrayOfStrings,
    sentAt: isNumber,
  })
}

/**
 * The placements that were sent and whose outcome nobody has learnt. They lie on the device, apart from the slip: a
 * slip loses its stamp when it is changed or rebuilt, and that of another tab never had it.
 */
export function useOpenPlacements() {
  const storage = useLocalStorageManager()
  const customer = useCustomerDataStore()
  const slip = useSlipInfoStore()

  /** What the device had no room for. */
  let unsaved: OpenPlacement[] | undefined

  // The login is empty for a guest, and until the customer's record has come.
  const isOfAnotherCustomer = (login: string) => !!login && !!customer.login && login !== customer.login

  function readStored(): unknown[] {
    const text = tryStorage(() => storage.getItem(OPEN_PLACEMENTS_STORAGE_KEY))
    return (text && Json.parse(text, { validator: Array.isArray })) || []
  }

  function read(): OpenPlacement[] {
    const placements = (unsaved ?? readStored())
      .filter(isOpenPlacement)
      .filter(({ login }) => !isOfAnotherCustomer(login))
    // By a wrong clock ten minutes may seem over, and the next press would make a second bet.
    if (!ServerDate.isCertain()) return placements
    const now = ServerDate.now()
    return placements
      .map((placement) => ({ ...placement, sentAt: Math.min(placement.sentAt, now) }))
      .filter(({ sentAt }) => now - sentAt < LIFETIME_MS)
  }

  function write(placements: OpenPlacement[]) {
    const text = placements.length > 0 ? JSON.stringify(placements) : null
    const isSaved = tryStorage(() => {
      if (text) storage.setItem(OPEN_PLACEMENTS_STORAGE_KEY, text)
      else storage.removeItem(OPEN_PLACEMENTS_STORAGE_KEY)
      return storage.getItem(OPEN_PLACEMENTS_STORAGE_KEY) === text
    })
    unsaved = isSaved ? undefined : placements
  }

  /** The stamp of an open placement that shares a selection with the request. */
  function findStamp(request: BatchMakeBetRequest): number | undefined {
    const ids = getSentEntryIdsFromRequest(request)
    return read().find(({ entryIds }) => entryIds.some((id) => ids.includes(id)))?.timestamp
  }

  function remember(request: BatchMakeBetRequest) {
    const { timestamp } = request
    const open = read()
    const earlier = open.find((placement) => placement.timestamp === timestamp)
    const entryIds = [...new Set([...(earlier?.entryIds ?? []), ...getSentEntryIdsFromRequest(request)])]
    const others = open.filter((placement) => placement !== earlier)
    const sentAt = ServerDate.isCertain() ? ServerDate.now() : TIME_UNKNOWN
    write([{ login: customer.login, timestamp, entryIds, sentAt }, ...others])
  }

  function forget({ timestamp }: BatchMakeBetRequest) {
    write(read().filter((placement) => placement.timestamp !== timestamp))
  }

  watch(
    () => customer.login,
    () => write(read()),
    { immediate: true },
  )
  watch(
    () => isOfAnotherCustomer(slip.lastBetLogin),
    (isInherited) => isInherited && slip.disownStamp(),
    { immediate: true },
  )

  return { findStamp, remember, forget }
}

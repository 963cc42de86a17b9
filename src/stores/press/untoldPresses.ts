import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isArray, isNumber, isString, isUndefined } from '@/kernel/guards/guards'
import { isValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getUuid } from '@/kernel/values/identifiers'
import { getOwner } from '@/native/sessions/sessionEvents'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { UNTOLD_PRESSES_KEY } from '@/stores/storage/storageKeys'

interface UntoldPress {
  id: string
  /** As the phone knows its owner: no name in the clear. */
  owner: string
  /** Server time. Without it the press counts as recent. */
  sentAt?: number
}

function isUntoldPress(value: unknown): value is UntoldPress {
  return isValidInterface<UntoldPress>(value, { id: isString, owner: isString, sentAt: [isUndefined, isNumber] })
}

function read(): UntoldPress[] {
  const text = useLocalStorageManager().getItem(UNTOLD_PRESSES_KEY)
  return ((text && Json.parse(text, { validator: isArray })) || []).filter(isUntoldPress)
}

function write(presses: UntoldPress[]): void {
  if (presses.length > 0) useLocalStorageManager().setItem(UNTOLD_PRESSES_KEY, JSON.stringify(presses))
  else useLocalStorageManager().removeItem(UNTOLD_PRESSES_KEY)
}

const forget = (id: string) => write(read().filter((press) => press.id !== id))

/** One tab at a time. The browser takes the turn from a page that ends, however that happens. */
async function inTurn(id: string, action: () => Promise<void>): Promise<void> {
  // Only a secure page has locks.
  await (navigator.locks ? navigator.locks.request(id, action) : action())
}

/**
 * Notes on the device that a press is about to be sent, so that the customer hears of it even if the app is killed before
 * the answer. Call what it gives with true once they know the outcome, or have read that nobody knows it. After false,
 * because their session ended first, they hear of it when they are back.
 */
export function rememberPress(): (isTold: boolean) => void {
  const id = getUuid()
  let endTurn: () => void
  const ended = new Promise<void>((resolve) => (endTurn = resolve))
  inTurn(id, () => ended).catch(reportQuietly)
  write([...read(), { id, owner: getOwner(), sentAt: ServerDate.isCertain() ? ServerDate.now() : undefined }])
  return (isTold) => {
    if (isTold) forget(id)
    endTurn()
  }
}

function concernsCustomer({ owner, sentAt }: UntoldPress): boolean {
  const isOld = sentAt !== undefined && ServerDate.isCertain() && ServerDate.now() - sentAt > DAY_MS
  return !!owner && owner === getOwner() && !isOld
}

/** For each press whose outcome nobody was there to hear. `tell` gives whether the customer has read it. */
export function tellUntoldPresses(tell: () => Promise<boolean>): void {
  const customer = useCustomerDataStore()
  for (const { id } of read()) {
    // Another tab may still await the answer, and then tells it itself.
    inTurn(id, async () => {
      const press = read().find((one) => one.id === id)
      // Whoever is at the phone after a logout may be anybody.
      if (!press || !customer.isLoaded) return
      if (!concernsCustomer(press) || (await tell())) forget(id)
    }).catch(reportQuietly)
  }
}

import { isNumber, isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

/** An older prize has been used by now, or has run out. */
const LONGEST_KEPT_MS = 7 * DAY_MS

interface WheelStore<Prize> {
  /** No page has shown the last prize yet. */
  isWinUntold: boolean
  roundWinDetails?: Prize | null
}

/** For a wheel's page. The app may be closed in mid-turn, and the next run then brings back the prize that is yet to be shown. */
export function useUntoldPrize<Prize>(key: string, store: WheelStore<Prize>, isPrize: (value: unknown) => boolean) {
  const storage = useLocalStorageManager()
  const isNote = (value: unknown): value is { prize: Prize; wonAt: number } =>
    isRecord(value) && isPrize(value.prize) && isNumber(value.wonAt) && ServerDate.now() - value.wonAt < LONGEST_KEPT_MS

  const text = storage.getItem(key)
  const note = text && Json.parse(text, { validator: isNote })
  if (note && !store.isWinUntold) {
    store.roundWinDetails = note.prize
    store.isWinUntold = true
  }

  return {
    /** Runs when a prize has been won, and when it has been shown. */
    notePrize() {
      const { isWinUntold, roundWinDetails: prize } = store
      if (isWinUntold && prize) storage.setItem(key, JSON.stringify({ prize, wonAt: ServerDate.now() }))
      else storage.removeItem(key)
    },
  }
}

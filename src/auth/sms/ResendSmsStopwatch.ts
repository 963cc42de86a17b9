/*
 * Runs the wait before another code, measured against an absolute end in server time. Each tick
 * works the remaining seconds out afresh from that end, so a late tick costs no accuracy, and
 * hands them to `syncStore`. Storage holds the end itself, not the seconds, so time goes on
 * passing while nothing runs.
 */
import { onEverySecond } from '@/kernel/countdown/ticks'
import { toSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

/** Counts the seconds until another code may be asked for. Its end is stored, so it can resume after a restart. */
export class ResendSmsStopwatch {
  private currentTickTime = 0
  private endsAt = 0
  private stopTicks?: () => void

  constructor(
    private readonly syncStore: (seconds: number) => void,
    private readonly localStorageTimeOutKey: string,
  ) {}

  /** A running countdown can be shortened, but not prolonged. */
  run(seconds: number): void {
    if (this.currentTickTime > 0 && seconds > this.currentTickTime) return
    // Stopping a replaced countdown reports 0 to `syncStore` before the new value follows.
    this.stop()
    this.endsAt = ServerDate.now() + seconds * SECOND_MS
    this.stopTicks = onEverySecond(() => this.tick())
    // This first tick must precede the save, which removes the stored end while `currentTickTime`
    // is 0.
    this.tick()
    this.saveCurrentTimeToLocalStorage()
  }

  stop(): void {
    if (!this.stopTicks) return
    this.stopTicks()
    this.currentTickTime = 0
    this.syncStore(0)
  }

  /** `run(getCurrentTimeFromLocalStorage())` resumes. */
  pause(): void {
    if (this.currentTickTime <= 0) return
    // Saved before stopping, because `stop` zeroes the count and a save would then delete the end.
    this.saveCurrentTimeToLocalStorage()
    this.stop()
  }

  clear(): void {
    this.stop()
    this.saveCurrentTimeToLocalStorage()
  }

  getCurrentTimeFromLocalStorage(): number {
    const endsAt = Number(useLocalStorageManager().getItem(this.localStorageTimeOutKey))
    // A missing, unreadable or past end gives 0.
    return Number.isFinite(endsAt) ? Math.max(Math.trunc((endsAt - ServerDate.now()) / SECOND_MS), 0) : 0
  }

  saveCurrentTimeToLocalStorage(): void {
    const storage = useLocalStorageManager()
    if (this.currentTickTime <= 0) storage.removeItem(this.localStorageTimeOutKey)
    else storage.setItem(this.localStorageTimeOutKey, String(this.endsAt))
  }

  private tick(): void {
    this.currentTickTime = Math.max(toSecondsLeft(this.endsAt - ServerDate.now()), 0)
    this.syncStore(this.currentTickTime)
    if (this.currentTickTime === 0) this.stopTicks?.()
  }
}

import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'

/** Counts the seconds until another code may be asked for. Its end is stored, so it can resume after a restart. */
export class ResendSmsStopwatch {
  private currentTickTime = 0
  private timer?: number

  constructor(
    private readonly syncStore: (seconds: number) => void,
    private readonly localStorageTimeOutKey: string,
  ) {}

  /** A running countdown can be shortened, but not prolonged. */
  run(seconds: number): void {
    if (this.currentTickTime > 0 && seconds > this.currentTickTime) return
    this.stop()
    this.nextTick(seconds)
    this.saveCurrentTimeToLocalStorage()
  }

  stop(): void {
    if (this.timer === undefined) return
    Timer.clearTimeout(this.timer)
    this.currentTickTime = 0
    this.syncStore(0)
  }

  /** `run(getCurrentTimeFromLocalStorage())` resumes. */
  pause(): void {
    if (this.currentTickTime <= 0) return
    this.saveCurrentTimeToLocalStorage()
    this.stop()
  }

  clear(): void {
    this.stop()
    this.saveCurrentTimeToLocalStorage()
  }

  getCurrentTimeFromLocalStorage(): number {
    const endsAt = Number(useLocalStorageManager().getItem(this.localStorageTimeOutKey))
    return Number.isFinite(endsAt) ? Math.max(Math.trunc((endsAt - Date.now()) / SECOND_MS), 0) : 0
  }

  saveCurrentTimeToLocalStorage(): void {
    const storage = useLocalStorageManager()
    if (this.currentTickTime <= 0) storage.removeItem(this.localStorageTimeOutKey)
    else storage.setItem(this.localStorageTimeOutKey, String(Date.now() + this.currentTickTime * SECOND_MS))
  }

  private nextTick(seconds: number): void {
    this.currentTickTime = Math.max(seconds, 0)
    this.syncStore(this.currentTickTime)
    if (this.currentTickTime > 0) this.timer = Timer.setTimeout(() => this.nextTick(seconds - 1), SECOND_MS)
  }
}

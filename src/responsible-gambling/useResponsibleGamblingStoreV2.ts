/*
 * Reads the play time reminder from the server and keeps it for the pages that show or change it.
 * Each answer goes through `readPlayTimer`, which tells "off" (null) from a timer. The store keeps
 * undefined for a timer that is not known.
 */
import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { playTimeControl } from '@/api/operations/customer/playTimeControl'
import type { PlayTime, PlayTimeResult } from '@/api/types/customer/limits'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

export interface PlayTimer extends PlayTime {
  /** By the server's clock. */
  endsAt?: number
}

/** Null while the reminder is off. */
export function readPlayTimer(answer: PlayTimeResult | null | undefined): PlayTimer | null {
  const { state } = readRecord(answer)
  if (state === null) return null
  const { hours, minutes, timeLeft } = readRecord(state, {
    hours: isNumber,
    minutes: isNumber,
    timeLeft: optional(isNumber),
  })
  // A timer of no length counts as off, the same as a null state.
  if (hours + minutes === 0) return null
  // Turns the milliseconds left into a fixed moment, so a countdown need not know when the answer
  // came.
  return { hours, minutes, endsAt: isNumber(timeLeft) ? ServerDate.now() + timeLeft : undefined }
}

/** The reminder of the time in game. */
export const useResponsibleGamblingStoreV2 = defineStore('responsible-gambling-v2', () => {
  const timer = useCustomerLoad(async () =>
    readPlayTimer(await playTimeControl(useGraphqlClient(), { options: {} }, { silent: true })),
  )

  return {
    timer: timer.data,
    timerStatus: timer.status,
    /** Never rejects. */
    init: timer.refresh,
    /** For when what is held may be wrong. */
    reloadTimer: timer.load,
    setTimer: timer.set,
  }
})

/*
 * Runs the page on which a customer sets or switches off the play time reminder. The timer lives
 * in the store, while `choice` is the page's own copy that the selects may change. A save passes
 * through `useProtectedChange` to `send`, and its handlers write the result back to the store and
 * to the customer's summary. The card is computed from the timer and the server clock, so it
 * counts down without further requests.
 */
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { doDeactivateTimer, doPlayTimeControl } from '@/api/operations/customer/playTimeControl'
import type { PlayTime } from '@/api/types/customer/limits'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { isNumber, isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { HOUR_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { getLongTimerString } from '@/kernel/time/getTimerString'
import { isPartOf } from '@/kernel/values/equality'
import { useProtectedChange } from '@/responsible-gambling/useProtectedChange'
import type { Changes } from '@/responsible-gambling/useResponsibleGamblingStore'
import {
  type PlayTimer,
  readPlayTimer,
  useResponsibleGamblingStoreV2,
} from '@/responsible-gambling/useResponsibleGamblingStoreV2'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'

const FIRST_CHOICE: PlayTime = { hours: 1, minutes: 0 }

export function useResponsibleGamblingTimeInGamePage() {
  const { $t } = useI18n()
  const now = useServerClock()
  const store = useResponsibleGamblingStoreV2()
  const customer = useCustomerDataStore()
  // A copy, so that changing the choice leaves the shared constant as it is for the next visit.
  const choice = ref({ ...FIRST_CHOICE })

  async function send({ time }: Changes['playTime']): Promise<PlayTimer | null> {
    if (time) {
      // An answer without a running timer does not confirm the new time, so it falls through to
      // the error below.
      const timer = readPlayTimer(await doPlayTimeControl(useGraphqlClient(), { options: time }))
      if (timer) return timer
    } else {
      const answer = await doDeactivateTimer(useGraphqlClient(), { options: {} })
      if (readRecord(answer, { result: isString }).result === 'OK') return null
    }
    throw new AbstractError({ message: $t('TOVU_RG_NOT_SAVED') })
  }

  function summarise(timer: PlayTimer | null | undefined) {
    // Null is a known "off" and is recorded, while undefined means that nothing is known.
    if (timer !== undefined) customer.setResponsibleGamingLimits(ResponsibleGamingLimitType.PLAY_TIME_REMINDER, !!timer)
  }

  const { save, isSaving, isResuming, refusal } = useProtectedChange('playTime', send, {
    onDone(timer) {
      store.setTimer(timer)
      summarise(timer)
    },
    async onUnknown(_error, { time }) {
      const timer = await store.reloadTimer()
      summarise(timer)
      // Compares only the time asked for, as the timer may also hold `endsAt`: 2 hours and 0
      // minutes match a timer of that length whatever is left of it. An undefined timer confirms
      // neither a new time nor a switch-off.
      const isSaved = time ? timer && isPartOf(time, timer) : timer === null
      if (!isSaved) showOutcomeUnknown()
    },
    onOpened(resumed) {
      // Puts back the time that was refused after the PIN, since the page has been set up anew and
      // lost it.
      if (resumed?.isRefused && resumed.change.time) choice.value = { ...resumed.change.time }
    },
  })

  const card = computed(() => {
    const { timer } = store
    if (!timer) return { value: $t('TOVU_RG_TIME_OFF') }
    const value = $t('TOVU_RG_TIME_LENGTH', { hours: String(timer.hours), minutes: String(timer.minutes) })
    if (timer.endsAt === undefined) return { value }
    // Serves as a divisor below. `readPlayTimer` gives null for 0 hours and 0 minutes, so such a
    // timer does not get this far.
    const length = timer.hours * HOUR_MS + timer.minutes * MINUTE_MS
    // The clock ticks once a second, so it may lag behind a fresh answer.
    const left = Math.min(length, Math.max(0, timer.endsAt - now.value))
    // With 30 minutes left of 2 hours, the share is 1,800,000 / 7,200,000 = 0.25.
    return {
      value,
      share: left / length,
      details: [$t('TOVU_RG_TIME_LEFT', { time: getLongTimerString(left / SECOND_MS) })],
    }
  })

  async function saveChoice() {
    // A copy, so that later changes to the selects do not alter a change that is being sent or
    // waits for the PIN.
    const time = { ...choice.value }
    // A zero time is refused here without a request, as the server's answer for it would read as
    // "off".
    if (time.hours + time.minutes > 0) await save({ time })
    else refusal.value = $t('TOVU_RG_TIME_ERROR_ZERO')
  }

  // A refresh brings a new record of the same time, and must leave what is being chosen.
  watch(
    [() => store.timer?.hours, () => store.timer?.minutes],
    ([hours, minutes]) => isNumber(hours) && isNumber(minutes) && (choice.value = { hours, minutes }),
    { immediate: true },
  )

  return {
    status: computed(() => (isResuming.value ? 'loading' : store.timerStatus)),
    isOn: computed(() => Boolean(store.timer)),
    card,
    choice,
    refusal,
    isSaving,
    saveChoice,
    // A change without a time is what makes `send` deactivate the timer.
    switchOff: () => save({}),
    retry: () => store.reloadTimer(),
  }
}

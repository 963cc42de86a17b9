import { onScopeDispose, ref } from 'vue'
import { ResendSmsStopwatch } from '@/auth/sms/ResendSmsStopwatch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const END_TIME_KEY = 'registrationSmsTimeOut'
/** By which the server's time may be corrected meanwhile. */
const INEXACT_SECONDS = 10

/** The wait before another code may be asked for. It outlasts a restart of the app. */
export function useCountdownTimerManager() {
  const siteConfig = useSiteConfigStore()
  const resendSmsTimeOut = ref(0)
  const stopwatch = new ResendSmsStopwatch((seconds) => (resendSmsTimeOut.value = seconds), END_TIME_KEY)

  /** Much more than a full wait means that the clock has been set back, and could bar new codes for hours. */
  function getSecondsLeft() {
    const seconds = stopwatch.getCurrentTimeFromLocalStorage()
    return seconds <= (siteConfig.smsResendCodeTimer ?? 0) + INEXACT_SECONDS ? seconds : 0
  }

  const hasTimerRemaining = () => getSecondsLeft() > 0

  function resumeResendSmsTimeout() {
    if (hasTimerRemaining()) stopwatch.run(getSecondsLeft())
  }

  function restartResendSmsTimeout() {
    stopwatch.clear()
    stopwatch.run(siteConfig.smsResendCodeTimer ?? 0)
  }

  /** Resumes a wait that has time left and gives false; otherwise begins a new one. */
  function isTimerRestarted(): boolean {
    const isOver = !hasTimerRemaining()
    if (isOver) restartResendSmsTimeout()
    else resumeResendSmsTimeout()
    return isOver
  }

  onScopeDispose(() => stopwatch.stop(), true)

  return {
    resendSmsTimeOut,
    resumeResendSmsTimeout,
    restartResendSmsTimeout,
    pauseResendSmsTimeout: () => stopwatch.pause(),
    isTimerRestarted,
    hasTimerRemaining,
  }
}

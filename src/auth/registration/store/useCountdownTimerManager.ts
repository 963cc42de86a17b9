import { onScopeDispose, ref } from 'vue'
import { ResendSmsStopwatch } from '@/auth/sms/ResendSmsStopwatch'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const END_TIME_KEY = 'registrationSmsTimeOut'

/** The wait before another code may be asked for. It outlasts a restart of the app. */
export function useCountdownTimerManager() {
  const siteConfig = useSiteConfigStore()
  const resendSmsTimeOut = ref(0)
  const stopwatch = new ResendSmsStopwatch((seconds) => (resendSmsTimeOut.value = seconds), END_TIME_KEY)

  const hasTimerRemaining = () => stopwatch.getCurrentTimeFromLocalStorage() > 0

  function resumeResendSmsTimeout() {
    if (hasTimerRemaining()) stopwatch.run(stopwatch.getCurrentTimeFromLocalStorage())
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

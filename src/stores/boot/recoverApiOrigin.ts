import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { MINUTE_MS } from '@/kernel/time/durations'
import { handleDomainBlockIfEnabled } from '@/native/backup-domains/handleDomainBlock'

interface Recovery {
  startedAt: number
  outcome: Promise<string | null>
}

const recoveryKey = defineScoped('boot/origin-recovery', (): { pending?: Recovery } => ({}))

async function failOver(): Promise<string | null> {
  const before = getNativeAppOrigin()
  await handleDomainBlockIfEnabled()
  const after = getNativeAppOrigin()
  return after === before ? null : after
}

/**
 * Looks for a backup origin, and gives it when the API has moved there. Callers share a search that is under way,
 * unless it has hung for a minute.
 */
export function recoverApiOrigin(): Promise<string | null> {
  const state = useScoped(recoveryKey)
  if (state.pending && Math.abs(Date.now() - state.pending.startedAt) < MINUTE_MS) return state.pending.outcome

  const recovery: Recovery = {
    startedAt: Date.now(),
    outcome: failOver().finally(() => {
      if (state.pending === recovery) state.pending = undefined
    }),
  }
  state.pending = recovery
  return recovery.outcome
}

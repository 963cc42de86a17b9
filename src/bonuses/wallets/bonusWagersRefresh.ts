import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

// The bonus store uses the store of the bonus lists, so that one reaches it only through this hook.
const hookKey = defineScoped('bonuses/wagers-refresh', (): { handler?: () => Promise<unknown> } => ({}))

export function setBonusWagersRefreshHandler(handler: () => Promise<unknown>): void {
  useScoped(hookKey).handler = handler
}

/** Does nothing before the bonus store exists: there are no wallets to bring up to date then. */
export function requestBonusWagersRefresh(): void {
  useScoped(hookKey).handler?.().catch(reportQuietly)
}

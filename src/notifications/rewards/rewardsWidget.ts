import { ScriptElement } from '@/kernel/dom/ScriptElement'

// All that the outside rewards widget and this page know of each other.

interface RewardsWidgetSettings {
  brandName: string
  baseUrl: string
  /** The customer's token; absent while nobody is logged in. */
  sid?: string
}

declare global {
  var fastTrackRewards: RewardsWidgetSettings | undefined
}

/** The widget opens on a tap inside an element of this class. */
export const REWARDS_TOGGLE_CLASS = 'fast-track-rewards-toggle'

/** Only the first call counts: the script keeps the record that it found. */
export function configureRewardsWidget({ brandName, baseUrl }: RewardsWidgetSettings): void {
  globalThis.fastTrackRewards ??= { brandName, baseUrl }
}

export function setRewardsWidgetSid(sid: string | undefined): void {
  if (globalThis.fastTrackRewards) globalThis.fastTrackRewards.sid = sid
}

export function loadRewardsWidget(src: string): Promise<void> {
  return new ScriptElement({ name: 'fast-track-rewards', src, async: true }).addScript()
}

import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { onComponentActivated, onComponentDeactivated } from './activity'

/** Hears every message of the window while the component is active. The handler must check the sender. */
export function useCustomMessageListener(handler: (event: MessageEvent<unknown>) => void): void {
  if (isPrerendering()) return
  const listener = (event: MessageEvent<unknown>) => handler(event)
  onComponentActivated(() => window.addEventListener('message', listener))
  onComponentDeactivated(() => window.removeEventListener('message', listener))
}

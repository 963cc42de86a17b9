import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { getScreenOrientationType, onScreenOrientationChange } from './orientation'

/** Reports each turn of the screen while the component is active. The shell's plugin may pass no event. */
export function useWindowOrientationChange(callback: (type: OrientationType | undefined, event?: Event) => void): void {
  let stop: (() => void) | undefined
  onComponentActivated(() => {
    stop = onScreenOrientationChange((event?: Event) => callback(getScreenOrientationType(), event))
  })
  onComponentDeactivated(() => stop?.())
}

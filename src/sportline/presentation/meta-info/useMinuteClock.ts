import { type Ref, shallowRef } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useLiveProgressTimerController } from '@/sportline/presentation/live-status/useLiveProgressTimer'

const tickKey = defineScoped('sportline/minute-tick', () => useLiveProgressTimerController(MINUTE_MS))

/** The server's time, at most a minute old while the component is on screen. All rows and cards share one timer. */
export function useMinuteClock(): Readonly<Ref<number>> {
  const { addSubscription, removeSubscription } = useScoped(tickKey)
  const now = shallowRef(ServerDate.now())
  const update = () => (now.value = ServerDate.now())

  onComponentActivated(() => {
    update()
    addSubscription(update)
  })
  onComponentDeactivated(() => removeSubscription(update))

  return now
}

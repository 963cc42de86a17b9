import { inject, type InjectionKey, provide, type Ref, shallowRef } from 'vue'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { ServerDate } from '@/kernel/time/ServerDate'

const clockKey: InjectionKey<Readonly<Ref<number>>> = Symbol('history-clock')

/** The server's time, second by second. As a prop it would draw the whole list anew with every tick. */
export function provideHistoryClock(): void {
  provide(clockKey, useServerClock())
}

export function useHistoryClock(): Readonly<Ref<number>> {
  return inject(clockKey, () => shallowRef(ServerDate.now()), true)
}

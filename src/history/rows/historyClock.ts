import { inject, type InjectionKey, provide, type Ref, shallowRef } from 'vue'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSafeTimeBus } from '@/kernel/time/useTimeBus'

const clockKey: InjectionKey<Readonly<Ref<number>>> = Symbol('history-clock')

/** The server's time, second by second. As a prop it would draw the whole list anew with every tick. */
export function provideHistoryClock(): void {
  const dateNow = shallowRef(ServerDate.now())
  useSafeTimeBus().subscribe(() => (dateNow.value = ServerDate.now()))
  provide(clockKey, dateNow)
}

export function useHistoryClock(): Readonly<Ref<number>> {
  return inject(clockKey, () => shallowRef(ServerDate.now()), true)
}

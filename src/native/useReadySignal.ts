import { type MaybeRefOrGetter, onMounted, toValue, watch } from 'vue'
import { notifyReady, type ReadyKey } from '@/kernel/device/hostBridge'

/** Tells a hosting app that the named screen has loaded, once the condition holds and until the host has taken it. */
export function useReadySignal(name: ReadyKey, isReady: MaybeRefOrGetter<boolean>): void {
  let isReported = false

  function report(condition: boolean) {
    if (condition) isReported ||= notifyReady(name)
  }

  onMounted(() => watch(() => toValue(isReady), report, { immediate: true, flush: 'post' }))
}

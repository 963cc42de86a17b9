import type { ObjectDirective } from 'vue'
import { notifyReady, type ReadyKey } from '@/kernel/device/hostBridge'

const reported = new WeakMap<object, Set<ReadyKey>>()

/** Tells a hosting app that the named screen has loaded, once for each component that uses it. */
export const vReady: ObjectDirective<Element, ReadyKey> = {
  mounted(_element, { value: name, instance }) {
    const names = (instance && reported.get(instance)) ?? new Set<ReadyKey>()
    if (!names.has(name) && notifyReady(name) && instance) reported.set(instance, names.add(name))
  },
}

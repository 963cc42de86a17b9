import { mount } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import { defineComponent, h, KeepAlive, nextTick, shallowRef } from 'vue'

/** Runs a composable in a component that can be parked in the keep-alive cache and shown again. */
export function mountKeptAlive<Result>(useSubject: () => Result) {
  const results: Result[] = []
  const isShown = shallowRef(true)
  const Subject = defineComponent(() => {
    results.push(useSubject())
    return () => h('div')
  })
  const wrapper = mount(() => h(KeepAlive, null, [isShown.value ? h(Subject) : null]))
  let isMounted = true

  function unmount() {
    if (isMounted) wrapper.unmount()
    isMounted = false
  }

  function setShown(value: boolean) {
    isShown.value = value
    return nextTick()
  }

  onTestFinished(unmount)
  return { result: results[0] as Result, park: () => setShown(false), show: () => setShown(true), unmount }
}

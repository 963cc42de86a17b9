import { mount } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import { defineComponent, h, KeepAlive, nextTick, shallowRef } from 'vue'
import { noop } from '@/kernel/values/functions'

/** Runs a composable in a component that can be parked in the keep-alive cache and shown again. */
export function mountKeptAlive<Result>(useSubject: () => Result, render = () => h('div')) {
  const results: Result[] = []
  const isShown = shallowRef(true)
  const Subject = defineComponent(() => {
    results.push(useSubject())
    return render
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

/** Runs a composable in a part of a page that comes only once the page is parked, as lazy code can on a slow network. */
export async function mountIntoParkedPage(useSubject: () => unknown) {
  const hasCome = shallowRef(false)
  const Part = defineComponent(() => {
    useSubject()
    return () => h('div')
  })
  const { park, show } = mountKeptAlive(noop, () => (hasCome.value ? h(Part) : h('div')))
  await park()
  hasCome.value = true
  await nextTick()
  return { park, show }
}

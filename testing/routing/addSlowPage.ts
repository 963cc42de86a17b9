import type { Component } from 'vue'
import { noop } from '@/kernel/values/functions'
import type { AppRouter } from '@/routing/AppRouter'

/** Adds "/slow", which a customer can be on the way to: its page comes with a call of the returned function. */
export function addSlowPage(router: AppRouter): () => void {
  let arrive = noop
  const component = () => new Promise<Component>((resolve) => (arrive = () => resolve({ render: () => null })))
  router.addDefaultRoute({ name: 'slow', path: '/slow', component })
  return () => arrive()
}

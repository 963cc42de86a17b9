import { defineStore } from 'pinia'
import type { RouteLocationRaw } from 'vue-router'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/** Where to go after the next login: a full path, or a location as JSON text. */
export const useAfterLoginUrl = defineStore('afterLoginUrl', () => {
  let pendingUrl = ''

  function push(url: string) {
    pendingUrl = url
  }

  /** Hands the address out once; empty when there is none. */
  function pop(): string {
    const url = pendingUrl
    pendingUrl = ''
    return url
  }

  return { push, pop }
})

const completionRedirectKey = defineScoped<{ location?: RouteLocationRaw }>(
  'router/reg-completion-redirect',
  () => ({}),
)

/** Where to go once the customer has completed the registration. */
export const RegCompletionRouteParametersHandler = {
  setRedirectLocation(location: RouteLocationRaw | undefined): void {
    useScoped(completionRedirectKey).location = location
  },
  getRedirectLocation(): RouteLocationRaw | undefined {
    return useScoped(completionRedirectKey).location
  },
}

import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { effectScope, shallowRef } from 'vue'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { onLogout } from '@/stores/auth/logoutHooks'

/** What the chat is to be about. */
export interface ChatRequest {
  betId?: string
  subject?: string
}

const requestKey = defineScoped('support/chat-request', () => {
  const request = shallowRef<ChatRequest>()
  useEventsBus().on(BusEvent.OPEN_CHAT, ({ betId, subject }) => {
    if (useIsLoggedIn().isLoggedIn.value) request.value = { betId, subject }
  })
  // Detached: it outlives the component that happened to ask first.
  effectScope(true).run(() => onLogout(() => (request.value = undefined)))
  return request
})

/** A customer's latest "OPEN_CHAT", held from the first use until the widget, which loads late, takes it. */
export function useChatRequest() {
  return useScoped(requestKey)
}

import { useCustomerLogin } from '@/stores/customer/useCustomerLogin'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, ref, shallowRef } from 'vue'
import type { LiveChatSettings, LiveChatSummary } from '@/api/types/support/support'
import type { LiveChatCredentials } from '@/support/live-chat/protocol/liveChatApi'
import { getLiveChatSettings } from '@/api/operations/support/support'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { keepReadable, optional, readRecord } from '@/kernel/guards/readAnswer'
import { isNumber } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'

export type ChatSettings = ReturnType<typeof useChatSettings>

/** What the server says of the customer's chat: whether there is one, where, and with which credentials. */
export function useChatSettings() {
  const { login } = useCustomerLogin()
  const latest = createLatestGuard()

  const enabled = ref(false)
  const isSettingsReceived = ref(false)
  /** The latest fetch failed, so that nothing is known of the chat. */
  const hasFailed = ref(false)
  const isHotlineActive = ref(false)
  const endpoint = ref('')
  const code = ref('')
  const session = ref('')
  /** The customer's chats as they stood at the login. */
  const chats = shallowRef<LiveChatSummary[]>([])

  /** Absent while nobody is logged in, and until the settings of whoever is have come. */
  const credentials = computed((): LiveChatCredentials | undefined =>
    endpoint.value && code.value
      ? { code: code.value, session: session.value, login: login.value, endpoint: endpoint.value }
      : undefined,
  )

  function updateChatSettings(chatData: LiveChatSettings['chatData']) {
    endpoint.value = chatData?.endpoint ?? ''
    code.value = chatData?.code ?? ''
    session.value = chatData?.session ?? ''
    if (!endpoint.value) enabled.value = false
  }

  /** Gives false when a logout came in between. */
  async function fetch(silent: boolean): Promise<boolean> {
    try {
      const request = getLiveChatSettings(useGraphqlClient(), { options: {} }, { silent })
      const answer = await latest.wait(request.then((settings) => readRecord(settings)))
      if (!answer) return false

      hasFailed.value = false
      isHotlineActive.value = !!answer.chatData?.hotlineActive
      enabled.value = !!answer.chatEnabled
      updateChatSettings(answer.chatData)
      chats.value = keepReadable(answer.chatData?.chats, { status: isNumber, newMessagesCount: optional(isNumber) })
    } catch (error) {
      logger.error('Unable to get live chat settings:', error)
      enabled.value = false
      hasFailed.value = true
    }
    return true
  }

  function reset() {
    latest.cancel()
    isSettingsReceived.value = hasFailed.value = false
    code.value = session.value = ''
    chats.value = []
  }

  const fields = { enabled, isSettingsReceived, isHotlineActive, endpoint, code, session }
  return { fields, ...fields, hasFailed, chats, credentials, fetch, reset }
}

import {
  isChatLive,
  LiveChatMessageType,
  LiveChatMode,
  type LiveChatObject,
  LiveChatStatus,
} from '@/support/live-chat/protocol/liveChatRecords'
import type { LiveChatSurveyEvents } from './useLiveChatSurveyForm'
import { computed, onMounted, watch } from 'vue'
import { formatMessageTime } from '@/support/live-chat/messages/formatMessageTime'

const STARTED_MODES = [LiveChatMode.started, LiveChatMode.preopened]
export const CONVERSATION_MODES = [LiveChatMode.opened, ...STARTED_MODES]

export interface TappedFile {
  url: string
  /** The author of its message. */
  type: LiveChatMessageType
}

export interface LiveChatConversationProps {
  /** The chat on show. */
  chat: LiveChatObject
  mode: LiveChatMode
  /** The window is hidden. */
  hidden?: boolean
  /** The greeting. */
  startMessage?: string
  /** The service wants a survey once the chat is over. */
  isSurveyVisible?: boolean
  /** The survey's rating can be changed. */
  isSurveyEditEnabled?: boolean
  /** A survey is being sent. */
  surveyProcessing?: boolean
  /** The service has accepted this chat's survey. */
  isSurveyAccepted?: boolean
}

export type LiveChatConversationEvents = LiveChatSurveyEvents & {
  'preview-file': [file: TappedFile]
  'open-faq': []
  'do-action': [payload: unknown]
}

function shouldScrollOnChatChange(chat: LiveChatObject, before: LiveChatObject): boolean {
  return (
    chat.conversation.length > before.conversation.length ||
    chat.actions.length > before.actions.length ||
    chat.status === LiveChatStatus.ENDED
  )
}

export function useLiveChatConversation(props: LiveChatConversationProps, scrollDown: () => void) {
  const createdAt = Date.now()
  const isStarted = computed(() => STARTED_MODES.includes(props.mode))
  const hasSurvey = computed(() => isStarted.value && !isChatLive(props.chat) && !!props.isSurveyVisible)

  onMounted(scrollDown)
  watch(
    () => props.hidden,
    (isHidden) => isHidden || scrollDown(),
    { flush: 'post' },
  )
  watch(
    () => props.chat,
    (chat, before) => shouldScrollOnChatChange(chat, before) && scrollDown(),
  )

  return {
    isStarted,
    hasSurvey,
    startTime: computed(() => formatMessageTime(isStarted.value ? props.chat.started : createdAt)),
    /** The moment at which the survey appeared. */
    surveyTime: computed(() => (hasSurvey.value ? formatMessageTime(Date.now()) : '')),
  }
}

import { ref, shallowRef } from 'vue'
import { STARTED_CHAT_STORAGE_KEY } from '@/stores/storage/customerKeys'
import {
  DefaultLiveChatObject,
  isChatLive,
  type LiveChatConversationItem,
  type LiveChatId,
  LiveChatMessageType,
  LiveChatMode,
  type LiveChatObject,
  LiveChatStatus,
  type LiveChatUpload,
} from '@/support/live-chat/protocol/liveChatRecords'
import { playChatSound } from '@/support/live-chat/playChatSound'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { type LiveChatGetData, readChat } from '@/support/live-chat/protocol/liveChatAnswers'
import { isSamePlainObject } from '@/kernel/values/equality'

export type ChatState = ReturnType<typeof useChatState>

/** The chats that the window shows, and how an answer of the service changes them. */
export function useChatState() {
  const fields = {
    mode: ref(LiveChatMode.opened),
    currentChat: shallowRef<LiveChatObject>(new DefaultLiveChatObject()),
    /** Shown in place of the current chat in the mode "preopened". */
    lastChat: shallowRef<LiveChatObject>(),
    /** Newest first; used only where a customer may have several chats. */
    chatList: shallowRef<LiveChatObject[]>([]),
    /** Uploads that wait for the next message. */
    tempFiles: shallowRef<LiveChatUpload[]>([]),
    chatDataReceived: ref(false),
    hidden: ref(true),
    muted: ref(false),
  }
  const { mode, currentChat, lastChat, chatList, tempFiles, chatDataReceived, hidden, muted } = fields

  function playMessageSound() {
    if (!muted.value) void playChatSound()
  }

  function forgetStartedMark() {
    if (!hidden.value && !isChatLive(currentChat.value)) useLocalStorageManager().removeItem(STARTED_CHAT_STORAGE_KEY)
  }

  function patchChat(changes: Partial<LiveChatObject>) {
    currentChat.value = { ...currentChat.value, ...changes }
  }

  /** Turns to another chat. The one that ended before must not stand in for it. */
  function showChat(chat: LiveChatObject, newMode: LiveChatMode) {
    // The service keeps an upload with the chat for which it was made.
    if (chat.pipeId !== currentChat.value.pipeId) tempFiles.value = []
    currentChat.value = chat
    lastChat.value = undefined
    mode.value = newMode
  }

  function showNewChat() {
    showChat(new DefaultLiveChatObject(), LiveChatMode.opened)
    tempFiles.value = []
  }

  /** Gives false when the answer is not for the chat on show. */
  function applyAnswer(answer: LiveChatGetData): boolean {
    const held = currentChat.value
    const chat = readChat(answer)
    if (mode.value === LiveChatMode.chatList || (chat.pipeId !== undefined && chat.pipeId !== held.pipeId)) return false

    const known = new Map(held.conversation.map((item) => [item.uid, item]))
    const isIncoming = ({ uid, messageType }: LiveChatConversationItem) =>
      !known.has(uid) && messageType !== LiveChatMessageType.client
    if (chat.conversation.some(isIncoming)) playMessageSound()
    if (chat.conversation.length > held.conversation.length) chat.typing = false
    // An item that did not change keeps its identity, so that a new message draws one bubble.
    chat.conversation = chat.conversation.map((item) => {
      const before = known.get(item.uid)
      return before && isSamePlainObject(before, item) ? before : item
    })

    currentChat.value = chat
    if (chat.pipeId !== undefined) {
      chatList.value = chatList.value.map((listed) => (listed.pipeId === chat.pipeId ? chat : listed))
    }
    forgetStartedMark()
    chatDataReceived.value = true

    if (isChatLive(chat)) mode.value = LiveChatMode.started
    if (chat.status === LiveChatStatus.ENDED) {
      lastChat.value = chat
      mode.value = LiveChatMode.preopened
    }
    return true
  }

  function removeFiles(ids: readonly LiveChatId[]) {
    tempFiles.value = tempFiles.value.filter(({ id }) => !ids.includes(id))
  }

  function reset() {
    showNewChat()
    chatDataReceived.value = false
    chatList.value = []
  }

  return {
    fields,
    ...fields,
    playMessageSound,
    forgetStartedMark,
    patchChat,
    showChat,
    showNewChat,
    applyAnswer,
    removeFiles,
    reset,
  }
}

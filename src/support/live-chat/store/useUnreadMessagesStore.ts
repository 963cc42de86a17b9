import { defineStore } from 'pinia'
import { ref } from 'vue'

/** Apart from the chat's store, so that the tab bar can show the count without loading the chat. */
export const useUnreadMessagesStore = defineStore('unread-messages', () => {
  const unreadMessages = ref(0)
  return { unreadMessages, setUnreadMessages: (count: number) => void (unreadMessages.value = count) }
})

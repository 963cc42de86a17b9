import { defineStore } from 'pinia'
import { ref } from 'vue'

/** A tapped push message asks for the chat here. The support widget opens it, and clears the flag. */
export const useLiveChatPushNotificationsStore = defineStore('live-chat-push-notifications', () => {
  const isChatOpenedByPush = ref(false)
  return { isChatOpenedByPush, setChatOpenedState: (isOpened: boolean) => void (isChatOpenedByPush.value = isOpened) }
})

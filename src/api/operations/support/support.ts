import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type {
  CallbackInput,
  CallCenterDetails,
  FaqCategory,
  FaqItem,
  InlineChat,
  IntercomConfig,
  LiveChatSettings,
} from '@/api/types/support/support'

/** The FAQ categories with their articles. */
export const getFAQCategories = defineQuery<NoInput, { categories: FaqCategory[] | null }>({
  name: 'getFAQCategories',
  path: 'faq.getCategories',
  input: 'EmptyQueryRequest',
  select: `
    categories { urlId title items { urlId title content } }
  `,
})

/** The FAQ articles as one list. */
export const getFAQItems = defineQuery<EmptyInput, { items: FaqItem[] | null }>({
  name: 'getFAQItems',
  path: 'faq.getList',
  input: 'FAQListRequest!',
  select: 'items { id order title text categories }',
})

/** What the Intercom messenger needs to identify the customer. */
export const getIntercomUserHash = defineQuery<EmptyInput, IntercomConfig>({
  name: 'getIntercomUserHash',
  path: 'faq.getIntercomConfig',
  input: 'EmptyQueryRequest!',
  select: 'userHash appId apiUrl',
})

/** The live chat's endpoint and session, and the customer's chats. */
export const getLiveChatSettings = defineQuery<EmptyInput, LiveChatSettings>({
  name: 'getLiveChatSettings',
  path: 'liveChat.getDetails',
  input: 'LiveChatDetailsRequest',
  select: `
    chatData {
      code session endpoint hotlineActive
      chats { pipeId status active isCreatedByStaff messagesCount newMessagesCount muted endpoint }
    }
    chatEnabled
  `,
})

/** The chat prompts that pages show by themselves. */
export const getInlineChats = defineQuery<NoInput, { items: InlineChat[] | null }>({
  name: 'getInlineChats',
  path: 'liveChat.getInlineChats',
  input: 'LiveChatInlineChatsRequest',
  select: 'items { id urls text description subject timeout hideCondition animations supportTypes }',
})

/** Whether the hotline and its chat are open. */
export const getCallCenter = defineQuery<EmptyInput, CallCenterDetails>({
  name: 'getCallCenter',
  path: 'callCenter.getDetails',
  input: 'CallCenterDetailsRequest!',
  select: 'result chatEnabled chatData { hotlineActive }',
})

/** Asks support to call back. */
export const doRequestCallback = defineMutation<CallbackInput, { result: string }>({
  name: 'doRequestCallback',
  path: 'callback.request',
  input: 'RequestCallbackRequest!',
  select: 'result',
  sendOnce: true,
})

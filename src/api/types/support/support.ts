import type { InlineChatHideCondition } from '@/api/enums/support'

export interface FaqArticle {
  urlId: string
  title: string
  /** HTML. */
  content: string
}

export interface FaqCategory {
  urlId: string
  title: string
  items: FaqArticle[]
}

export interface FaqItem {
  id: string | number
  order?: number | null
  title: string
  /** HTML. */
  text: string
  /** The names of the groups in which it stands. */
  categories: string[]
}

export interface IntercomConfig {
  userHash?: string | null
  appId?: string | null
  apiUrl?: string | null
}

/** What the server knows of a chat; the conversation itself is the chat service's. */
export interface LiveChatSummary {
  pipeId?: string | number | null
  /** A `LiveChatStatus`. */
  status: number
  active?: boolean | null
  isCreatedByStaff?: boolean | null
  messagesCount?: number | null
  newMessagesCount?: number | null
  muted?: boolean | null
  endpoint?: string | null
}

export interface LiveChatSettings {
  chatEnabled?: boolean | null
  chatData?: {
    code?: string | null
    session?: string | null
    /** The chat service's base address, which ends in "/". */
    endpoint?: string | null
    hotlineActive?: boolean | null
    chats?: LiveChatSummary[] | null
  } | null
}

export interface InlineChat {
  id: string | number
  /** Page patterns. */
  urls: string[]
  /** The title, as HTML. */
  text?: string | null
  /** HTML. */
  description?: string | null
  /** Put into the chat's input. */
  subject?: string | null
  /** Milliseconds before the bubble shows. */
  timeout?: number | null
  hideCondition?: InlineChatHideCondition | null
  animations?: string[] | null
  supportTypes?: string[] | null
}

export interface CallCenterDetails {
  result?: string | null
  chatEnabled?: boolean | null
  chatData?: { hotlineActive?: boolean | null } | null
}

export interface CallbackInput {
  phone: { prefix: string; suffix: string }
  /** Milliseconds. */
  now: number
  login: string
}

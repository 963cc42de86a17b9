export enum LiveChatStatus {
  INCOMING = 1,
  IN_CHAT = 2,
  ENDED = 3,
  NO_ANSWER = 4,
  TIMEOUT = 5,
  MISSED = 6,
}

/** What the window shows. */
export enum LiveChatMode {
  /** The chat that ended last, with the offer of a new one. */
  preopened = 'preopened',
  /** No chat can be started now. */
  busy = 'busy',
  /** The greeting; the first message starts a chat. */
  opened = 'opened',
  started = 'started',
  chatList = 'chatList',
}

export enum LiveChatMessageType {
  staff = 'staff',
  client = 'client',
  system = 'system',
  bot = 'bot',
}

export enum LiveChatActionType {
  LIKE = 'LIKE',
  DISLIKE = 'DISLIKE',
  OPERATOR = 'OPERATOR',
}

export const PLATFORM = 'cordova'
export const API_RESULT_OK = 'OK'
export const API_ERROR_BUSY = 'LIVECHAT_BUSY'

export type LiveChatId = string | number

export interface LiveChatFile {
  url: string
  name: string
}

export interface LiveChatUpload extends LiveChatFile {
  id: LiveChatId
}

export interface LiveChatConversationItem {
  actionType: string
  date: number
  messageType: LiveChatMessageType
  /** May hold anchors and entities. */
  message: string
  uid: string
  files: LiveChatFile[]
  images?: unknown[]
}

export interface LiveChatQuickReply {
  /** A `LiveChatActionType`, or a kind that the client does not know. */
  type?: string
  title?: string
  /** Goes back to the service unchanged. */
  payload?: unknown
}

export interface LiveChatObject {
  /** Absent until the service has given one. */
  pipeId?: LiveChatId
  /** The first message, which opened the chat. */
  question: string
  status: LiveChatStatus
  started: number
  /** The messages after the question, oldest first. */
  conversation: LiveChatConversationItem[]
  /** An operator is typing. */
  typing: boolean
  hasSurvey: boolean
  isInputDisabled: boolean
  isSurveyVisible: boolean
  actions: LiveChatQuickReply[]
  messagesCount: number
  newMessagesCount: number
  surveyMessage: string
  surveyRating: number
  isCreatedByStaff?: boolean
  /** How many more surveys the service accepts; no limit when absent. */
  lastSurveyTries?: number
}

export class DefaultLiveChatObject implements LiveChatObject {
  question = ''
  status: LiveChatStatus
  started = Date.now()
  conversation: LiveChatConversationItem[] = []
  typing = false
  hasSurvey = false
  isInputDisabled = false
  isSurveyVisible = false
  actions: LiveChatQuickReply[] = []
  messagesCount = 0
  newMessagesCount = 0
  surveyMessage = ''
  surveyRating = 0

  constructor(status = LiveChatStatus.ENDED) {
    this.status = status
  }
}

export function isChatLive({ status }: { status: number }): boolean {
  return status < LiveChatStatus.ENDED
}

export function getLastMessageTimestamp({ conversation, started }: LiveChatObject): number {
  return conversation.at(-1)?.date ?? started
}

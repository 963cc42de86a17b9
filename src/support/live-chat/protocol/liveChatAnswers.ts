/*
 * Decides which answers of the chat service count as readable, and turns a readable chat into a
 * complete record. The guards look at a few telling fields and let the rest pass, so the declared
 * types promise more than was checked. readChat and readUploads make up for that afterwards: one
 * falls back to defaults field by field, the other leaves out entries that lack a part.
 */
import {
  DefaultLiveChatObject,
  type LiveChatId,
  LiveChatMessageType,
  type LiveChatObject,
  LiveChatStatus,
  type LiveChatUpload,
} from './liveChatRecords'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import {
  isArray,
  isBoolean,
  isNotNull,
  isNumber,
  isOptionalString,
  isRecord,
  isString,
  isTimestamp,
} from '@/kernel/guards/guards'
import { keepReadable, listOf, optional, recordOf } from '@/kernel/guards/readAnswer'

export interface LiveChatBaseResponse extends Record<string, unknown> {
  result: 'OK' | 'ERROR'
}

export interface LiveChatStartData {
  result?: string
  pipeId?: LiveChatId
  question?: string
  errorStatus?: string
}

export interface LiveChatGetData extends Partial<LiveChatObject> {
  result?: string
  status: LiveChatStatus
}

export const isLiveChatMessageType = bindIsEnumValueType(LiveChatMessageType)

const FILE_SHAPE = { url: isString, name: isString }

export const isLiveChatConversationItem = recordOf({
  actionType: isString,
  date: isTimestamp,
  messageType: isLiveChatMessageType,
  message: isString,
  uid: isString,
  files: listOf(FILE_SHAPE),
})

const hasChatFields = recordOf({
  question: isString,
  status: isNumber,
  started: isTimestamp,
  conversation: listOf(isLiveChatConversationItem),
  typing: isBoolean,
})

/**
 * The status has to be a number but not a known one, and pipeId is not checked at all.
 */
export function isLiveChatGetData(answer: unknown): answer is LiveChatGetData {
  return hasChatFields(answer)
}

/**
 * Either half is enough: an active flag with the question, or an errorStatus such as
 * LIVECHAT_BUSY. Whether the start was accepted is left to the caller, who reads result.
 */
export function isLiveChatStartData(answer: unknown): answer is LiveChatStartData {
  return (
    isRecord(answer) && ((isBoolean(answer.chatActive) && isString(answer.question)) || isString(answer.errorStatus))
  )
}

export function isLiveChatCheckData(answer: unknown): answer is { active: boolean; chatStatus: number } {
  return isRecord(answer) && isBoolean(answer.active) && isNumber(answer.chatStatus)
}

export function isLiveChatBaseResponse(answer: unknown): answer is LiveChatBaseResponse {
  return isRecord(answer) && (answer.result === 'OK' || answer.result === 'ERROR')
}

/**
 * The entries are not looked at here; fetchChatList checks the status of each.
 */
export function isLiveChatListData(answer: unknown): answer is { result?: string; list: LiveChatGetData[] } {
  return isRecord(answer) && isArray(answer.list) && isNumber(answer.version)
}

export function isLiveChatErrorData(answer: unknown): boolean {
  if (!isRecord(answer) || answer.result !== 'ERROR') return false
  return isOptionalString(answer.errorStatus) && isOptionalString(answer.errorMessage)
}

/** A whole chat record. No check vouches for most fields, so each that cannot be read takes a new chat's value. */
export function readChat(sent: LiveChatGetData): LiveChatObject {
  const blank = new DefaultLiveChatObject(sent.status)
  // With newMessagesCount "3" the types differ, string against number, so the blank's 0 stays. A
  // field that the blank lacks, such as pipeId, passes with any value but null or undefined.
  const usable = Object.entries(sent).filter(
    ([field, value]) => value != null && (!(field in blank) || typeof value === typeof Reflect.get(blank, field)),
  )
  // The two lists come last, over whatever the spread brought: typeof says "object" for any array,
  // so the filter above cannot tell a list with unreadable items.
  return {
    ...blank,
    ...Object.fromEntries(usable),
    conversation: keepReadable(sent.conversation, isLiveChatConversationItem),
    actions: keepReadable(sent.actions, { title: optional(isString) }),
  }
}

export function readUploads({ files }: LiveChatBaseResponse): LiveChatUpload[] {
  const isUpload = (file: unknown): file is LiveChatUpload => recordOf({ ...FILE_SHAPE, id: isNotNull })(file)
  return isArray(files) ? files.filter(isUpload) : []
}

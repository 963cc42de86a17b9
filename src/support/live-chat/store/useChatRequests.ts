/*
 * Sends what the customer does in the chat to the chat service, and writes the answers into the
 * state passed in. Every call goes through ask, which adds the credentials; those about the
 * current chat go through askAboutChat, which adds its pipeId as well. Gets are numbered, so that
 * a late one cannot undo a newer change. A start or a message that fails is first looked for at
 * the service, and counts as failed only if it is not found there.
 */
import { STARTED_CHAT_STORAGE_KEY } from '@/stores/storage/customerKeys'
import { type LiveChatCredentials, useLiveChatApi } from '@/support/live-chat/protocol/liveChatApi'
import {
  API_ERROR_BUSY,
  API_RESULT_OK,
  DefaultLiveChatObject,
  getLastMessageTimestamp,
  isChatLive,
  type LiveChatConversationItem,
  type LiveChatId,
  LiveChatMessageType,
  LiveChatMode,
  LiveChatStatus,
  PLATFORM,
} from '@/support/live-chat/protocol/liveChatRecords'
import type { ChatState } from './useChatState'
import type { ChatSettings } from './useChatSettings'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { ref } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import {
  isLiveChatGetData,
  type LiveChatGetData,
  readChat,
  readUploads,
} from '@/support/live-chat/protocol/liveChatAnswers'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { hashString } from '@/kernel/values/hashString'
import { noop } from '@/kernel/values/functions'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { logger } from '@/kernel/logging/logger'
import { readList } from '@/kernel/guards/readAnswer'
import { isNumber } from '@/kernel/guards/guards'

/**
 * A get reports the customer as typing while userTypingDate is at most this old: 1000 ms still
 * counts, 1001 ms does not.
 */
const USER_TYPING_THRESHOLD_MS = 1000

export interface LiveChatSurvey {
  rating: number
  /** Null when only the rating is sent. */
  comment: string | null
}

type Api = ReturnType<typeof useLiveChatApi>

/**
 * No answer at all, which is what ask gives without credentials, counts as not accepted.
 */
const isAccepted = <Answer extends { result?: string }>(answer?: Answer): answer is Answer & { result: 'OK' } =>
  answer?.result === API_RESULT_OK

/** The calls to the chat service. Those that give a flag say whether the service accepted, and pass a failure on. */
export function useChatRequests(state: ChatState, { credentials }: ChatSettings) {
  const { currentChat, tempFiles, chatList } = state
  const unlessLoggedOut = useUnlessLoggedOut()
  const userTypingDate = ref(Date.now())
  // Counts files and not requests: uploads of 3 and 2 files make 5, and each takes off its own
  // share when it ends.
  const loadingFilesCounter = ref(0)
  const unlessListOvertaken = createOvertakingGuard()
  /** Numbers the requests whose answers bring the chat. */
  let lastAsked = 0
  // An answer with a lower number is too old to apply. If get 4 is under way when a message is
  // accepted, both numbers become 5, and the answer to get 4 is refused.
  let lastApplied = 0
  /** A message that did not go through, as far as anybody knows, and what the chat held before it. */
  let doubtful: { pipeId?: LiveChatId; text: string; known: ReadonlySet<string> } | undefined

  /** Nothing is sent without credentials, and nothing comes back after a logout. */
  async function ask<Answer>(send: (api: Api, known: LiveChatCredentials) => Promise<Answer>) {
    return credentials.value && unlessLoggedOut(send(useLiveChatApi(), credentials.value))
  }

  function askAboutChat<Answer>(
    send: (api: Api, chat: LiveChatCredentials & { pipeId?: LiveChatId }) => Promise<Answer>,
  ) {
    // The pipeId is read as the call goes out. Whoever awaits the answer has to compare it again
    // to learn whether the same chat is still on show.
    return ask((api, known) => send(api, { ...known, pipeId: currentChat.value.pipeId }))
  }

  /** Every get that is under way left too early to know of a change. */
  function dropOlderGets() {
    lastApplied = ++lastAsked
  }

  function applyChange(answer: LiveChatGetData) {
    // The answer may be that of a chat which the customer has left, and says nothing of the gets for this one.
    if (state.applyAnswer(answer)) dropOlderGets()
  }

  /** Only the answer may be lost. Asked again, the question would open a second chat. */
  async function findStartedChat(question: string, failure: unknown) {
    await fetchChatList()
    // The question may come back with entities: "1 &lt; 2" equals the "1 < 2" that was sent only
    // once it is decoded.
    const started = chatList.value.find((chat) => isChatLive(chat) && decodeHtmlEntities(chat.question) === question)
    if (!started) throw failure
    // Shaped like the answer to a start, so that startChat carries on as if that answer had
    // arrived.
    return { result: API_RESULT_OK, errorStatus: undefined, ...started }
  }

  async function startChat({ question, betId }: { question: string; betId: string }): Promise<boolean> {
    reachSupportGoal({ onlineChat: { startOnlineChat: true } })
    const answer = await ask((api, known) =>
      api.startLiveChat({ ...known, question, betId, platform: PLATFORM, version: 'TOVU' }),
    ).catch((error) => findStartedChat(question, error))
    if (answer?.result !== API_RESULT_OK) {
      if (answer?.errorStatus === API_ERROR_BUSY) state.mode.value = LiveChatMode.busy
      return false
    }
    // Only the pipeId and the question are taken from the answer. The conversation stays empty,
    // and chatDataReceived false, until an answer with the chat is applied.
    const chat = new DefaultLiveChatObject(LiveChatStatus.INCOMING)
    state.showChat({ ...chat, pipeId: answer.pipeId, question: answer.question ?? question }, LiveChatMode.started)
    state.chatDataReceived.value = false
    useLocalStorageManager().setItem(STARTED_CHAT_STORAGE_KEY, hashString(credentials.value?.login))
    return true
  }

  async function getChat(): Promise<boolean> {
    // Taken before the call, so that gets are ordered by when they left and not by when they
    // return.
    const turn = ++lastAsked
    const typing = Date.now() - userTypingDate.value <= USER_TYPING_THRESHOLD_MS
    const modalOpened = !state.hidden.value
    const answer = await askAboutChat((api, chat) => api.getLiveChat({ ...chat, typing, modalOpened, silent: true }))
    if (!isAccepted(answer) || turn < lastApplied) return false
    lastApplied = turn
    state.applyAnswer(answer)
    return true
  }

  // Removes just the uploads that went with the message; those added while it was under way wait
  // for the next one.
  function endMessage(files: LiveChatId[]): true {
    doubtful = undefined
    state.removeFiles(files)
    return true
  }

  // Gives true once the message is known to stand in the chat, be it from the answer or from a
  // get. A refusal gives false, and any other failure is thrown.
  async function message(text: string): Promise<boolean> {
    const files = tempFiles.value.map(({ id }) => id)
    const { pipeId, conversation } = currentChat.value
    const isRepeat = doubtful?.pipeId === pipeId && doubtful?.text === text
    // A repeat keeps the uids from before the first try. A fresh set could already hold the
    // message that did arrive, which would then pass for an old one and be sent again.
    const known = (isRepeat && doubtful?.known) || new Set(conversation.map(({ uid }) => uid))
    const isOwn = ({ uid, messageType, message: sent }: LiveChatConversationItem) =>
      !known.has(uid) && messageType === LiveChatMessageType.client && decodeHtmlEntities(sent) === text
    const hasArrived = () => currentChat.value.conversation.some(isOwn)
    // Noted before anything is sent, so that it outlasts a refusal or a throw below; endMessage
    // clears it.
    doubtful = { pipeId, text, known }
    try {
      // If this get fails, nothing is sent: the throw goes to the catch block, which asks for the
      // chat once more.
      if (isRepeat) await getChat()
      if (isRepeat && hasArrived()) return endMessage(files)
      const answer = await askAboutChat((api, chat) => api.sendLiveChatMessage({ ...chat, message: text, files }))
      if (!isAccepted(answer)) return false
      applyChange(answer)
    } catch (error) {
      // Only the answer may be lost. Sent again, the message would stand there twice.
      await getChat().catch(noop)
      if (!hasArrived()) throw error
    }
    return endMessage(files)
  }

  async function doAction(payload: unknown): Promise<boolean> {
    const { actions, pipeId } = currentChat.value
    // At once, so that a second tap finds none. A get that is under way would bring them back.
    state.patchChat({ actions: [] })
    dropOlderGets()
    try {
      const answer = await askAboutChat((api, chat) => api.sendLiveChatAction({ ...chat, bot_payload: payload }))
      if (isAccepted(answer)) applyChange(answer)
      return isAccepted(answer)
    } catch (error) {
      // Another chat may be on show by now, and it must not receive these replies.
      if (currentChat.value.pipeId === pipeId) state.patchChat({ actions })
      throw error
    }
  }

  async function surveySubmit(survey: LiveChatSurvey): Promise<boolean> {
    const answer = await askAboutChat((api, chat) => api.surveyLiveChat({ ...chat, ...survey }))
    if (!isAccepted(answer)) return false
    // The guard of this call checks the result alone, so the chat is applied only when the answer
    // holds a whole one.
    if (isLiveChatGetData(answer)) applyChange(answer)
    return true
  }

  async function closeChat(): Promise<boolean> {
    if (!isAccepted(await askAboutChat((api, chat) => api.closeLiveChat(chat)))) return false
    // The answer is not read for a chat, so the end is entered by hand. Gets that left earlier
    // might still call the chat live and would undo it.
    dropOlderGets()
    state.patchChat({ status: LiveChatStatus.ENDED })
    tempFiles.value = []
    return true
  }

  // Resolves even when the upload fails, which is only logged; tempFiles then stays as it was.
  async function upload(files: readonly File[]): Promise<void> {
    const { pipeId } = currentChat.value
    loadingFilesCounter.value += files.length
    try {
      const answer = await askAboutChat((api, chat) => api.uploadLiveChat({ ...chat, files }))
      // The chat may have changed during the upload, and these files belong to the one that was
      // left.
      if (!isAccepted(answer) || currentChat.value.pipeId !== pipeId) return
      tempFiles.value = [...tempFiles.value, ...readUploads(answer)]
    } catch (error) {
      logger.warn('Failed to upload files to live chat:', error)
    } finally {
      loadingFilesCounter.value -= files.length
    }
  }

  async function removeFileCallback(id: LiveChatId): Promise<boolean> {
    if (!isAccepted(await askAboutChat((api, chat) => api.removeFileLiveChat({ ...chat, id })))) return false
    state.removeFiles([id])
    return true
  }

  /** A failure leaves the list as it was. */
  async function fetchChatList(): Promise<void> {
    try {
      const answer = await ask((api, known) =>
        unlessListOvertaken(api.getLiveChatList({ ...known, platform: PLATFORM })),
      )
      if (!isAccepted(answer)) return
      // Newest first by last message: a chat started at 100 with a message at 300 comes before one
      // started at 200 without any.
      chatList.value = readList(answer.list, { status: isNumber })
        .map(readChat)
        .sort((a, b) => getLastMessageTimestamp(b) - getLastMessageTimestamp(a))
    } catch (error) {
      logger.error('Unable to fetch chat list:', error)
    }
  }

  async function refreshChatList(): Promise<void> {
    const known = new Set(chatList.value.map(({ pipeId }) => pipeId))
    await fetchChatList()
    // Filling an empty list is silent; the sound is for a pipeId that joins chats already known.
    if (known.size > 0 && chatList.value.some(({ pipeId }) => !known.has(pipeId))) state.playMessageSound()
  }

  return {
    userTypingDate,
    loadingFilesCounter,
    startChat,
    getChat,
    message,
    doAction,
    surveySubmit,
    closeChat,
    upload,
    removeFileCallback,
    fetchChatList,
    refreshChatList,
  }
}

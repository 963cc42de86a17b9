/*
 * Turns each operation of the chat service into one POST with a typed request and a guard for its
 * answer. The credentials belong to the request and not to the client: post takes the address from
 * them and, unless told otherwise, sends the whole record as data. The client adds the headers,
 * among them the bearer token from the app's configuration. Both the client and the set of
 * operations are scoped, and the second is built on the first.
 */
import type { LiveChatId } from './liveChatRecords'
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getBaseHeaders } from '@/api/http/headers'
import type { Guard } from '@/kernel/guards/guards'
import {
  isLiveChatBaseResponse,
  isLiveChatCheckData,
  isLiveChatErrorData,
  isLiveChatGetData,
  isLiveChatListData,
  isLiveChatStartData,
} from './liveChatAnswers'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/** Where the chat service is and who is asking. The whole record travels in every body. */
export interface LiveChatCredentials {
  /**
   * Stands directly before paths such as chat/get, with nothing put in between, so it has to bring
   * its own closing slash.
   */
  endpoint: string
  code: string
  session: string
  login: string
}

/**
 * Without a pipeId the request is about no particular chat. The silent flag is handed to the
 * client as an option, and also stays in the record that is sent.
 */
type ChatRequest<Fields = object> = LiveChatCredentials & { pipeId?: LiveChatId; silent?: boolean } & Fields

/** Talks to the address that each call names, and so never follows the application to another origin. */
export class LiveChatRestApiClient extends ApplicationRestClient {
  protected override readonly className: string = 'LiveChatRestApiClient'

  constructor() {
    const authorization = `Bearer ${getNativeAppConfig().support.liveChatToken}`
    super({
      origin: '',
      baseUrl: '',
      method: 'POST',
      credentials: 'same-origin',
      headers: { ...getBaseHeaders(), Authorization: authorization, 'X-App-Chat-Version': '3' },
    })
  }
}

function toUploadForm({ session, code, login, pipeId, files }: ChatRequest<{ files: readonly File[] }>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries({ session, code, login, pipeId })) {
    // A chat without a pipeId must leave the field out, because String(undefined) would send the
    // word "undefined" as its id.
    if (value !== undefined) form.append(name, String(value))
  }
  // The name repeats for each file, so two files make two parts called files[], in the order
  // given.
  for (const file of files) form.append('files[]', file, file.name)
  return form
}

export function createLiveChatApi(client: LiveChatRestApiClient) {
  // Only the upload passes data of its own, a form in place of the record. Endpoint and silent are
  // still read from the request, so that has to be complete in either case.
  function post<Answer>(path: string, guard: Guard<Answer>, request: ChatRequest, data: unknown = request) {
    const { endpoint, silent } = request
    return client.request({ endpoint: endpoint + path, data, guard, guardError: isLiveChatErrorData, silent })
  }

  return {
    startLiveChat: (request: ChatRequest<{ question: string; platform: string; version: string; betId: string }>) =>
      post('chat/start', isLiveChatStartData, request),
    checkLiveChat: (request: ChatRequest) => post('chat/check', isLiveChatCheckData, request),
    getLiveChat: (request: ChatRequest<{ typing: boolean; modalOpened: boolean }>) =>
      post('chat/get', isLiveChatGetData, request),
    sendLiveChatMessage: (request: ChatRequest<{ message: string; files: LiveChatId[] }>) =>
      post('chat/message', isLiveChatGetData, request),
    sendLiveChatAction: (request: ChatRequest<{ bot_payload: unknown }>) =>
      post('chat/bot/payload', isLiveChatGetData, request),
    closeLiveChat: (request: ChatRequest) => post('chat/close', isLiveChatBaseResponse, request),
    uploadLiveChat: (request: ChatRequest<{ files: readonly File[] }>) =>
      post('chat/mass-upload', isLiveChatBaseResponse, request, toUploadForm(request)),
    removeFileLiveChat: (request: ChatRequest<{ id: LiveChatId }>) =>
      post('chat/remove-file', isLiveChatBaseResponse, request),
    surveyLiveChat: (request: ChatRequest<{ rating: number; comment: string | null }>) =>
      post('chat/survey', isLiveChatBaseResponse, request),
    getLiveChatList: (request: ChatRequest<{ platform: string }>) => post('chat/list', isLiveChatListData, request),
  }
}

const clientKey = defineScoped('live-chat/api-client', () => new LiveChatRestApiClient())
/**
 * Takes the scoped client rather than making one, so that useLiveChatApiClient and the operations
 * share the same client.
 */
const apiKey = defineScoped('live-chat/api', () => createLiveChatApi(useLiveChatApiClient()))

export const useLiveChatApiClient = () => useScoped(clientKey)
export const useLiveChatApi = () => useScoped(apiKey)

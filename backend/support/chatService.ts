/*
 * Answers the live chat's HTTP calls: each entry of the handler table becomes a POST route that
 * replies in JSON, and one GET route serves uploaded files. A call is first noted in the world's
 * state, then its credentials are checked, and only then does its handler run. Most handlers for
 * an existing chat go through a wrapper that finds the chat and checks whether it is live or over.
 * Chats belong to the customer's chat account; the state declared here keeps only received bodies
 * and file contents. An upload must come before the message that attaches it by id.
 */
import { randomBytes, randomUUID } from 'node:crypto'
import { defineState, type World } from '../core/world'
import { addChat, type Chat, useChatAccount, useDesk, workOn } from './chatDesk'
import type { Call } from '../core/sessions'
import { type Customer, findCustomer } from '../accounts/customers'
import {
  API_ERROR_BUSY,
  DefaultLiveChatObject,
  isChatLive,
  type LiveChatUpload,
} from '@/support/live-chat/protocol/liveChatRecords'
import { isFile } from '@/kernel/media/FileUtils'
import type { Routes } from '../core/defineSubject'
import { remember, reportProblem } from '../core/journal'

/**
 * Further path parts are appended to this as they are, so the closing slash must stay.
 */
export const CHAT_SERVICE_PATH = '/chat-service/'
/** The start-up record hands it to the client. */
export const CHAT_TOKEN = randomBytes(10).toString('hex')

/**
 * Keys are in lower case because keepUpload lowers the extension before it stores a file.
 */
const PICTURE_TYPES: Record<string, string | undefined> = {
  png: 'image/png',
  gif: 'image/gif',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
}

type Body = Record<string, unknown>

export const useChatService = defineState(() => ({
  received: [] as { path: string; body: Body }[],
  files: new Map<string, ArrayBuffer>(),
}))

/** On the second origin: the app would take an address of its own origin for one of its pages. */
export const getChatEndpoint = (world: World) => world.origins.second + CHAT_SERVICE_PATH

const OK = { result: 'OK' }
const refusal = (errorStatus: string) => ({ result: 'ERROR', errorStatus })
/**
 * Drops the pending uploads and the bet id, so neither is part of the service's chat records.
 */
const toRecord = ({ uploads: _uploads, betId: _betId, ...record }: Chat) => ({ ...OK, ...record })

interface Request {
  call: Call
  customer: Customer
  body: Body
}

/**
 * Both ids are compared as text, so 7 and "7" name the same chat.
 */
const findChat = ({ customer, body }: Request) =>
  useChatAccount(customer).chats.find(({ pipeId }) => String(pipeId) === String(body.pipeId))

/**
 * Runs the handler only for a chat in the wanted phase: live by default, over when isOver is true.
 * With isOver true, a live chat gives true === true and is refused.
 */
function inChat(handle: (chat: Chat, request: Request) => object | Promise<object>, { isOver = false } = {}) {
  return (request: Request) => {
    const chat = findChat(request)
    if (!chat) return refusal('CHAT_NOT_FOUND')
    return isChatLive(chat) === isOver ? refusal('WRONG_CHAT_STATUS') : handle(chat, request)
  }
}

async function keepUpload(call: Call, file: File): Promise<LiveChatUpload> {
  const id = randomUUID()
  // "Photo.PNG" gives the id plus ".png"; a name without an extension gets ".bin", which the file
  // route serves as application/octet-stream.
  const key = `${id}.${/\.(\w+)$/.exec(file.name)?.[1]?.toLowerCase() ?? 'bin'}`
  useChatService(call).files.set(key, await file.arrayBuffer())
  return { id, name: file.name, url: `${getChatEndpoint(call)}files/${key}` }
}

const HANDLERS: Record<string, (request: Request) => object | Promise<object>> = {
  start({ call, customer, body }) {
    // Checked first, so a refused start adds no chat.
    if (useDesk(call).isBusy) return refusal(API_ERROR_BUSY)
    const chat = addChat(call, customer, { question: String(body.question), betId: String(body.betId ?? '') })
    workOn(call, customer, chat).greet()
    return { ...OK, chatActive: true, pipeId: chat.pipeId, question: chat.question }
  },

  check({ customer }) {
    // With no chats yet, a default record supplies the status.
    const [chat = new DefaultLiveChatObject()] = useChatAccount(customer).chats
    return { ...OK, active: isChatLive(chat), chatStatus: chat.status }
  },

  get(request) {
    const chat = findChat(request)
    // The client polls also while it has no chat, and that is no failure.
    if (!chat) return { ...new DefaultLiveChatObject(), ...refusal('CHAT_NOT_FOUND') }
    // Cleared before the record is built, so this reply already carries a count of 0.
    if (request.body.modalOpened) chat.newMessagesCount = 0
    return toRecord(chat)
  },

  message: inChat((chat, { call, customer, body }) => {
    const isAttached = ({ id }: LiveChatUpload) => Array.isArray(body.files) && body.files.includes(id)
    // Must be read before the next statement takes these uploads off the chat, or the message
    // would go out without files.
    const files = chat.uploads.filter(isAttached).map(({ url, name }) => ({ url, name }))
    chat.uploads = chat.uploads.filter((upload) => !isAttached(upload))
    workOn(call, customer, chat).takeMessage(String(body.message), files)
    return toRecord(chat)
  }),

  'bot/payload': inChat((chat, { call, customer, body }) => {
    // Object() turns a missing payload into an empty object, so reading its reply gives undefined
    // instead of throwing.
    workOn(call, customer, chat).takeQuickReply(Object(body.bot_payload).reply)
    return toRecord(chat)
  }),

  close: inChat((chat, { call, customer }) => {
    workOn(call, customer, chat).end()
    return OK
  }),

  'mass-upload': inChat(async (chat, { call, body }) => {
    const files = await Promise.all(
      [body['files[]']]
        .flat()
        .filter(isFile)
        .map((file) => keepUpload(call, file)),
    )
    // Reached only when every file has been stored, so one failed read adds none of the batch to
    // the chat.
    chat.uploads.push(...files)
    return { ...OK, files }
  }),

  'remove-file': inChat((chat, { body }) => {
    chat.uploads = chat.uploads.filter(({ id }) => id !== body.id)
    return OK
  }),

  survey: inChat(
    (chat, { body }) => {
      if (!chat.lastSurveyTries && body.comment === null) return refusal('NO_TRIES_LEFT')
      // Counts down and stops at 0: 2 becomes 1, while 0 or an unset count becomes 0.
      chat.lastSurveyTries = Math.max((chat.lastSurveyTries ?? 0) - 1, 0)
      chat.surveyRating = Number(body.rating)
      chat.surveyMessage = String(body.comment ?? '')
      return toRecord(chat)
    },
    { isOver: true },
  ),

  list: ({ customer }) => ({ ...OK, version: 1, list: useChatAccount(customer).chats.map(toRecord) }),
}

/**
 * Login, code, session and bearer token must all match; otherwise the result is undefined, which
 * the route turns into a 401.
 */
function findCaller(call: Call, { login, code, session }: Body): Customer | undefined {
  const customer = findCustomer(call, String(login))
  const account = customer && useChatAccount(customer)
  const isKnown = !!account && account.code === code && account.session === session
  return isKnown && call.headers.authorization === `Bearer ${CHAT_TOKEN}` ? customer : undefined
}

/** A stand-in for the outside chat service. */
export function addChatService(app: Routes): void {
  for (const [path, handle] of Object.entries(HANDLERS)) {
    app.post(`${CHAT_SERVICE_PATH}chat/${path}`, async (c) => {
      const { call } = c.var
      const body: Body = path === 'mass-upload' ? await c.req.parseBody() : await c.req.json()
      // Noted before the credentials are checked, so refused calls are listed too.
      remember(useChatService(call).received, { path, body })
      const customer = findCaller(call, body)
      if (customer) return c.json(await handle({ call, customer, body }))

      reportProblem(call, `The chat service refused the credentials of "${path}"`)
      return c.json({ errorCode: 'UNAUTHORIZED', message: 'Unknown token or credentials' }, 401)
    })
  }

  app.get(`${CHAT_SERVICE_PATH}files/:key`, (c) => {
    const key = c.req.param('key')
    const content = useChatService(c.var.call).files.get(key)
    // The id holds no dot, so the second part is the extension.
    const type = PICTURE_TYPES[key.split('.')[1] ?? ''] ?? 'application/octet-stream'
    return content ? c.body(content, 200, { 'content-type': type }) : c.text('No such file', 404)
  })
}

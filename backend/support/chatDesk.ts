/*
 * Plays the support side of a chat. addChat creates the record, and workOn gives the moves on it:
 * the bot greets, a quick reply ends the chat or calls the operator, and messages get an
 * operator's reply. A chat starts as INCOMING, becomes IN_CHAT when the operator joins, and takes
 * no more delayed steps once it has ended. Those steps run on the world's timer, and each spoken
 * message is published to the customer. The desk's counter and switches are shared by the chats of
 * a world, while the list of chats belongs to a customer.
 */
import {
  DefaultLiveChatObject,
  getLastMessageTimestamp,
  isChatLive,
  LiveChatActionType,
  type LiveChatFile,
  LiveChatMessageType,
  type LiveChatObject,
  LiveChatStatus,
  type LiveChatUpload,
} from '@/support/live-chat/protocol/liveChatRecords'
import { defineState, type World } from '../core/world'
import { type Customer, defineCustomerState, useCustomers } from '../accounts/customers'
import { randomUUID } from 'node:crypto'
import { publish } from '../core/sockets'
import { findAnswer } from './chatAnswers'
import { PostponeActionType } from '@/api/enums/customer'
import { DAY_MS } from '@/kernel/time/durations'
import { planAction } from '../limits/plannedActions'

const JOIN_DELAY = 500
const TYPING_TIME = 1000
const IDLE_LIMIT = 5 * 60_000
const SURVEY_TRIES = 3
const OPERATOR = 'Noor'
/**
 * Also serves as a marker: answerAboutBreak looks for this exact text in the conversation, so the
 * operator has to send it unaltered.
 */
const BREAK_OFFER =
  'A break is a week without bets, games for money or deposits. Bonuses and free bets that end during it are lost. ' +
  'Say "yes", and yours begins in 24 hours.'
const BREAK_PLANNED =
  'Your break is planned, and begins in 24 hours. Until then you can take it back, under Responsible gambling.'

export interface Chat extends LiveChatObject {
  pipeId: number
  betId?: string
  /** Not yet sent with a message. */
  uploads: LiveChatUpload[]
}

/**
 * The counter is raised before use, so the first chat added gets 7001.
 */
export const useDesk = defineState(() => ({ lastId: 7000, isBusy: false, isSilent: false, isHotlineActive: true }))

/** A customer's chats, newest first, and the credentials that open them. */
export const useChatAccount = defineCustomerState(() => ({
  code: randomUUID(),
  session: randomUUID(),
  chats: [] as Chat[],
}))

/**
 * The reply values are what takeQuickReply compares. Only like has a path of its own; the other
 * two both lead to the operator.
 */
const QUICK_REPLIES = [
  { type: LiveChatActionType.LIKE, title: 'That helped', payload: { reply: 'like' } },
  { type: LiveChatActionType.DISLIKE, title: 'Not really', payload: { reply: 'dislike' } },
  { type: LiveChatActionType.OPERATOR, title: 'Talk to an operator', payload: { reply: 'operator' } },
]

const listNames = (files: LiveChatFile[]) => files.map(({ name }) => name).join(', ')

/** What the bot and the operator do in one chat. Every change is published. */
export function workOn(world: World, customer: Customer, chat: Chat) {
  // Changes the record in place, then announces it. Code that sets fields on the chat directly
  // depends on a later change or say to publish them.
  function change(changes: Partial<Chat> = {}) {
    Object.assign(chat, changes)
    publish(world, customer, 'onTicketChatEvent', { eventType: 'CHAT_UPDATED', date: world.now() })
  }

  function say(messageType: LiveChatMessageType, message: string, files: LiveChatFile[] = []) {
    // Built from the length before the push: the third message of chat 7001 is "7001-2". Removing
    // messages from a conversation would make ids repeat.
    const uid = `${chat.pipeId}-${chat.conversation.length}`
    chat.conversation.push({ actionType: 'message', date: world.now(), messageType, message, uid, files })
    // Only staff and bot messages raise the unread count; the customer's own and system lines add
    // 0.
    const isUnread = messageType === LiveChatMessageType.staff || messageType === LiveChatMessageType.bot
    change({ messagesCount: chat.conversation.length, newMessagesCount: chat.newMessagesCount + Number(isUnread) })
  }

  // A second call does nothing, so the closing line can't appear twice. The status is set before
  // say publishes, so the customer sees the closing line and the ended chat together. Only a chat
  // with the status ENDED offers the survey.
  function end(status = LiveChatStatus.ENDED) {
    if (!isChatLive(chat)) return
    const hasSurvey = status === LiveChatStatus.ENDED
    Object.assign(chat, { status, typing: false, actions: [], hasSurvey, isSurveyVisible: hasSurvey })
    say(LiveChatMessageType.system, hasSurvey ? 'The chat has ended' : 'The chat was closed without an answer')
  }

  // The conditions are tested when the delay is over, not when it begins, so a chat that ends
  // meanwhile drops the step.
  function later(delay: number, step: () => void) {
    world.after(delay, () => isChatLive(chat) && !useDesk(world).isSilent && step())
  }

  // The typing flag is cleared just before say, so one update carries both the text and the end of
  // typing. The follow-up runs after the text is in the conversation, which puts the goodbye ahead
  // of the closing line.
  function type(text: string, andThen?: () => void) {
    change({ typing: true })
    later(TYPING_TIME, () => {
      chat.typing = false
      say(LiveChatMessageType.staff, text)
      andThen?.()
    })
  }

  // The operator is announced only on the first visit, but the delay applies each time: a reply
  // comes after 500 + 1000 milliseconds.
  function join(andThen: () => void) {
    chat.actions = []
    later(JOIN_DELAY, () => {
      if (chat.status === LiveChatStatus.INCOMING) {
        chat.status = LiveChatStatus.IN_CHAT
        say(LiveChatMessageType.system, `${OPERATOR} has joined the chat`)
      }
      andThen()
    })
  }

  /** Only an operator can plan one, and only for a customer who has read what it means. */
  function answerAboutBreak(text = ''): string | undefined {
    // Takes two steps: a text with "break" gets the offer, and a later "yes" plans the break if
    // that offer is in the conversation. A "yes" without it plans nothing, and a text with neither
    // word returns undefined, so that the caller gives its usual answer.
    const isOffered = chat.conversation.some(({ message }) => message.includes(BREAK_OFFER))
    if (isOffered && /\byes\b/i.test(text)) {
      planAction(customer, PostponeActionType.COOL_OFF, world.now() + DAY_MS)
      return BREAK_PLANNED
    }
    return /\bbreak\b/i.test(text) ? BREAK_OFFER : undefined
  }

  function greet() {
    // The text is only used as a test here; takeQuickReply asks for it again and lets the operator
    // say it. The bot must not send the offer itself.
    if (answerAboutBreak(chat.question)) return takeQuickReply('operator')
    chat.actions = QUICK_REPLIES
    // A chat about a bet is looked up under the word "bet", whatever the question says.
    const answer = findAnswer(chat.betId ? 'bet' : (chat.question ?? ''))
    say(LiveChatMessageType.bot, `Thanks for writing. ${answer} Did that help?`)
  }

  // Whatever isn't "like" goes to the operator, so an unknown payload still gets a reply.
  function takeQuickReply(reply: unknown) {
    chat.actions = []
    if (reply === 'like') {
      say(LiveChatMessageType.bot, 'Glad to hear it. Good luck!')
      return end()
    }
    say(LiveChatMessageType.bot, 'I am passing you on to an operator.')
    const subject = chat.betId ? `I have bet ${chat.betId} in front of me.` : 'I have read your question.'
    const answer = answerAboutBreak(chat.question) ?? `${subject} How can I help?`
    join(() => type(`Hello, I am ${OPERATOR}. ${answer}`))
  }

  function takeMessage(text: string, files: LiveChatFile[]) {
    chat.actions = []
    say(LiveChatMessageType.client, text, files)
    // A goodbye wins over everything else in the message, so "yes, bye" ends the chat without
    // planning a break.
    if (/\b(good)?bye\b/i.test(text)) return join(() => type('Goodbye, and good luck!', end))
    const received = files.length > 0 ? `Thank you for ${listNames(files)}.` : 'Thank you.'
    const subject = chat.betId ? `bet ${chat.betId}` : 'your account'
    const answer = answerAboutBreak(text) ?? `I have checked ${subject}, and all is in order.`
    join(() => type(`${received} ${answer} Write "bye" when we are done.`))
  }

  return { say, end, greet, takeQuickReply, takeMessage }
}

/**
 * The details are spread last and can override any default, even the status or the id. Nothing is
 * published or said here; that is left to the moves from workOn.
 */
export function addChat(world: World, customer: Customer, details: Partial<Chat>): Chat {
  const blank = new DefaultLiveChatObject(LiveChatStatus.INCOMING)
  const own = { pipeId: ++useDesk(world).lastId, started: world.now(), lastSurveyTries: SURVEY_TRIES, uploads: [] }
  const chat = { ...blank, ...own, ...details }
  useChatAccount(customer).chats.unshift(chat)
  return chat
}

/**
 * Ended chats stay in the list, but end returns at once for them. A chat is closed when its last
 * message is more than five minutes old; at exactly five it stays open.
 */
export function endIdleChats(world: World): void {
  for (const customer of useCustomers(world)) {
    for (const chat of useChatAccount(customer).chats) {
      if (world.now() - getLastMessageTimestamp(chat) > IDLE_LIMIT) workOn(world, customer, chat).end()
    }
  }
}

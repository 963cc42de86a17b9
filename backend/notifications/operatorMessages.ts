/*
 * Keeps the operator's messages of all customers in one mailbox per world, each stamped with its
 * owner's login. Every read goes through a filter by owner, and marking or removing a message
 * first finds it among the caller's own. The mailbox starts with a few messages for the demo
 * customer, and sending adds to the end of the same list.
 */
import { OperatorMessageStatus } from '@/api/enums/notifications'
import type { OperatorMessage } from '@/api/types/notifications/messages'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { getSamplePicture } from '@backend/pictures/samplePicture'

type OwnedMessage = OperatorMessage & { owner: string }

/**
 * A title and a text are enough. An id cannot be given, as the mailbox hands it out.
 */
export type NewMessage = Pick<OperatorMessage, 'title' | 'message'> & Partial<Omit<OperatorMessage, 'id'>>

/**
 * Times count back from the world's clock and not from fixed dates, so the messages look equally
 * recent whenever the world starts.
 */
function getDemoMessages(world: World): NewMessage[] {
  return [
    {
      title: 'Welcome to Mirk',
      message: '<p>Your account is ready. Pick a price to start a bet slip, and find every bet in your history.</p>',
      timestampCreation: world.now() - 6 * DAY_MS,
      status: OperatorMessageStatus.READ,
    },
    {
      title: 'Keep your account safe',
      message:
        '<p>Two things take a minute and keep others out:</p><ul><li>set a <b>PIN</b>;</li>' +
        '<li>switch on <b>two-factor authentication</b>.</li></ul><p>We never ask for your password.</p>',
      timestampCreation: world.now() - DAY_MS,
    },
    {
      title: 'Football under the lights',
      message: '<p>The Premier Division plays late all week. Follow every match live, with cash-out until the end.</p>',
      timestampCreation: world.now() - 2 * HOUR_MS,
      imageUrl: getSamplePicture(world.origins.first).x3,
      linkUrl: '/live',
    },
  ]
}

/**
 * Fields come last so that they override the defaults: the welcome message keeps its READ status,
 * while one that names no status begins as unread.
 */
const toMessage = (world: World, id: number, owner: string, fields: NewMessage): OwnedMessage => ({
  id,
  owner,
  timestampCreation: world.now(),
  status: OperatorMessageStatus.UNREAD,
  imageUrl: null,
  linkUrl: null,
  ...fields,
})

const useMailbox = defineState((world) => {
  // Positions start at 0 and ids at 1, so the three messages get 1 to 3 and the next one sent gets
  // 4.
  const messages = getDemoMessages(world).map((fields, at) => toMessage(world, at + 1, DEMO_CUSTOMER.login, fields))
  return { messages, lastId: messages.length }
})

/**
 * The array is new but the messages in it are the stored ones. Changing a message therefore lasts,
 * while adding to or cutting this array would not touch the mailbox.
 */
export const messagesOf = (world: World, { login }: Customer) =>
  useMailbox(world).messages.filter(({ owner }) => owner === login)

/** No event tells of it: the client finds it with its next count. */
export function sendMessage(world: World, { login }: Customer, fields: NewMessage): number {
  const mailbox = useMailbox(world)
  // The id comes from a counter and not from the list's length, so that a removal never leads to
  // an id being used twice.
  mailbox.messages.push(toMessage(world, ++mailbox.lastId, login, fields))
  return mailbox.lastId
}

function findOwn(call: Call, messageId: string): OwnedMessage {
  // Ids are stored as numbers but asked for as text, so they are compared as text: "3" finds
  // message 3, "03" does not.
  const message = messagesOf(call, requireCustomer(call)).find(({ id }) => String(id) === messageId)
  if (!message) throw new OperationError('MESSAGE_NOT_FOUND', 'There is no such message.')
  return message
}

export const operatorMessageOperations = {
  getCustomerNotifications: (_, call) => ({ allOperatorMessages: messagesOf(call, requireCustomer(call)) }),

  getCustomerNotificationsCount(_, call) {
    const messages = messagesOf(call, requireCustomer(call))
    return { unreadMessagesCount: messages.filter(({ status }) => status === OperatorMessageStatus.UNREAD).length }
  },

  doReadCustomerNotification({ messageId }, call) {
    // Works because the search gives the stored object and not a copy.
    findOwn(call, messageId).status = OperatorMessageStatus.READ
    return { result: 'OK' }
  },

  removeCustomerMessage({ messageId }, call) {
    const { messages } = useMailbox(call)
    // Cuts from the mailbox's own array, as the filtered one is thrown away. An unknown id has
    // already thrown by then, so indexOf cannot give -1.
    messages.splice(messages.indexOf(findOwn(call, messageId)), 1)
    return { result: 'OK' }
  },
} satisfies Handlers

/*
 * Joins the three kinds of notification into one subject and adds the token for the outside
 * rewards. The operations come from the sibling modules and are spread into a single object, so
 * their names must stay distinct: a later one would replace an earlier one unnoticed. The controls
 * reach the same state from outside a session, by username instead of by call.
 */
import { randomUUID } from 'node:crypto'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { customerNamed, requireCustomer } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { defineState, type World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import { frontNotificationOperations, type NewNotification, notify, useFrontNotifications } from './frontNotifications'
import { messagesOf, type NewMessage, operatorMessageOperations, sendMessage } from './operatorMessages'
import { describePush, pushOperations } from './push'

const useRewardsToken = defineState(() => ({ lifeInSeconds: 300 }))

/**
 * Gives one part of a token: JSON in the URL-safe alphabet and without padding, as a JWT needs it.
 */
const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url')

/** The operator's messages, front notifications, push, and the token of the outside rewards, which are off. */
export const notifications = defineSubject({
  name: 'notifications',

  operations: {
    ...frontNotificationOperations,
    ...operatorMessageOperations,
    ...pushOperations,

    getFastTrackJwt(_, call) {
      // JWT times are in whole seconds while the clock gives milliseconds: at 1,000,500 ms and
      // with a life of 300, the token expires at 1300.
      const exp = Math.floor(call.now() / 1000) + useRewardsToken(call).lifeInSeconds
      const claims = { sub: requireCustomer(call).login, exp, jti: randomUUID() }
      // A JWT has three parts, and with the algorithm "none" the last is empty, so the closing dot
      // has to stay.
      return { token: `${encode({ alg: 'none' })}.${encode(claims)}.` }
    },
  },

  controls: {
    notify: (world: World, notification: NewNotification, username?: string) =>
      notify(world, customerNamed(world, username), notification),
    /** With their marks, newest first. */
    notificationsOf: (world: World, username?: string) =>
      structuredClone(useFrontNotifications(customerNamed(world, username))),
    // Gives the new message's id, by which it can be read or removed later.
    sendOperatorMessage: (world: World, message: NewMessage, username?: string) =>
      sendMessage(world, customerNamed(world, username), message),
    // Copied, so that what a caller holds does not change when a message is read afterwards.
    operatorMessagesOf: (world: World, username?: string) =>
      structuredClone(messagesOf(world, customerNamed(world, username))),
    pushStateOf: (world: World, username?: string) => describePush(world, customerNamed(world, username)),
    // Counts for tokens made from now on. Zero or less gives one that has already expired.
    setRewardsTokenLife: (world: World, seconds: number) => void (useRewardsToken(world).lifeInSeconds = seconds),
  },

  navigation: {
    PROFILE_NAVIGATION: [
      {
        ...link('profile-notifications', 'Notifications', RouteName.CUSTOMER_NOTIFICATIONS, CommonIconName.BELL),
        before: 'profile-settings',
      },
    ],
  },

  siteConfig: {
    mobileAppCordova: { isPushNotificationsEnabled: true },
    pushNotifications: { isPushOnBetsEnabled: true },
  },
})

/*
 * Declares the support subject: operations for the client, controls that steer the desk from
 * outside, a repeating check for idle chats, and fixed menu and site settings. The live chat
 * settings give a customer the code, session and endpoint for the chat routes, and the start-up
 * settings supply the token. Controls and chat routes reach chats through the same chat desk, so
 * what a control does shows in the routes' replies. The state declared here holds only the inline
 * chats, the messenger app id and the switch that refuses feedback.
 */
import { HelpButtonMode, HelpChatType, InlineChatHideCondition, ScaledRating } from '@/api/enums/support'
import type { InlineChat } from '@/api/types/support/support'
import { defineState, type World } from '../core/world'
import type { Call } from '../core/sessions'
import { currentCustomer, customerNamed, findCustomer, requireCustomer } from '../accounts/customers'
import { OperationError } from '../core/OperationError'
import { addChat, type Chat, endIdleChats, useChatAccount, useDesk, workOn } from './chatDesk'
import { defineSubject } from '../core/defineSubject'
import { FAQ_ITEMS, FAQ_TOPICS } from './faqTopics'
import {
  isChatLive,
  type LiveChatFile,
  LiveChatMessageType,
  LiveChatStatus,
} from '@/support/live-chat/protocol/liveChatRecords'
import { addChatService, CHAT_TOKEN, getChatEndpoint, useChatService } from './chatService'
import { link } from '../frame/menuItems'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const OK = { result: 'OK' }
const { STAR_1, STAR_2, STAR_3, STAR_4, STAR_5 } = ScaledRating
/**
 * Stars at which a feedback category is offered: "Slow payouts" takes 1 to 3, "Fast payouts" 4 and
 * 5, and "Odds" joins both lists for all five.
 */
const LOW = [STAR_1, STAR_2, STAR_3]
const HIGH = [STAR_4, STAR_5]

const FEEDBACK_TYPES = [
  { key: 'bets', title: 'A bet' },
  { key: 'payments', title: 'A deposit or a withdrawal' },
  { key: 'account', title: 'My account' },
  { key: 'other', title: 'Something else' },
]

const CALLBACK_BUBBLE: InlineChat = {
  id: 1,
  urls: ['/callback'],
  text: 'Rather write than talk?',
  description: 'Our operators answer in the chat within a minute.',
  subject: 'I was about to ask for a call. ',
  timeout: 15_000,
  hideCondition: InlineChatHideCondition.SECONDS_10,
}

/**
 * Each world gets its own array, but the bubble in it is one shared object, so replace the list
 * rather than edit the bubble.
 */
const useSupport = defineState(() => ({
  inlineChats: [CALLBACK_BUBBLE],
  messengerAppId: '',
  isRefusingRequests: false,
}))

/**
 * A guest may not use the address of an existing customer. A logged-in customer skips this check,
 * whatever address is given. Nothing from the input is stored.
 */
function takeFeedback({ email = '' }: { email?: string }, call: Call) {
  if (!currentCustomer(call) && findCustomer(call, email)) {
    throw new OperationError('EMAIL_ALREADY_EXISTS', 'This address belongs to an account. Please log in first.')
  }
  return OK
}

/** The customer's latest chat, for controls. */
function workOnLatest(world: World, username?: string) {
  const customer = customerNamed(world, username)
  // Takes the front of the list, so the newest chat has to stand first.
  const [chat] = useChatAccount(customer).chats
  // A control used before any chat exists fails at once here, with the login in its message.
  if (!chat) throw new Error(`Customer ${customer.login} has no chat`)
  return workOn(world, customer, chat)
}

/** The help desk: chat, FAQ, call-back and feedback. The outside messenger and widgets are off. */
export const support = defineSubject({
  name: 'support',
  operations: {
    getFAQCategories: () => ({ categories: FAQ_TOPICS }),
    getFAQItems: () => ({ items: FAQ_ITEMS }),
    getInlineChats: (_, call) => ({ items: useSupport(call).inlineChats }),
    getCallCenter: (_, call) => ({
      ...OK,
      chatEnabled: true,
      chatData: { hotlineActive: useDesk(call).isHotlineActive },
    }),

    // With an app id, customer "anna" gets the userHash "hash-anna", and a guest gets the id
    // without a hash. Without an app id the answer is an empty object.
    getIntercomUserHash(_, call) {
      const appId = useSupport(call).messengerAppId
      const customer = currentCustomer(call)
      return appId ? { appId, userHash: customer && `hash-${customer.login}` } : {}
    },

    // Needs a logged-in customer. The code and session given here are the values that findCaller
    // later compares with those in each chat request.
    getLiveChatSettings(_, call) {
      const { code, session, chats } = useChatAccount(requireCustomer(call))
      // A finished chat stays in the list while its survey is visible and unrated. Once the survey
      // handler stores a rating of 4, the chat drops out; a rating of 0 would still count as
      // unrated.
      const isPresent = (chat: Chat) => isChatLive(chat) || (chat.isSurveyVisible && !chat.surveyRating)
      const endpoint = getChatEndpoint(call)
      // Works on copies, so active and endpoint go into the answer and not into the stored chats.
      const present = chats.filter(isPresent).map((chat) => ({ ...chat, active: isChatLive(chat), endpoint }))
      return {
        chatEnabled: true,
        chatData: { code, session, endpoint, hotlineActive: useDesk(call).isHotlineActive, chats: present },
      }
    },

    doRequestCallback({ login }, call) {
      // The login in the input must be that of the session; it cannot name another customer.
      if (login !== requireCustomer(call).login) throw new OperationError('INVALID_LOGIN', 'This is not your account')
      return OK
    },

    getFeedbackTypes: () => ({ feedbackTypes: FEEDBACK_TYPES }),
    // The refusal is an ordinary answer with the result ERROR, given before the address check.
    // Only this operation reads the switch; the two below go straight to takeFeedback.
    doSendFeedback: (input, call) =>
      useSupport(call).isRefusingRequests ? { result: 'ERROR' } : takeFeedback(input, call),
    doSendTovuFeedback: takeFeedback,
    doSendTovuFeedbackByCategory: takeFeedback,
  },
  routes: addChatService,
  // Runs on the world's own timer, so the check for idle chats does not depend on a client call.
  start: (world) => world.every(10_000, () => endIdleChats(world)),
  controls: {
    /** The operator neither joins nor answers. */
    silenceOperator: (world: World, isSilent: boolean = true) => void (useDesk(world).isSilent = isSilent),
    // While this is set, the start handler refuses with API_ERROR_BUSY and adds no chat. The
    // service's other handlers do not read the flag.
    refuseChatsAsBusy: (world: World, isBusy: boolean = true) => void (useDesk(world).isBusy = isBusy),
    /** As the operator, in the customer's latest chat. */
    sayInChat: (world: World, text: string, files: LiveChatFile[] = [], username?: string) =>
      workOnLatest(world, username).say(LiveChatMessageType.staff, text, files),
    endChat: (world: World, username?: string) => workOnLatest(world, username).end(),
    // Takes the same path as endChat, with TIMEOUT in place of the default status of end().
    timeOutChat: (world: World, username?: string) => workOnLatest(world, username).end(LiveChatStatus.TIMEOUT),
    // The chat is added as already in conversation, then the text is said in the first chat of the
    // list. The new chat must therefore be put at the front, or the text would land in an older
    // one.
    openChatAsStaff(world: World, text: string, username?: string) {
      addChat(world, customerNamed(world, username), { status: LiveChatStatus.IN_CHAT, isCreatedByStaff: true })
      workOnLatest(world, username).say(LiveChatMessageType.staff, text)
    },
    /** The bodies that the chat service got, oldest first: all, or those of a path such as "start". */
    chatRequests: (world: World, path?: string) =>
      useChatService(world).received.flatMap((request) => (!path || request.path === path ? [request.body] : [])),
    // Read by both getCallCenter and getLiveChatSettings, so a change shows in the next answer of
    // either.
    setHotlineActive: (world: World, isActive: boolean) => void (useDesk(world).isHotlineActive = isActive),
    // Replaces the whole list, so the call-back bubble goes too unless it is passed again.
    setInlineChats: (world: World, chats: InlineChat[]) => void (useSupport(world).inlineChats = chats),
    /** With an app id the client starts the messenger. */
    setMessengerAppId: (world: World, appId: string) => void (useSupport(world).messengerAppId = appId),
    refuseSupportRequests: (world: World, isRefusing: boolean = true) =>
      void (useSupport(world).isRefusingRequests = isRefusing),
  },
  // The client has to send this value back as its bearer token, because findCaller accepts no
  // other. It is made when the module loads, so a restart changes it.
  startupSettings: () => ({ MIRK_LIVE_CHAT_TOKEN: CHAT_TOKEN }),
  navigation: {
    PROFILE_NAVIGATION: [
      {
        ...link('profile-support', 'Support', RouteName.SUPPORT, CommonIconName.SUPPORT_OUTLINE),
        under: 'profile-help',
      },
      {
        ...link('profile-rating', 'Rate Mirk', RouteName.FEEDBACK_RATING, CommonIconName.STAR_ALT),
        under: 'profile-help',
      },
    ],
    BOTTOM_NAVIGATION: [{ id: RouteName.SUPPORT, routeName: RouteName.SUPPORT, under: 'profile' }],
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      {
        ...link('sidebar-support', 'Support', RouteName.SUPPORT, CommonIconName.SUPPORT_OUTLINE),
        after: 'sidebar-rules',
      },
    ],
  },
  siteConfig: {
    settings: {
      modulesCustomUpdateInterval: [
        { name: 'live-chat-get', interval: 3000 },
        { name: 'live-chat-list', interval: 5000 },
        { name: 'live-chat-fallback', interval: 4000 },
      ],
    },
    support: {
      helpButtonMode: HelpButtonMode.HELP,
      helpChatType: HelpChatType.LIVECHAT,
      isLivechatAnonymEnabled: true,
      callbackEnabled: true,
      callCenterCallbackEnabled: true,
      isCallCenterWorking: true,
      isHelpEmailEnabled: true,
      faqEnabled: true,
      isFaqBlockEnabled: true,
      isOldFaqEnabled: true,
      isFeedbackEnabled: true,
      feedbackFormMaxChars: 500,
      feedbackFormCategories: [
        { categoryId: 'odds', category: 'Odds', starSelection: [...LOW, ...HIGH] },
        { categoryId: 'support', category: 'Support', starSelection: [...LOW, ...HIGH] },
        { categoryId: 'slow-payouts', category: 'Slow payouts', starSelection: LOW },
        { categoryId: 'errors', category: 'Errors in the app', starSelection: LOW },
        { categoryId: 'fast-payouts', category: 'Fast payouts', starSelection: HIGH },
        { categoryId: 'easy', category: 'Easy to use', starSelection: HIGH },
      ],
    },
    referral: {
      referralProgramSocialItems: [
        {
          name: 'SMS',
          url: 'sms:?body=@u',
          iconName: CommonIconName.SOCIAL_SMS,
          backgroundColor: '#12804c',
          status: true,
        },
        {
          name: 'E-mail',
          url: 'mailto:?body=@u',
          iconName: CommonIconName.SOCIAL_MAIL,
          backgroundColor: '#7c52e0',
          status: true,
        },
      ],
    },
  },
})

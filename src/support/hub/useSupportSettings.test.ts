import { expect, test } from 'vitest'
import { HelpButtonMode, HelpChatType } from '@/api/enums/support'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useSupportSettings } from './useSupportSettings'

const { INTERCOM, LIVECHAT, SLOTSENSE } = HelpChatType
const callback = { callbackEnabled: true, isCallCenterWorking: true }

const getSwitchesOn = () =>
  Object.entries(useSupportSettings()).flatMap(([name, { value }]) => (value === true ? name : []))

test('without a support block the button is in help mode and no chat is offered', async () => {
  await setUpApp()
  expect(getSwitchesOn()).toEqual(['isHelpMode', 'isIntercomBubbleHidden'])
})

test.each([
  {
    support: { helpChatType: LIVECHAT, helpButtonMode: HelpButtonMode.EXT_CHAT },
    on: ['isChatMode', 'isLiveChatAvailable', 'isIntercomAsSurveyFlow', 'isIntercomBubbleHidden'],
  },
  {
    support: { helpChatType: LIVECHAT, helpChatWidgetVisibility: [{ chatType: INTERCOM, isVisible: true }] },
    on: ['isHelpMode', 'isLiveChatAvailable', 'isIntercomWidgetVisible', 'isLiveChatOptionsListFlow'],
  },
  {
    support: { helpChatType: INTERCOM, helpChatWidgetVisibility: [{ chatType: SLOTSENSE, isVisible: true }] },
    on: ['isHelpMode', 'isIntercomAvailable', 'isIntercomBubbleHidden', 'isIntercomOptionsListFlow'],
  },
  { support: callback, on: ['isHelpMode', 'isIntercomBubbleHidden'] },
  { support: callback, session: true as const, on: ['isHelpMode', 'isIntercomBubbleHidden', 'isCallbackEnabled'] },
])('switches on $on', async ({ support, session, on }) => {
  const { backend } = await setUpApp({ session })
  backend.patchSiteConfig({
    support: { helpChatType: HelpChatType.NONE, isHelpEmailEnabled: false, callbackEnabled: false, ...support },
  })
  await feedBootAnswers()
  expect(getSwitchesOn()).toEqual(on)
})

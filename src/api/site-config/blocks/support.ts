/*
 * Describes the help button, chat, callback, FAQ and feedback settings as one block of
 * `settingBlocks`, so each field name must stay unique there.
 */
import type { HelpButtonMode, HelpChatType, ScaledRating } from '@/api/enums/support'
import { flag, number, text, typed } from '@/api/site-config/shape'

/**
 * `starSelection` is a list of single values, so it is selected by name inside
 * `feedbackFormCategories { ... }`.
 */
export const supportShape = {
  helpButtonMode: typed<HelpButtonMode>(),
  helpChatType: typed<HelpChatType>(),
  helpChatWidgetVisibility: [{ chatType: typed<HelpChatType>(), isVisible: flag }],
  multichatEnabled: flag,
  isLivechatAnonymEnabled: flag,
  operatorsBusyScreenEnabled: flag,
  gradeEditEnabled: flag,
  callbackEnabled: flag,
  callCenterCallbackEnabled: flag,
  isCallCenterWorking: flag,
  isHelpEmailEnabled: flag,
  helpInstagramUrl: text,
  helpWhatsappUrl: text,
  faqEnabled: flag,
  isFaqBlockEnabled: flag,
  isOldFaqEnabled: flag,
  isFeedbackEnabled: flag,
  feedbackFormCategories: [{ categoryId: text, category: text, starSelection: [typed<ScaledRating>()] }],
  feedbackFormMaxChars: number,
}

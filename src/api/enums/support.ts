/** What the help button opens: an outside chat or the help screen. The server may know more values. */
export enum HelpButtonMode {
  EXT_CHAT = 'EXT_CHAT',
  HELP = 'HELP',
}

/** Which chat the help screen offers. The server may know more values. */
export enum HelpChatType {
  INTERCOM = 'INTERCOM',
  LIVECHAT = 'LIVECHAT',
  NONE = 'NONE',
  SLOTSENSE = 'SLOTSENSE',
}

/** When the inline chat bubble hides: on a click outside, or after 3, 5 or 10 seconds. */
export enum InlineChatHideCondition {
  ON_OUTSIDE_CLICK = 'ON_OUTSIDE_CLICK',
  SECONDS_3 = 'SECONDS_3',
  SECONDS_5 = 'SECONDS_5',
  SECONDS_10 = 'SECONDS_10',
}

/** Channel of a customer's feedback: general, about a promotion, about self-exclusion. */
export enum FeedbackChannel {
  DEFAULT = 'DEFAULT',
  PROMOACTION = 'PROMOACTION',
  SELF_EXCLUSION = 'SELF_EXCLUSION',
}

/** A rating of one to five stars. The server may know more values. */
export enum ScaledRating {
  STAR_1 = 'STAR_1',
  STAR_2 = 'STAR_2',
  STAR_3 = 'STAR_3',
  STAR_4 = 'STAR_4',
  STAR_5 = 'STAR_5',
}

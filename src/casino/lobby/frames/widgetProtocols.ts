import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'

export const EgsGameWidgetPostMessageBusInitiator = 'EGSGameFramedWidget'
export const BetgamesWidgetPostMessageBusInitiator = 'BetgamesWidget'

/** What both widgets understand. */
export interface GameWidgetEvents {
  init: PostMessageEvent<{ gameHtml: string }>
  /** The widget's page has started afresh, and needs the game again. */
  stateChanged: PostMessageEvent
}

export class EgsGameWidgetPostMessageEvent extends PostMessageEvent {
  static readonly init = new PostMessageEvent<{ gameHtml: string }>('egs-widget-init')
  static readonly stateChanged = new PostMessageEvent('egs-widget-state-changed')
  /** `{data}`: what the game posted inside the widget. */
  static readonly providerMessage = new PostMessageEvent('egs-widget-provider-message')
}

export class BetgamesWidgetPostMessageEvent extends PostMessageEvent {
  static readonly init = new PostMessageEvent<{ gameHtml: string }>('betgames-widget-init')
  static readonly stateChanged = new PostMessageEvent('betgames-widget-state-changed')
  /** `{height}`, in pixels. */
  static readonly changeHeight = new PostMessageEvent('betgames-widget-change-height')
  /** `{scrollTop}`. */
  static readonly scrollTop = new PostMessageEvent('betgames-widget-scroll-top')
}

/** The `action` of a quick game's object message. */
export const messageEventGameLocation = 'game:location'
export const messageEventGameNavigate = 'game:navigate'

/** The `type` of the JSON texts of the games that scroll with the page. */
export const messageEventSubscribeScroll = 'subscribeScroll'
export const messageEventUnsubscribeScroll = 'unsubscribeScroll'
export const messageEventNewHeight = 'newHeight'
export const messageEventGetViewPort = 'getViewPort'
export const messageEventScrollTo = 'scrollTo'
export const messageEventIframeTop = 'iframeTop'

/** The provider whose games speak those texts, and no object messages. */
export const SCROLLING_GAMES_GROUP_ID = 'twain-sport'

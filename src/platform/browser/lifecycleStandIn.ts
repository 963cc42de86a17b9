/** Fires "deviceready" once, also to listeners added later, and lets "pause" and "resume" follow the page's visibility. */
export function startLifecycleEvents(): void {
  const ready = new Event('deviceready')
  const addEventListener = document.addEventListener.bind(document)

  document.addEventListener = (
    type: string,
    listener: EventListenerOrEventListenerObject,
    options?: boolean | AddEventListenerOptions,
  ) => {
    if (type !== ready.type) addEventListener(type, listener, options)
    else if (typeof listener === 'function') listener.call(document, ready)
    else listener.handleEvent(ready)
  }

  addEventListener('visibilitychange', () => {
    document.dispatchEvent(new Event(document.visibilityState === 'hidden' ? 'pause' : 'resume'))
  })
  document.dispatchEvent(ready)
}

import type { HTMLAttributes } from 'vue'
import type { QueryRecord } from '@/kernel/url/queryString'
import type { IFrameTimeoutError } from './IFrameTimeoutError'

export interface VIframeProps {
  /** The address of the framed page. */
  src?: string
  name?: string
  /** What a screen reader calls it; its name by default. */
  title?: string
  /** Covers the box with a loader until the page has loaded. */
  showLoader?: boolean
  /** One-key records for the query. Empty values are left out, and the others are not encoded. */
  additionalQueryStringParameters?: readonly QueryRecord[]
  /** The permissions of the frame. */
  allow?: string
  /** The page may go full screen. */
  allowfullscreen?: boolean
  /** The frame's "scrolling" attribute. */
  scrolling?: string
  /** Full width and height, of which the page is told. */
  fullSize?: boolean
  /** Fills the height of the box. */
  fullHeight?: boolean
  /** Fills the width of the box. */
  fullWidth?: boolean
  /** The width of the box divided by its height. */
  heightAspectRatio?: number
  /** Grows as a flex item. */
  flexLayout?: boolean
  /** The height follows the framed document. */
  autoHeight?: boolean
  /** A dark background behind the page. */
  isDark?: boolean
  /** Does not tell the page about `fullSize`. */
  hideFullHeightInUrl?: boolean
  /** Milliseconds after which a page that has not loaded is reported as an error; none when 0. */
  timeout?: number
  /** Classes for the frame element. */
  iframeClass?: HTMLAttributes['class']
  /** The frame takes no taps. */
  pointerEventsDisabled?: boolean
}

export type VIframeEvents = {
  load: [event: Event]
  'window-iframe-load': []
  'iframe-application-ready': []
  error: [error: IFrameTimeoutError | Event]
}

export interface VIframeOperations {
  resizeIframe(height: number): void
  /** Posts the message as it is, not as an event of the bus. */
  postMessage(message: unknown, targetOrigin?: string): void
  getHeight(): number
}

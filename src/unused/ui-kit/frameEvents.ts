/*
 * Holds the names and event constants for messages that come from framed pages.
 */
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'

export enum IframeMessageEvent {
  WindowIframeLoad = 'window-iframe-load',
  DocumentLoad = 'document-load',
  IframeApplicationReady = 'iframe-application-ready',
  IframeDocumentResize = 'iframe-document-resize',
}

/** What the frames of a central authentication page send. */
export class CasAuthPostMessageEvent extends PostMessageEvent {
  /**
   * These constants are instances of the base PostMessageEvent, not of the class that holds them,
   * so instanceof CasAuthPostMessageEvent is false for them.
   */
  static readonly checkCookie = new PostMessageEvent('checkCookie')
  static readonly reloadPage = new PostMessageEvent('reloadPage')
  static readonly cookieIsOk = new PostMessageEvent('cookieIsOk')
  static readonly click = new PostMessageEvent('click')
  static readonly close = new PostMessageEvent('close')
}

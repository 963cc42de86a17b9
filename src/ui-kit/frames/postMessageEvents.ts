/** An event of the cross-window bus. A feature lists its events as static members of a class derived from this one. */
export class PostMessageEvent<Payload = unknown> {
  /** Never set: it only carries the type of the payload. */
  declare readonly payloadType?: Payload

  constructor(readonly key: string) {}

  toString(): string {
    return this.key
  }
}

export class IframePostMessageEvent extends PostMessageEvent {
  static readonly iframeApplicationReady = new PostMessageEvent('iframe-application-ready')
  static readonly iframeDocumentResize = new PostMessageEvent('iframe-document-resize')
}

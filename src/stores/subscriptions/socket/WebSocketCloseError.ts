/*
 * Defines the facts recorded about a socket's end and an error that carries them. The error is
 * marked silent yet loggable, and its serialised form includes the close details beside the fields
 * of the base class.
 */
import { AbstractError, type SerializableError } from '@/kernel/errors/AbstractError'
import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'

export interface CloseInfo {
  /** 0 when no close event gave one. */
  code: number
  reason: string
  wasClean: boolean
  socketUrl: string
  /** By the page's high-resolution clock. */
  timestamp: number
}

export class WebSocketCloseError extends AbstractError {
  constructor(readonly closeInfo: CloseInfo) {
    super({
      message: 'WebSocket close error',
      code: new AbstractErrorCode('WEBSOCKET_CLOSE_ERROR'),
      silent: true,
      loggable: true,
    })
  }

  override getSerializable(): SerializableError & { closeInfo: CloseInfo } {
    return { ...super.getSerializable(), closeInfo: this.closeInfo }
  }
}

import type { SocketWrapper } from './SocketWrapper'

/** Sends typed messages that expect no answer. */
export class SocketEmitter {
  constructor(private readonly socketWrapper: SocketWrapper) {}

  emit(type: string, payload: unknown): Promise<void> {
    return this.socketWrapper.send({ type, payload })
  }
}

export type EmitterHandler = (...args: never[]) => void

interface Listener {
  handler: EmitterHandler
  once: boolean
}

/** A synchronous emitter whose events are keyed by any value. Linked emitters hear each other's events. */
export class AppEmitter {
  // The lists are replaced, never changed, so a dispatch is not disturbed by its own handlers.
  private readonly listeners = new Map<unknown, readonly Listener[]>()
  private connections: readonly AppEmitter[] = []

  on(event: unknown, handler: EmitterHandler): void {
    this.add(event, { handler, once: false })
  }

  once(event: unknown, handler: EmitterHandler): void {
    this.add(event, { handler, once: true })
  }

  /** Removes one handler, every handler of an event, or, without arguments, everything. */
  off(event?: unknown, handler?: EmitterHandler): void {
    if (event === undefined) this.listeners.clear()
    else this.remove(event, (listener) => !handler || listener.handler === handler)
  }

  emit(event: unknown, ...args: unknown[]): void {
    this.emitFrom([], event, ...args)
  }

  emitFrom(visited: readonly AppEmitter[], event: unknown, ...args: unknown[]): void {
    if (visited.includes(this)) return
    for (const listener of this.listeners.get(event) ?? []) {
      if (listener.once) this.remove(event, (other) => other === listener)
      Reflect.apply(listener.handler, undefined, args)
    }
    for (const emitter of this.connections) emitter.emitFrom([...visited, this], event, ...args)
  }

  /** Links the two emitters both ways. A link that closes a ring is made, and then reported. */
  connect(other: AppEmitter): void {
    if (other === this) throw new Error('Unable to connect an emitter to itself')
    this.setConnections([...this.connections, other])
    other.setConnections([...other.connections, this])
    if (this.detectCycle(this, [])) throw new Error('Cycle has been detected')
  }

  disconnect(other: AppEmitter): void {
    this.setConnections(this.connections.filter((emitter) => emitter !== other))
    other.setConnections(other.connections.filter((emitter) => emitter !== this))
  }

  setConnections(connections: readonly AppEmitter[]): void {
    this.connections = connections
  }

  detectCycle(emitter: AppEmitter, path: readonly AppEmitter[]): boolean {
    const position = path.indexOf(emitter)
    // Links are two-way, so stepping straight back is not a ring.
    if (position !== -1) return path.length - position > 2
    return emitter.connections.some((next) => this.detectCycle(next, [...path, emitter]))
  }

  private add(event: unknown, listener: Listener): void {
    this.listeners.set(event, [...(this.listeners.get(event) ?? []), listener])
  }

  private remove(event: unknown, matches: (listener: Listener) => boolean): void {
    const rest = this.listeners.get(event)?.filter((listener) => !matches(listener))
    if (rest?.length) this.listeners.set(event, rest)
    else this.listeners.delete(event)
  }
}

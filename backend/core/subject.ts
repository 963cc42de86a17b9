import { useBatchSettings } from './batch'
import { defineSubject } from './defineSubject'
import { type Fault, releaseHeld, useFaults } from './faults'
import { useJournal } from './journal'
import { broadcast, type Frame, useSockets } from './sockets'

/** The controls of the wire itself. */
export const wire = defineSubject({
  name: 'wire',
  controls: {
    addFault: (world, fault: Fault) => void useFaults(world).active.push({ ...fault }),
    clearFaults(world) {
      releaseHeld(world)
      useFaults(world).active = []
    },
    release: releaseHeld,
    heldCount: (world) => useFaults(world).held.length,
    setMaxBatchSize: (world, size: number) => void (useBatchSettings(world).maxSize = size),

    /** The requests so far, those that a fault hit among them. */
    requests: (world, pathStart: string = '/api-') =>
      useJournal(world).requests.filter(({ path }) => path.startsWith(pathStart)),
    /** The inputs with which an operation was called, oldest first. */
    inputsOf: (world, operation: string) =>
      useJournal(world)
        .requests.flatMap(({ operations }) => operations)
        .filter(({ name }) => name === operation)
        .map(({ input }) => input),
    problems: (world) => [...useJournal(world).problems],

    sockets: (world) =>
      [...useSockets(world).connections].map(({ origin, session, subscriptions }) => ({
        origin,
        customerLogin: session.customerLogin,
        subscriptions: [...subscriptions.keys()],
      })),
    /** The frames that clients sent over their sockets. */
    receivedFrames: (world, type?: string) =>
      useSockets(world).received.filter((frame) => !type || frame.type === type),
    /** For example `{type: 'reconnect'}`, or a text that is no JSON. */
    sendFrame: (world, frame: Frame | string) => broadcast(world, frame),
    /** Without a close code the connections are cut. */
    dropSockets(world, code?: number) {
      for (const { socket } of useSockets(world).connections) {
        if (code) socket.close(code)
        else socket.terminate()
      }
    },
    /** Open sockets stay open. */
    refuseSockets: (world, isRefusing: boolean = true) => void (useSockets(world).isRefusing = isRefusing),
  },
})

/**
 * Maps names to the strings that travel as the `type` of a message on a GraphQL subscription
 * socket, so both ends must agree on them exactly.
 */
export enum GraphqlSocketMessageType {
  // From the client.
  GQL_CONNECTION_INIT = 'connection_init',
  GQL_CONNECTION_TERMINATE = 'connection_terminate',
  GQL_START = 'start',
  GQL_STOP = 'stop',
  // From the server.
  GQL_CONNECTION_ACK = 'connection_ack',
  GQL_CONNECTION_ERROR = 'connection_error',
  GQL_CONNECTION_KEEP_ALIVE = 'ka',
  GQL_DATA = 'data',
  GQL_ERROR = 'error',
  GQL_COMPLETE = 'complete',
  GQL_RECONNECT = 'reconnect',
}

interface VpnClient {
  /** Ends the connection, or the attempt at one. */
  disconnect(): Promise<void>
}

export interface OpenVpnPlugin extends VpnClient {
  /** Resolves once traffic goes through the tunnel. */
  connect(options: { profile: string; login?: string; password?: string }): Promise<void>
}

export interface TunnelVpnPlugin extends VpnClient {
  /** `provider` is SHADOWSOCKS, SSHTUNNEL or V2RAY, and `config` a JSON text. Resolves once traffic goes through. */
  connect(options: { provider: string; config: string; login?: string; password?: string }): Promise<void>
}

import { webSocketsShape } from '@/api/site-config/blocks/settings'
import { readBlock } from './readBlock'
import { useSiteConfigStore } from './useSiteConfigStore'

/** The switches of the subscription socket, off unless the server turns them on. */
export function useWebSocketsConfig() {
  const siteConfig = useSiteConfigStore()
  return readBlock(webSocketsShape, () => siteConfig.webSockets, {})
}

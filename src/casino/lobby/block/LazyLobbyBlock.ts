import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { importComponent } from '@/routing/lazy/importComponent'

const loader = () => import('./LobbyBlock.vue')

export const LazyLobbyBlock = getAsyncComponent(loader, { componentName: 'LobbyBlock' })

/** For a prefetch, so that the block is there when its page shows. */
export const loadLobbyBlock = () => importComponent(loader, { componentName: 'LobbyBlock' })

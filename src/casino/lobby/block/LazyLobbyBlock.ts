import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

/** For pages that have more to show. A lobby's own page imports the block, or would stand without it at first. */
export const LazyLobbyBlock = getAsyncComponent(() => import('./LobbyBlock.vue'), { componentName: 'LobbyBlock' })

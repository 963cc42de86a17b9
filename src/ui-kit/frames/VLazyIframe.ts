import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

/** `VIframe`, loaded on first use. A template reference and `@vue:mounted` reach the frame once it is there. */
export const VLazyIframe = getAsyncComponent(() => import('./VIframe.vue'), { componentName: 'VLazyIframe' })

import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

/** Loads on first use: a reference to it is empty until then, and `@vue:mounted` says when it is there. */
export const VSwiper = /* @__PURE__ */ getAsyncComponent(() => import('./VSwiperCss.vue'), { componentName: 'VSwiper' })

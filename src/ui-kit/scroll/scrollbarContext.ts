import type { InjectionKey } from 'vue'

export interface ScrollbarContext {
  /** The container is in the page, so its content can be focused and measured. */
  readonly isReady: boolean
  readonly scrollTop: number
}

/** The reactive record that a scroll container offers to its content. Outside a container there is none. */
export const ScrollbarProvidableContext: InjectionKey<ScrollbarContext> = Symbol('ScrollbarContext')

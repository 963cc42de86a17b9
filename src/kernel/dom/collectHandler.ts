import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export type CollectedValue = Record<string, unknown>
export type CollectHandler = (value: CollectedValue) => void

const holderKey = defineScoped('directives/collect-handler', (): { handler?: CollectHandler } => ({}))

/** Where the kit's click counter meets analytics, which lies below it. */
export function useCollectHandlerHolder() {
  return useScoped(holderKey)
}

/** Names the receiver of every counted click, also of elements that are already mounted. */
export function setCollectHandler(handler: CollectHandler): void {
  useCollectHandlerHolder().handler = handler
}

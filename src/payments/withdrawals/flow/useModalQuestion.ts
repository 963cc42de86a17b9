import { computed, onScopeDispose, shallowRef } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'

/** A modal of the page whose yes or no is waited for. Leaving the page is a no. */
export function useModalQuestion() {
  const question = shallowRef<Deferred<boolean>>()

  function answer(isYes: boolean) {
    question.value?.resolve(isYes)
    question.value = undefined
  }

  function ask(): Promise<boolean> {
    question.value = new Deferred()
    return question.value.promise
  }

  onScopeDispose(() => answer(false))

  return { isShown: computed(() => !!question.value), ask, answer }
}

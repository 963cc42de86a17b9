import { defineStore } from 'pinia'
import { computed, ref } from 'vue'

/** Whether an account has just been created. */
export const useRegistrationComplete = defineStore('registration-complete', () => {
  const isComplete = ref(false)
  return { value: computed(() => isComplete.value), set: (flag: boolean) => void (isComplete.value = flag) }
})

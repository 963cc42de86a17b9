import { defineStore } from 'pinia'
import { computed, ref } from 'vue'

/** The password that the server made for the new account. */
export const useRegistrationGeneratedPassword = defineStore('registration-generated-password', () => {
  const password = ref('')
  return { value: computed(() => password.value), set: (text: string) => void (password.value = text) }
})

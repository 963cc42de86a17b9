import { defineStore } from 'pinia'
import { ref } from 'vue'
import { LoginType } from '@/api/enums/auth'

/** The active tab of the login form, for screens that do not need the form itself. */
export const useLoginTypeStore = defineStore('login-type', () => ({ loginType: ref(LoginType.PHONE) }))

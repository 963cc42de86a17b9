import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useRootStore } from '@/stores/root/useRootStore'
import { getCasApi } from './casApi'

/** The logins that the single-sign-on server keeps for this device. Without its address every action does nothing. */
export const useCasAuthStore = defineStore('cas-auth', () => {
  const root = useRootStore()
  const casServerUrl = computed(() => root.ssoServerUrl)
  const isEnabled = computed(() => casServerUrl.value !== '')
  const usernames = shallowRef<readonly string[]>([])
  const isCookiesOk = ref(false)
  /** Of the last login. The API takes it in place of the password, once. */
  const ticket = ref('')

  let isFresh = false
  let reading: Promise<void> | undefined

  async function readSavedLogins() {
    try {
      const answer = await getCasApi().getSavedLogins(casServerUrl.value)
      usernames.value = answer.usernames
      isCookiesOk.value = answer.cookiesOk
      isFresh = true
    } catch {
      // The ordinary login works without them.
    }
  }

  /** Never fails, and asks the server only when something may have changed. */
  async function getSavedLogins(): Promise<void> {
    if (isEnabled.value && !isFresh) reading ??= readSavedLogins().finally(() => (reading = undefined))
    await reading
  }

  async function loginCas({ username, password }: { username: string; password?: string }): Promise<void> {
    if (!isEnabled.value) return
    ticket.value = (await getCasApi().loginCas(username, password, casServerUrl.value)).ticket
    if (password) isFresh = false
  }

  async function checkCookie(): Promise<void> {
    if (!isEnabled.value) return
    await getCasApi().checkCookie(casServerUrl.value)
    isFresh = false
  }

  /** Never fails. */
  async function deleteSavedLogins({ username }: { username: string }): Promise<void> {
    if (!isEnabled.value) return
    try {
      await getCasApi().deleteSavedLogins(username, casServerUrl.value)
      usernames.value = usernames.value.filter((saved) => saved !== username)
      isFresh = false
    } catch {
      // A stale login that stays is refused when it is next used, and deleted then.
    }
  }

  watch(useIsLoggedIn().isLoggedIn, () => (isFresh = false), { flush: 'sync' })

  return {
    casServerUrl,
    isEnabled,
    usernames,
    isCookiesOk,
    ticket,
    getSavedLogins,
    loginCas,
    checkCookie,
    deleteSavedLogins,
  }
})

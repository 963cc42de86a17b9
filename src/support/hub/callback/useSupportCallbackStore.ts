/*
 * Holds whether the hotline is active and sends callback requests. The flag is false until
 * fetchCallback has brought an answer, and requestCallback changes nothing in the store.
 */
import type { CallbackInput } from '@/api/types/support/support'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { doRequestCallback, getCallCenter } from '@/api/operations/support/support'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useLoad } from '@/kernel/load/useLoad'
import { readRecord } from '@/kernel/guards/readAnswer'
import { sendToSupport } from '@/support/sendToSupport'

/** The operator's text above the form. */
export const CALLBACK_CMS_KEY = 'TOVU_CALL_CENTER_V2'

/**
 * Login and time are read at the moment of the call. A rejection from sendToSupport reaches the
 * caller, which relies on it to reset the form.
 */
async function requestCallback(phone: CallbackInput['phone']): Promise<void> {
  const { login } = useCustomerDataStore()
  const options = { phone, now: Date.now(), login }
  await sendToSupport(() => doRequestCallback(useGraphqlClient(), { options }))
}

export const useSupportCallbackStore = defineStore('support-callback', () => {
  // An answer without chatData or without the flag counts as an inactive hotline.
  const hotline = useLoad(
    async () => !!readRecord(await getCallCenter(useGraphqlClient(), { options: {} })).chatData?.hotlineActive,
    { initial: false, rejects: true },
  )

  return {
    isHotlineActive: hotline.data,
    isHotlineAwaited: computed(() => hotline.status.value === 'idle' || hotline.status.value === 'loading'),
    fetchCallback: hotline.refresh,
    requestCallback,
  }
})

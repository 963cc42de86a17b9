/*
 * Runs a verification through the identity plugin of the shell: a submit gets a token, opens the
 * plugin with it, reloads the customer and emits `done`. Without a token, or when the plugin
 * cannot be opened, it emits `unavailable` instead. The form has a reason field only when there is
 * neither an issued token nor a VIP flow and the store offers reasons, which are requested during
 * setup.
 */
import { computed, type EmitFn, onBeforeUnmount, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { makeVipFastTrackVerification } from '@/api/operations/customer/verification'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'
import { getPlugin } from '@/platform/shellPlugins'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { DocumentReason } from './documents/documentReasons'
import { getReasonField } from './documents/reasonField'
import { useVerificationDefaultStore } from './useVerificationDefaultStore'

export interface ServiceVerificationProps {
  /** The token that the server has issued already, for a change of contact. */
  token?: string | null
  /** The verification is a step of the fast track to VIP. */
  isVip?: boolean
}

/** `unavailable`: the service cannot be used, so the documents must go the other way. */
export type ServiceVerificationEvents = { done: []; unavailable: [] }

export function useServiceVerification(props: ServiceVerificationProps, emit: EmitFn<ServiceVerificationEvents>) {
  const { $t } = useI18n()
  const user = useUserStore()
  const store = useVerificationDefaultStore()

  const isPending = ref(false)
  // Read once at setup: a later change of `token` or `isVip` does not alter whether reasons are
  // loaded and shown.
  const needsReason = !props.token && !props.isVip
  const reason = computed(() => (needsReason && store.reasons.length > 0 ? getReasonField(store.reasons) : undefined))
  let hasLeft = false

  // An issued token wins, then comes the VIP request, and only then a request with the chosen
  // reason. A rejected request is not caught here or in `onSubmit`, so it emits neither event.
  async function getToken(reasonId: string) {
    if (props.token) return props.token
    const request = props.isVip
      ? makeVipFastTrackVerification(useGraphqlClient(), { options: {} })
      : store.makeVerification({ reasonId })
    return (await request)?.token
  }

  async function launch(token: string): Promise<boolean> {
    try {
      await getPlugin('identityVerification').launch(token)
      return true
    } catch {
      // The service's own text may quote the token.
      logger.warn('The verification service could not be opened')
      return false
    }
  }

  async function onSubmit({ formData, errors }: FormOutput) {
    if (errors || isPending.value) return
    isPending.value = true
    try {
      const token = await getToken(String(formData.reason ?? DocumentReason.VERIFICATION))
      // The page may have gone while the token was on its way, and the plugin must not open over
      // another one.
      if (hasLeft) return
      if (!token || !(await launch(token))) return emit('unavailable')
      // A failed reload is only reported: the launch has succeeded by now, so `done` must still
      // follow.
      await user.loadCustomerData(true).catch(reportQuietly)
      emit('done')
    } finally {
      isPending.value = false
    }
  }

  if (needsReason) void store.fetchReasons()
  onBeforeUnmount(() => (hasLeft = true))

  return {
    status: computed(() => (needsReason ? store.status : 'ready')),
    retry: () => store.fetchReasons(),
    schema: computed((): FormSchema => ({
      type: 'object',
      properties: reason.value ? { reason: reason.value.schema } : {},
    })),
    uiSchema: computed((): FormUiSchema => ({
      fields: reason.value ? { reason: reason.value.field } : {},
      submitButton: { label: $t('TOVU_VERIFY_SERVICE_START') },
    })),
    isPending,
    onSubmit,
  }
}

import { computed, onBeforeUnmount, ref, shallowRef } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { hasAnyFormErrors } from '@/auth/forms/customErrors'
import { CustomerFormError } from '@/auth/forms/CustomerFormError'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useSimpleRegistrantProfileStore } from '@/profile/personal-data/useSimpleRegistrantProfileStore'
import { showFailure } from '@/profile/showFailure'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useSetEmailForm() {
  const router = useAppRouter()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const store = useSimpleRegistrantProfileStore()

  const isPending = ref(false)
  const customErrors = shallowRef<FormCustomErrors>({})

  // The save must name the server's form.
  const load = () => store.getProfileFields().catch(reportQuietly)

  /** The server mails the link as it takes the address. */
  async function save({ formData }: FormOutput) {
    try {
      await store.updateCustomerData({ formData, isAcceptEmail: true })
    } catch (error) {
      // The server may have taken the address although its answer was lost, and then refuses the repeat.
      if (isAnswerLost(error)) await user.loadCustomerData(true).catch(reportQuietly)
      if (!customer.email || customer.email !== formData[CustomerFieldType.EMAIL]) throw error
    }
  }

  async function onSubmit(output: FormOutput) {
    if (hasAnyFormErrors(output) || isPending.value) return
    const page = router.getName()
    isPending.value = true
    try {
      await save(output).finally(waitForPageChange)
      // Not told by the unmounting: the saved address takes this form away too.
      if (router.getName() !== page) return
      user.setConfirmationLinkWasSent(true)
      await router.push({ name: RouteName.VERIFY_EMAIL_STATUS_PAGE })
    } catch (error) {
      if (error instanceof CustomerFormError) customErrors.value = error.customErrors
      else showFailure(error)
    } finally {
      isPending.value = false
    }
  }

  void load()
  onBeforeUnmount(() => store.setProfileForm(null))

  return { status: computed(() => store.status), retry: load, isPending, customErrors, onSubmit }
}

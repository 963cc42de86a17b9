/*
 * Runs the form in which a customer enters an email address. The server's form is loaded into a
 * shared store first, then a submit saves the address, checks the outcome where the answer leaves
 * doubt, and moves on to the status page. Refusals by field land in customErrors, and other
 * failures are shown by showFailure.
 */
import { computed, onBeforeUnmount, ref, shallowRef } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { hasAnyFormErrors } from '@/forms/server/customErrors'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useSimpleRegistrantProfileStore } from '@/profile/personal-data/useSimpleRegistrantProfileStore'
import { showFailure } from '@/profile/showFailure'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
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
  function save({ formData }: FormOutput) {
    const send = () => store.updateCustomerData({ formData, isAcceptEmail: true })
    async function isSaved() {
      await user.loadCustomerData(true)
      // An empty address does not count as saved, even if the form's value were empty too.
      return !!customer.email && customer.email === formData[CustomerFieldType.EMAIL]
    }
    return sendAndCheck(send, isSaved, { checksRefusals: true })
  }

  async function onSubmit(output: FormOutput) {
    // A second submit during a running save is dropped, so one press cannot send the address
    // twice.
    if (hasAnyFormErrors(output) || isPending.value) return
    const page = router.getName()
    isPending.value = true
    try {
      // The wait comes after a success and a failure alike. A navigation under way thus settles
      // before the page names are compared, and a customer who left is not pulled back.
      await save(output).finally(waitForPageChange)
      // Not told by the unmounting: the saved address takes this form away too.
      if (router.getName() !== page) return
      // The flag must be set before the push: with it the status page shows WAIT_FOR_CONFIRMATION,
      // without it EMAIL_IS_NOT_CONFIRMED.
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
  // The profile form lives in a shared store and would otherwise outlast this component.
  onBeforeUnmount(() => store.setProfileForm(null))

  return { status: computed(() => store.status), retry: load, isPending, customErrors, onSubmit }
}

import { useEventListener } from '@vueuse/core'
import { watch } from 'vue'
import { PriceChangePolicy } from '@/api/enums/bets'
import type { PriceChangePolicies } from '@/api/types/customer/customerData'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isString } from '@/kernel/guards/guards'
import { isValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { CHOSEN_POLICIES_KEY, useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'

const isPolicy = bindIsEnumValueType(PriceChangePolicy)

function isChoice(value: unknown): value is PriceChangePolicies & { customerLogin: string } {
  return isValidInterface<PriceChangePolicies & { customerLogin: string }>(value, {
    customerLogin: isString,
    priceChangePolicy: isPolicy,
    totalHandicapPriceChangePolicy: isPolicy,
  })
}

/**
 * The customer may choose another price-change policy elsewhere. Another tab tells of it at once. Of another phone only
 * the server knows: it is asked when the slip or its settings open, beside the refreshes of the customer's data.
 */
export function followPolicyChanges(): void {
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const view = useSlipViewSettingsStore()

  useEventListener(window, 'storage', ({ key, newValue }) => {
    const choice = key === CHOSEN_POLICIES_KEY && newValue ? Json.parse(newValue, { validator: isChoice }) : null
    if (choice && choice.customerLogin === customer.login) customer.updateLocalCustomerData(choice)
  })
  function readAfresh(isOpen: boolean) {
    if (isOpen && customer.isLoaded) user.loadCustomerData(true).catch(reportQuietly)
  }
  watch(() => !view.isHidden, readAfresh)
  // Both policies are saved together, so a switch that is out of date would undo the choice.
  watch(() => view.isSettingsVisible, readAfresh)
}

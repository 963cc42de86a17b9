import { computed, shallowRef } from 'vue'
import type { TovuImageFields } from '@/api/types/common'
import type { ListedPaymentSystem, PaymentCategoryRecord } from '@/api/types/payments'
import { isString } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'

export interface PaymentCategory<System = ListedPaymentSystem> {
  /** Its position in the server's list. */
  id: number
  name: string
  isFolded: boolean
  title: string | null
  description: string | null
  image: TovuImageFields | null
  paymentSystems: System[]
}

export function usePaymentsCategories<System extends ListedPaymentSystem>() {
  const categories = shallowRef<readonly PaymentCategory<System>[]>([])
  /** By id. */
  const paymentSystems = computed<Record<string, System>>(() =>
    Object.fromEntries(categories.value.flatMap((category) => category.paymentSystems.map((one) => [one.id, one]))),
  )

  function setCategories(list: readonly PaymentCategoryRecord<System>[]) {
    categories.value = list.flatMap((record, id) => {
      const { name, isFolded, title = null, description = null, image = null } = record
      const systems = keepReadable<System>(record.paymentSystems).filter((one) => isString(one.id) && one.id)
      return name ? { id, name, isFolded: !!isFolded, title, description, image, paymentSystems: systems } : []
    })
  }

  return { categories, paymentSystems, setCategories }
}

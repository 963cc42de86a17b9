/*
 * Checks the categories in the server's answer and turns them into the shape that the lists show.
 * `readCategories` takes the raw answer; `setCategories` then takes such records, fills in the
 * defaults and replaces the whole shallow ref, from which the lookup by id is computed again. If
 * two categories hold a system with the same id, the later one wins in that lookup.
 */
import { computed, shallowRef } from 'vue'
import type { TovuImageFields } from '@/api/types/common'
import type { ListedPaymentSystem, PaymentCategoryRecord, PaymentSystemsList } from '@/api/types/finance/payments'
import { isString } from '@/kernel/guards/guards'
import { keepReadable, readList, type Shape } from '@/kernel/guards/readAnswer'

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

const SYSTEM_SHAPE: Shape<ListedPaymentSystem> = { id: (id) => isString(id) && id !== '' }

/** A refusal may come without a list. Otherwise only a list that is empty itself says that no system is on offer. */
export function readCategories<System extends ListedPaymentSystem>({
  paymentCategories,
  errorCode,
}: PaymentSystemsList<System>): PaymentCategoryRecord<System>[] {
  if (!paymentCategories && errorCode) return []
  const categories = readList(paymentCategories, { name: isString })
  // The result is dropped: the call matters only for its check, made over the systems of all
  // categories together.
  readList(
    categories.flatMap(({ paymentSystems }) => paymentSystems),
    SYSTEM_SHAPE,
  )
  return categories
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
      const systems = keepReadable<System>(record.paymentSystems, SYSTEM_SHAPE)
      // The id is the index before nameless records are dropped, so the names 'A', '' and 'B' give
      // the ids 0 and 2.
      return name ? { id, name, isFolded: !!isFolded, title, description, image, paymentSystems: systems } : []
    })
  }

  return { categories, paymentSystems, setCategories }
}

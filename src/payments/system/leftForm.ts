import { effectScope } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import type { FormSnapshot } from '@/forms/engine/useFormData'
import { splitDataKey } from '@/forms/schema/dataKeys'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataMap } from '@/forms/schema/formValues'
import { getWidget, isFieldHidden } from '@/forms/schema/uiFields'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { createSlot } from '@/kernel/values/createSlot'
import { useRouterStore } from '@/routing/useRouterStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { RouteName } from '@/vocabulary/routes/routeNames'

interface LeftForm {
  systemId?: string
  amount: string
  /** Without the amount. */
  typed: FormDataMap
}

/** They lead back to the payment's form: what is told of its bonus, and the checks of who the customer is. */
const DETOURS: readonly unknown[] = [
  RouteName.PROMOTION_DETAILS,
  RouteName.CMS_PROMO_TERMS,
  RouteName.PIN_CODE_PROFILE,
  RouteName.OTP_VERIFICATION,
]

/** The store holds the amount and the choices; a card's number and code are to be forgotten. */
const NOT_KEPT = [
  FormControlType.FastSum,
  FormControlType.DepositBonus,
  FormControlType.CreditCardSelector,
  FormControlType.CardNumber,
  FormControlType.CardCvv,
]

const leftFormKey = defineScoped('payments/left-form', () => {
  const slot = createSlot<LeftForm>()
  // Detached: it outlives the form that happened to ask first.
  effectScope(true).run(() => onLogout(slot.take))
  return slot
})

const isDetour = (route: RouteLocationNormalized | null) => DETOURS.includes(route?.name)

/** For a form that goes away, with the fields of its first step. It is kept only for the way back from a detour. */
export function keepLeftForm(
  left: Pick<LeftForm, 'systemId' | 'amount'> & { snapshot?: FormSnapshot; uiSchema?: FormUiSchema },
): void {
  // A logout takes the form away too, and the next customer must not find it.
  if (!useIsLoggedIn().isLoggedIn.value || !isDetour(useRouterStore().currentRoute)) return
  const { systemId, amount, snapshot, uiSchema } = left
  const isKept = (key: string) => {
    const field = uiSchema?.fields?.[splitDataKey(key).field]
    return !!field && !isFieldHidden(field) && !NOT_KEPT.includes(getWidget(field))
  }
  const typed = Object.fromEntries(Object.entries(snapshot?.formData ?? {}).filter(([key]) => isKept(key)))
  useScoped(leftFormKey).put({ systemId, amount, typed })
}

/** What the customer had filled in, when they come back from a detour to the form of the same system. */
export function takeLeftForm(systemId: string | undefined): LeftForm | undefined {
  const left = useScoped(leftFormKey).take()
  return isDetour(useRouterStore().previousRoute) && systemId && left?.systemId === systemId ? left : undefined
}

/*
 * Turns the error code of a refused payment list into a title, a button label and an action that
 * opens the matching route. All three go through lookUp and so follow the same current code. A
 * code without a title gives an empty one, and one without a label of its own gets the default. If
 * its route is not registered, the label is absent and the action does nothing.
 */
import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'

interface ErrorModalOptions<Code extends string> {
  titleMap: MaybeRefOrGetter<Partial<Record<Code, string>>>
  /** The name of the route that lifts the refusal. */
  routeMap: Partial<Record<Code, string>>
  buttonLabelMap?: MaybeRefOrGetter<Partial<Record<Code, string>>>
  defaultButtonLabel: MaybeRefOrGetter<string>
  onBeforeErrorRoute?(errorCode: Code): void
}

/** The hint that says why the server refuses a whole list of payment systems. */
export function usePaymentsErrorModal<Code extends string>(
  errorCode: Readonly<Ref<Code | null>>,
  errorMessage: Readonly<Ref<string | null>>,
  options: ErrorModalOptions<Code>,
) {
  const router = useAppRouter()

  function lookUp(map: Partial<Record<Code, string>> = {}): string | undefined {
    const code = errorCode.value
    // Object.hasOwn ignores inherited members, so a code such as 'constructor' finds nothing. A
    // null code or an omitted map gives undefined too.
    return code && Object.hasOwn(map, code) ? map[code] : undefined
  }

  const routeName = computed(() => lookUp(options.routeMap))

  function onErrorModalAction() {
    if (!errorCode.value || !isRouteRegistered(routeName.value)) return
    // Called before the push, so whatever the caller sets up is in place when the route opens.
    options.onBeforeErrorRoute?.(errorCode.value)
    void router.push({ name: routeName.value })
  }

  return {
    hasErrorCode: computed(() => !!errorCode.value && !!errorMessage.value),
    titleErrorModal: computed(() => lookUp(toValue(options.titleMap)) ?? ''),
    /** Absent while the button would lead nowhere. */
    errorModalButtonLabel: computed(() =>
      isRouteRegistered(routeName.value)
        ? (lookUp(toValue(options.buttonLabelMap)) ?? toValue(options.defaultButtonLabel))
        : undefined,
    ),
    onErrorModalAction,
  }
}

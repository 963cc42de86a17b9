/*
 * Lists the named routes that the router has registered, derives the input fields from the path of
 * the selected one and opens it with the typed values. Choosing a route recomputes its parameter
 * names, and a watcher then refills the values with empty texts. The routes are read once, at
 * setup, so one registered later does not appear.
 */
import { computed, ref, watch } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { useAppRouter } from '@/routing/useAppRouter'
import { CasinoRouteName, NativeRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { openRoute } from './openRoute'

/** Every page of the application that can be opened by name, with the parameters typed by hand. */
export function useNavigationTab() {
  const router = useAppRouter()
  const paths = new Map(router.getRoutes().map(({ name, path }) => [name, path]))
  // The spread merges the lists by key, so of two equal keys the later value stays.
  const routeOptions = Object.entries({ ...RouteName, ...CasinoRouteName, ...NativeRouteName })
    .filter(([, name]) => router.hasRoute(name))
    .sort(([, first], [, second]) => first.localeCompare(second))
    .map(([key, name]) => ({ label: `${paths.get(name) ?? name} | ${key}`, value: name }))

  const selectedRoute = ref<string>(routeOptions[0]?.value ?? '')
  // '/promo/:categoryId/:id' gives categoryId and id; the '?' of ':id?' is no word character and
  // falls away.
  const routeParams = computed(() =>
    Array.from(paths.get(selectedRoute.value)?.matchAll(/:(\w+)/g) ?? [], ([, name = '']) => name),
  )
  const paramValues = ref<Record<string, string>>({})
  const navigationError = ref('')

  // Each route yields a new array, so this fires and drops the typed values even when two routes
  // share their parameter names.
  watch(routeParams, (names) => (paramValues.value = Object.fromEntries(names.map((name) => [name, '']))), {
    immediate: true,
  })
  watch(selectedRoute, () => (navigationError.value = ''))

  return {
    routeOptions,
    selectedRoute,
    routeParams,
    paramValues,
    navigationError,
    onRouteChange: ({ target }: InputValueEvent) => void (selectedRoute.value = target.value),
    onParamInput: (name: string, { target }: InputValueEvent) => void (paramValues.value[name] = target.value),
    async goToRoute(): Promise<void> {
      if (!selectedRoute.value) return
      navigationError.value = ''
      navigationError.value = await openRoute(router, { name: selectedRoute.value, params: paramValues.value })
    },
  }
}

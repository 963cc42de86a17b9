import { computed } from 'vue'
import { useRouter, type RouteLocationRaw } from 'vue-router'
import { resolveRoute } from '@/routing/resolveRoute'

/** Resolves a link's `to`; a location that the router does not know gives no target and an empty address. */
export function useVRouterLink(props: { to: RouteLocationRaw }) {
  const router = useRouter()
  const target = computed(() => resolveRoute(router, props.to) ?? undefined)
  const href = computed(() => target.value?.href ?? '')

  return { target, href }
}

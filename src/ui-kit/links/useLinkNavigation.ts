import { useRouter, type RouteLocationResolved } from 'vue-router'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isSameRoute } from '@/routing/isSameRoute'
import { resolveRoute } from '@/routing/resolveRoute'
import { findAppRouter } from '@/routing/useAppRouter'

interface LinkOptions {
  replace?: boolean
  saveScrollPosition?: boolean
}

/** Gives the function that follows an in-app link. A link to the page already shown scrolls it to the top. */
export function useLinkNavigation(options: LinkOptions) {
  const router = useRouter()
  // Absent in the error application.
  const appRouter = findAppRouter()
  const bus = useEventsBus()

  function isShown(target: RouteLocationResolved) {
    const currentPath = router.options.history.state.current
    const current = typeof currentPath === 'string' && currentPath ? resolveRoute(router, currentPath) : null
    return !!current && isSameRoute(current, target)
  }

  function push(target: RouteLocationResolved) {
    return appRouter ? appRouter.push(target, { saveScrollPosition: options.saveScrollPosition }) : router.push(target)
  }

  return (target: RouteLocationResolved) => {
    if (options.replace) void router.replace(target)
    else if (isShown(target)) bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: true })
    else void push(target)
  }
}

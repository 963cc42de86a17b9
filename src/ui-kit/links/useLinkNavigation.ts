import { useRouter, type RouteLocationResolved } from 'vue-router'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isSameRoute } from '@/routing/isSameRoute'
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

  function open(target: RouteLocationResolved) {
    if (options.replace) return router.replace(target)
    return appRouter ? appRouter.push(target, { saveScrollPosition: options.saveScrollPosition }) : router.push(target)
  }

  return (target: RouteLocationResolved) => {
    if (options.replace || !isSameRoute(router.currentRoute.value, target)) return void open(target)
    appRouter?.stay()
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: true })
  }
}

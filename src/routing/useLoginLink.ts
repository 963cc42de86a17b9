import { noop } from '@/kernel/values/functions'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { Tag } from '@/vocabulary/Tag'
import { useAppRouter } from './useAppRouter'

/** The properties of a link to the login page. `href` is missing while there is no such page. */
export function useLoginLink() {
  const router = useAppRouter()
  const to = { name: RouteName.LOGIN }
  const href = router.hasRoute(to.name) ? router.resolve(to).fullPath : undefined

  // The link navigates by itself.
  return { tag: Tag.ROUTER_LINK, to, href, navigate: noop }
}

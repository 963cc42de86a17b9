/*
 * Asks the store for the back location on each call, and lets `forceBack` choose the router method
 * that receives it.
 */
import { useAppRouter } from '@/routing/useAppRouter'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'

export function useBackButton(props: { forceBack?: boolean }) {
  const router = useAppRouter()
  const store = useNavigationBackButtonStore()

  function goBack() {
    const location = store.getBackLocation()
    if (props.forceBack) router.forceBack(location)
    else router.back(location)
  }

  return { goBack }
}

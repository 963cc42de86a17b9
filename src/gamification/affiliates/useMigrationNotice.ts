import { watch } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useAffiliateStore } from './useAffiliateStore'

/** For the pages of the account: once it has moved, they give way to the notice that says where. */
export function useMigrationNotice(): void {
  const router = useAppRouter()
  const store = useAffiliateStore()

  watch(
    () => store.isMigrated,
    (isMigrated) => isMigrated && router.replace({ name: RouteName.AFFILIATE_PROFILE_MIGRATED }),
    { immediate: true },
  )
}

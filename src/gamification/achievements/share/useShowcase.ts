import { computed, watch } from 'vue'
import type { Achievement, AchievementsProfile } from '@/api/types/achievements'
import { AchievementStatus } from '@/gamification/achievements/store/achievementEnums'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

export interface Showcase {
  profile: AchievementsProfile
  achievements: Achievement[]
}

/** What others see of a profile: the one that the address names, or else the customer's own. */
export function useShowcase() {
  const store = useAchievementsStore()
  const route = useAppRoute()
  const routeName = route.name

  async function request(publicId: string, achievementId: string): Promise<Showcase | 'unknown'> {
    const [profile] = await Promise.all([store.fetchProfileData(publicId), store.fetchAchievements(publicId)])
    // The own profile is read from the store, for a later request may have overtaken this one.
    const shown = publicId ? profile : (store.profile ?? {})
    if (!shown) return 'unknown'

    const unlocked = store.getAchievementsByStatus([AchievementStatus.UNLOCKED])
    const id = Number(achievementId)
    const named =
      achievementId && (unlocked.find((item) => item.id === id) ?? (await store.fetchAchievementById(id, publicId)))
    return { profile: shown, achievements: named ? [named] : unlocked }
  }

  const load = (route.params.id ? useLoad : useCustomerLoad)((publicId: string, achievementId: string) =>
    request(publicId, achievementId).catch((error) => {
      if (String(toAbstractError(error).code) === 'PRIVATE_PROFILE') return 'private' as const
      throw error
    }),
  )

  watch(
    [() => String(route.params.id ?? ''), () => String(route.params.achievementId ?? '')],
    (ids) => route.name === routeName && load.load(...ids),
    { immediate: true },
  )

  const showcase = computed(() => (typeof load.data.value === 'object' ? load.data.value : undefined))

  return {
    showcase,
    isPrivate: computed(() => load.data.value === 'private'),
    countWord: computed(() => ((showcase.value?.achievements.length ?? 0) > 1 ? 'all' : 'one')),
    status: load.status,
    retry: load.retry,
  }
}

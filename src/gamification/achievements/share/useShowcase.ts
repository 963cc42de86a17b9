/*
 * Loads a profile together with the achievements to show for it. The ids in the address start the
 * load, whose data is a showcase or one of the words `private` and `unknown`; the computed values
 * tell these apart for the page.
 */
import { computed, watch } from 'vue'
import type { Achievement, AchievementsProfile } from '@/api/types/gamification/achievements'
import {
  getAchievementRequest,
  getAchievementsProfileRequest,
  getAchievementsRequest,
} from '@/gamification/achievements/store/achievementRequests'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

export interface Showcase {
  profile: AchievementsProfile
  achievements: Achievement[]
}

/** Held apart from the store, whose records are the customer's own and go with them. */
async function request(publicId: string, achievementId: string): Promise<Showcase | 'unknown'> {
  const [answer, { items }] = await Promise.all([
    getAchievementsProfileRequest(publicId),
    getAchievementsRequest(publicId),
  ])
  if (!answer) return 'unknown'
  // The owner still sees a nickname that is hidden from others.
  const profile = publicId && answer.isHiddenNickname ? { ...answer, nickname: '' } : answer

  // A named achievement is sought among the unlocked ones and then asked for by itself, so a
  // locked one can be shown too. If there is no name, or nothing is found, the unlocked ones are
  // shown.
  const unlocked = items.filter(({ satisfied }) => satisfied)
  const id = Number(achievementId)
  const named =
    achievementId && (unlocked.find((item) => item.id === id) ?? (await getAchievementRequest(id, publicId)))
  return { profile, achievements: named ? [named] : unlocked }
}

/** What others see of a profile: the one that the address names, or else the customer's own. */
export function useShowcase() {
  const route = useAppRoute()
  const routeName = route.name

  // Chosen once, at setup. A named profile does not belong to the customer, so its load must
  // outlive a logout. A private profile is an answer and not a failure; other errors go on to
  // `status`.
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

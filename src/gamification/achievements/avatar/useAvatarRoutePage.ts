/*
 * Holds the state of the avatar page: which avatar and background are active, which locked item
 * was pressed, and the list of backgrounds to show. The store supplies the choices, and a press
 * only changes local ids on top of them. Nothing is sent while the customer chooses; the active
 * pair goes to the store once, when the component unmounts.
 */
import { computed, onBeforeUnmount, shallowRef } from 'vue'
import { AvatarStatus } from '@/api/enums/achievements'
import type { AvatarChoice } from '@/api/types/gamification/achievements'
import { reportAction } from '@/gamification/achievements/store/achievementAnalytics'
import { AvatarType } from '@/gamification/achievements/store/achievementEnums'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

const isLocked = ({ status }: AvatarChoice) => status === AvatarStatus.LOCKED
const isActive = ({ status }: AvatarChoice) => status === AvatarStatus.ACTIVE

export function useAvatarRoutePage() {
  const store = useAchievementsStore()
  const router = useAppRouter()

  // Both ids stay undefined until an open item is pressed. Until then the item that the store
  // marks as active counts as the choice.
  const chosenAvatarId = shallowRef<number>()
  const chosenBackgroundId = shallowRef<number>()
  /** The locked item that was pressed. */
  const lockedData = shallowRef<{ type: AvatarType; data: AvatarChoice }>()

  const avatars = computed(() => store.avatarsAndBackgrounds?.avatars ?? [])
  const backgrounds = computed(() => store.avatarsAndBackgrounds?.backgrounds ?? [])
  // A logout empties the lists, so nothing is active then and nothing is saved.
  const findActive = (choices: AvatarChoice[], chosenId?: number) =>
    choices.find(({ id }) => id === chosenId) ?? choices.find(isActive)
  // With chosen id 3 the item with id 3 is active, whatever its status says. With no chosen id, or
  // one that is no longer in the list, the item with the status ACTIVE is taken.
  const activeAvatar = computed(() => findActive(avatars.value, chosenAvatarId.value))
  const activeBackground = computed(() => findActive(backgrounds.value, chosenBackgroundId.value))

  // Open items come first and locked ones after them, each group in the store's order: open 1,
  // locked 2, open 3 gives 1, 3, 2. The selected item is found by object identity, which works
  // because the active background is picked from this same array.
  const backgroundsList = computed(() =>
    [...backgrounds.value.filter((item) => !isLocked(item)), ...backgrounds.value.filter(isLocked)].map((item) => ({
      id: item.id,
      name: item.name,
      color: item.background || 'transparent',
      isSelected: item === activeBackground.value,
      isLocked: isLocked(item),
    })),
  )

  function choose(type: AvatarType, id: number): void {
    const isAvatar = type === AvatarType.AVATAR
    const data = (isAvatar ? avatars : backgrounds).value.find((item) => item.id === id)
    // An id that is not in the list, as after a logout, is neither reported nor chosen.
    if (!data) return
    const action = isAvatar ? EventActionGoogleAnalytics.AVATAR_CLICK : 'Background click'
    reportAction(action, 'Avatar settings', { reward_description: data.name, status: data.status })
    // A locked item never becomes the choice, so it cannot be saved; it only fills lockedData. The
    // click is reported before this, for locked and open items alike.
    if (isLocked(data)) lockedData.value = { type, data }
    else if (isAvatar) chosenAvatarId.value = id
    else chosenBackgroundId.value = id
  }

  async function save(): Promise<void> {
    // Both halves are needed, as the store takes them as a pair. Before the lists have come,
    // leaving therefore sends nothing.
    if (!activeAvatar.value || !activeBackground.value) return
    await store.setAvatarAndBackground(activeAvatar.value.id, activeBackground.value.id)
  }

  // What is held may name an older choice, which leaving would save again.
  void store.fetchAvatarsAndBackgrounds({ dropHeld: true })
  // Leaving does not wait for the save; its failure opens the usual dialog.
  onBeforeUnmount(save)

  return {
    status: computed(() => store.avatarsStatus),
    avatars,
    activeAvatar,
    activeBackground,
    backgroundsList,
    lockedData,
    // Unlike the first fetch, a retry does not ask the store to drop what it holds.
    retry: () => store.fetchAvatarsAndBackgrounds(),
    handleChangeAvatar: (id: number) => choose(AvatarType.AVATAR, id),
    handleChangeBackground: (id: number) => choose(AvatarType.BACKGROUND, id),
    closeModal: () => (lockedData.value = undefined),
    // The locked item is cleared before the navigation starts, so it is not left set while the
    // route changes.
    goToAchievement(id: number) {
      lockedData.value = undefined
      void router.push({ name: RouteName.ACHIEVEMENTS_DETAILS, params: { id } })
    },
  }
}

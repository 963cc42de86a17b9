/*
 * Works out the texts of one card on the ladder of level groups: its state, the points it needs
 * and the name of the level it leads to. A customer's card depends on the rank in the group and on
 * the current and next level in the store. A guest's card takes its name from the group's first
 * level instead.
 */
import { computed } from 'vue'
import { usePathToVipFormattedPoints, usePathToVipLocalePoints } from '@/gamification/vip/path/blocks/pointsText'
import { isSameId, type ThemedLevelGroup } from '@/gamification/vip/path/store/themedLevels'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export interface PathToVipLevelCardProps {
  /** The group of levels that the card stands for. */
  group: ThemedLevelGroup
  /** A guest sees the ladder as an advertisement. */
  isLoggedIn?: boolean
}

export function usePathToVipLevelCard(props: PathToVipLevelCardProps) {
  const { $t } = useI18n()
  const store = usePathToVipStore()

  const rank = computed(() => props.group.currentRankPosition ?? 0)
  const totalLevels = computed(() => props.group.maxRankPosition ?? 0)
  const firstLevel = computed(() => store.getLevelSettingsByGroupId(props.group.id)?.[0])

  // The order of the checks matters: a completed group shows as done whatever its rank. A customer
  // at rank 2 of 5 sees "2/5", while a guest, or a customer at rank 0, sees the lock and "0/5".
  const label = computed(() => {
    if (props.group.completed)
      return { status: 'done', icon: CommonIconName.CHECK, text: $t('TOVU_PATH_TO_VIP_LEVEL_CARD_DONE') }
    if (rank.value > 0 && props.isLoggedIn) {
      return { status: 'rank', text: `${$t('TOVU_PATH_TO_VIP_LEVEL_CARD_RANK')} ${rank.value}/${totalLevels.value}` }
    }
    return {
      status: 'locked',
      icon: CommonIconName.LOCK,
      text: `${$t('TOVU_PATH_TO_VIP_LEVEL_CARD_LEVEL')} 0/${totalLevels.value}`,
    }
  })

  const count = computed(() => (props.isLoggedIn ? props.group : firstLevel.value)?.requiredPoints)
  const pointsText = usePathToVipFormattedPoints(
    () => props.group.requiredPoints,
    usePathToVipLocalePoints(count).localePointsText,
  )
  // Only a known count of exactly 0 turns into the invitation to sign up. While the first level is
  // unknown the count is undefined, and the points text shows.
  const levelPoints = computed(() =>
    !props.isLoggedIn && count.value === 0 ? $t('TOVU_PATH_TO_VIP_SIGN_UP') : pointsText.value,
  )

  const levelName = computed(() => {
    if (!props.isLoggedIn) return firstLevel.value?.viewSettings.name ?? ''
    const { id } = props.group
    // At rank 2 of 5 the next level lies in the same group. At 5 of 5 it lies in the following
    // one, so group 3 expects group 4; this relies on numeric group ids that rise by one.
    const nextGroupId = totalLevels.value > rank.value ? id : Number(id) + 1
    // The name appears only on the card of the customer's current group, and only if the store's
    // next level lies in the expected group. Every other card keeps an empty name.
    const leadsToNext =
      isSameId(store.levelSettingsCurrentItem?.groupId, id) &&
      isSameId(store.levelSettingsNextItem?.groupId, nextGroupId)
    return leadsToNext ? store.levelSettingsNextItemName : ''
  })

  // A group with a single level has no steps to unfold.
  return { label, levelPoints, levelName, hasDetails: computed(() => totalLevels.value > 1) }
}

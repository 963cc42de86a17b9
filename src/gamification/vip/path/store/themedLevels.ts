/*
 * Picks the images and backgrounds of levels and level groups for the dark or the light theme. The
 * two list functions copy each entry and add the pick to its `viewSettings`, leaving the entries
 * they were given unchanged.
 */
import type { TovuImageFields } from '@/api/types/common'
import type {
  VipBackgrounds,
  VipLevel,
  VipLevelGroup,
  VipLevelId,
  VipViewSettings,
} from '@/api/types/gamification/pathToVip'

type Themed<Rung> = Omit<Rung, 'viewSettings'> & {
  viewSettings: VipViewSettings & { image?: TovuImageFields; background?: string }
}
export type ThemedLevel = Themed<VipLevel>
export type ThemedLevelGroup = Themed<VipLevelGroup>

type MaybeView = VipViewSettings | null | undefined
type MaybeId = VipLevelId | null | undefined

/**
 * The other theme's image does not step in: in the dark theme, a view with only `lightImageData`
 * gives undefined.
 */
export const getThemeImage = (view: MaybeView, isDark: boolean) =>
  (isDark ? view?.darkImageData : view?.lightImageData) ?? undefined

export const getThemeBackground = (view: VipBackgrounds | null | undefined, isDark: boolean) =>
  (isDark ? view?.darkBackground : view?.lightBackground) ?? undefined

/**
 * A missing view spreads to nothing, so `viewSettings` is an object even then.
 */
export function getFormattedLevelSettings(levels: readonly VipLevel[], isDark: boolean): ThemedLevel[] {
  return levels.map(({ viewSettings: view, ...level }) => ({
    ...level,
    viewSettings: { ...view, image: getThemeImage(view, isDark) },
  }))
}

export function getFormattedLevelGroups(groups: readonly VipLevelGroup[], isDark: boolean): ThemedLevelGroup[] {
  return groups.map(({ viewSettings: view, ...group }) => ({
    ...group,
    viewSettings: { ...view, image: getThemeImage(view, isDark), background: getThemeBackground(view, isDark) },
  }))
}

/** An id may come as a number in one answer and as text in another. */
export const isSameId = (one: MaybeId, other: MaybeId) => one != null && String(one) === String(other)

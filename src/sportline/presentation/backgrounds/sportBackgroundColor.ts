import { computed, inject, type InjectionKey, provide, type Ref, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport, SportBackground } from '@/sportline/data/model/catalog'
import {
  defaultSportBackgroundColorDark,
  defaultSportBackgroundColorLight,
  getBackgroundColorFromSportRepresentationBackground,
} from '@/sportline/data/model/sportLooks'
import { useTheme } from '@/stores/theme/useTheme'

type Color = Readonly<Ref<string | undefined>>

/** The fill of a sport icon where there is no sport colour. */
export const colorlessSportIconColor = '#BBBBBB'

export const provideSportBackgroundColorKey: InjectionKey<Color> = Symbol('sportline-sport-background-color')

export function useSportlineBackgroundColor({
  background,
  doApplyDefaultColor,
}: {
  background: OptionalSource<SportBackground>
  doApplyDefaultColor?: OptionalSource<boolean>
}) {
  const { theme, isLight } = useTheme()
  const defaultBackgroundColor = toRef(() =>
    isLight.value ? defaultSportBackgroundColorLight : defaultSportBackgroundColorDark,
  )
  const backgroundColor = computed(
    () =>
      getBackgroundColorFromSportRepresentationBackground(theme.value, toValue(background)) ||
      (toValue(doApplyDefaultColor) ? defaultBackgroundColor.value : undefined),
  )
  return { backgroundColor, defaultBackgroundColor }
}

export function useSportBackgroundColor({
  sport,
  doApplyDefaultColor,
}: {
  sport: OptionalSource<Sport>
  doApplyDefaultColor?: OptionalSource<boolean>
}) {
  return useSportlineBackgroundColor({
    background: () => toValue(sport)?.representation.background,
    doApplyDefaultColor,
  })
}

export function useIsDefaultBackgroundColor(color: OptionalSource<string>) {
  return computed(() => !toValue(color))
}

export function useProvideSportBackgroundColor(color: OptionalSource<string>): void {
  provide(
    provideSportBackgroundColorKey,
    computed(() => toValue(color) ?? undefined),
  )
}

export function useInjectSportBackgroundColor(defaultColor?: OptionalSource<string>): Color {
  const provided = inject(provideSportBackgroundColorKey, undefined)
  return toRef(() => provided?.value ?? toValue(defaultColor) ?? undefined)
}

/*
 * Works out the background colour of a sport for the current theme, with an optional default. The
 * sport version only extracts the background and hands it to the general one.
 */
import { computed, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport, SportBackground } from '@/sportline/data/model/catalog'
import {
  defaultSportBackgroundColorDark,
  defaultSportBackgroundColorLight,
  getBackgroundColorFromSportRepresentationBackground,
} from '@/sportline/data/model/sportLooks'
import { useTheme } from '@/stores/theme/useTheme'

export function useSportlineBackgroundColor({
  background,
  doApplyDefaultColor,
}: {
  background: OptionalSource<SportBackground>
  doApplyDefaultColor?: OptionalSource<boolean>
}) {
  const { theme, isLight } = useTheme()
  // Returned as well, so a caller can use the default even when it is not applied to
  // backgroundColor.
  const defaultBackgroundColor = toRef(() =>
    isLight.value ? defaultSportBackgroundColorLight : defaultSportBackgroundColorDark,
  )
  // Uses ||, so an empty colour also falls through to the default. Without doApplyDefaultColor the
  // result is then undefined.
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
    // Passed as a getter so that a change of sport is followed; a missing sport gives undefined.
    background: () => toValue(sport)?.representation.background,
    doApplyDefaultColor,
  })
}

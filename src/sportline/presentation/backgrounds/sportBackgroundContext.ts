/*
 * Hands a sport's colour down the component tree, so that descendants can read it reactively.
 */
import { computed, inject, type InjectionKey, provide, type Ref, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

type Color = Readonly<Ref<string | undefined>>

/** The fill of a sport icon where there is no sport colour. */
export const colorlessSportIconColor = '#BBBBBB'

export const provideSportBackgroundColorKey: InjectionKey<Color> = Symbol('sportline-sport-background-color')

export function useIsDefaultBackgroundColor(color: OptionalSource<string>) {
  // An empty string counts as no colour here, just like null or undefined.
  return computed(() => !toValue(color))
}

export function useProvideSportBackgroundColor(color: OptionalSource<string>): void {
  provide(
    provideSportBackgroundColorKey,
    computed(() => toValue(color) ?? undefined),
  )
}

export function useInjectSportBackgroundColor(defaultColor?: OptionalSource<string>): Color {
  // The explicit undefined keeps Vue from warning when no ancestor provides a colour.
  const provided = inject(provideSportBackgroundColorKey, undefined)
  // The default steps in both when nothing is provided and when the provided colour is currently
  // undefined.
  return toRef(() => provided?.value ?? toValue(defaultColor) ?? undefined)
}

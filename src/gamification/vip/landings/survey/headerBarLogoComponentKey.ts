import type { Component, InjectionKey } from 'vue'

/** The header's logo, which the shell provides. */
export const headerBarLogoComponentKey: InjectionKey<Component> = Symbol('plainSurveyHeaderBarLogo')

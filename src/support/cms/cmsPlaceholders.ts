import type { InjectionKey, MaybeRef } from 'vue'
import type { CmsValues } from './markup/fillPlaceholders'

/** Under it a screen provides the values of `{{cmsData.name}}` to all the CMS blocks inside. */
export const cmsDataKey: InjectionKey<MaybeRef<CmsValues>> = Symbol('cmsData')

/** Under it a screen provides a function that gives the values of `{{metaData.name}}`. */
export const getMetaDataKey: InjectionKey<() => CmsValues> = Symbol('getMetaData')

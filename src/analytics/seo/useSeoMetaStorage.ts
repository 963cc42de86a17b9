import { defineStore } from 'pinia'
import { computed, type MaybeRefOrGetter, shallowReactive, shallowRef, toValue } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { mergeSeoMetaParameters, type MetaParameters } from './metaParameters'
import { useSpintaxSeoMetaData } from './useSpintaxSeoMetaData'

export type MetaParameterSource = MaybeRefOrGetter<object | null | undefined>

/** Fills the placeholders of a text. Never fails. */
export type TemplateCompiler = (text: string, parameters: MetaParameters) => string

/** What the head of the current page is made from. */
export const useSeoMetaStorage = defineStore('seo-meta-storage', () => {
  const { metaData, metaInfo, updateActualMetaData } = useSpintaxSeoMetaData()
  /** By component instance id, which grows in the order of creation. */
  const sources = shallowReactive(new Map<number, MetaParameterSource>())
  const templateCompiler = shallowRef<TemplateCompiler>()
  let loading: Promise<void> | undefined

  const metaParameters = computed(() =>
    mergeSeoMetaParameters(
      [...sources].sort(([one], [other]) => one - other).map(([, source]) => toValue(source) ?? {}),
    ),
  )

  function setMetaParameter(key: number, source?: MetaParameterSource): void {
    if (source) sources.set(key, source)
    else sources.delete(key)
  }

  function loadTemplateCompiler(): Promise<void> {
    loading ??= import('@/kernel/templates/metaPlaceholders').then(
      ({ replaceMetaParametersPlaceholders }) => void (templateCompiler.value = replaceMetaParametersPlaceholders),
      (error) => {
        // The next page with a template tries again.
        loading = undefined
        logger.error('Meta template compiler loading failed', error)
      },
    )
    return loading
  }

  return {
    spintaxMetaData: metaData,
    spintaxMetaInfo: metaInfo,
    metaParameters,
    templateCompiler,
    loadTemplateCompiler,
    setMetaParameter,
    updateSpintaxMetaData: updateActualMetaData,
  }
})

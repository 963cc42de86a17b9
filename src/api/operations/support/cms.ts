import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { CmsContentInput, CmsContentResult, CmsSpintaxBatchInput, RulesResult } from '@/api/types/support/cms'

/** The HTML of one CMS key, in each language. */
export const getCmsContentTranslations = defineQuery<CmsContentInput, CmsContentResult>({
  name: 'getCmsContentTranslations',
  path: 'system.cms.content',
  input: 'ContentInput!',
  select: 'translations { html lang }',
})

/** The CMS content of several keys, built from text-variant templates. */
export const getCmsContentSpintaxBatchTranslations = defineQuery<CmsSpintaxBatchInput, CmsContentResult>({
  name: 'getCmsContentSpintaxBatchTranslations',
  path: 'system.cms.getSpintaxBatch',
  input: 'SpintaxBatchContentRequest!',
  select: 'absent url key type title translations { lang html } updatedAt deleted',
})

export interface SpintaxMetaDataInput {
  routeName: string
  /** Each key is a parameter's name in lower case, after a ":". */
  routeParams: { key: string; value: string }[]
}

export interface SpintaxMetaDataResult {
  result: string
  /** Free-form JSON. */
  metadata: unknown
}

/** The SEO metadata of a page, built from text-variant templates. */
export const getSpintaxMetaData = defineQuery<SpintaxMetaDataInput, SpintaxMetaDataResult>({
  name: 'getSpintaxMetaData',
  path: 'system.cms.getSpintaxMetadata',
  input: 'SpintaxMetadataRequest!',
  select: 'result metadata',
})

/** The tree of rule pages; only its third level has content keys. */
export const getRules = defineQuery<NoInput, RulesResult>({
  name: 'getRules',
  path: 'rules.getRules',
  select: `
    rules {
      id caption isPrintEnabled
      children { id caption isPrintEnabled children { id caption contentPageKey isPrintEnabled } }
    }
  `,
})

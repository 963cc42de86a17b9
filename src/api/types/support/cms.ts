/**
 * Types the requests for content by key and the nested rules: a book holds chapters, a chapter
 * holds articles, and an article carries a `contentPageKey`. All three levels share the fields of
 * `RulesEntry`, and `children` may be null, so a walk down the tree must allow for that.
 */
export interface CmsTranslation {
  /** A locale, such as "en_US". */
  lang: string
  html: string | null
}

export interface CmsContentInput {
  key: string
}

export interface CmsContentResult {
  translations: CmsTranslation[] | null
}

/** The parameters of the templates stand beside the keys. */
export interface CmsSpintaxBatchInput extends Record<string, unknown> {
  contentKeys: string[]
}

export interface PromotionVizPageInput {
  key: string
  campaignId: number
  campaignType?: string
}

export interface PromotionVizPageResult {
  content: string | null
}

interface RulesEntry {
  id: string
  caption: string | null
  isPrintEnabled: boolean | null
}

export interface RulesArticleResponse extends RulesEntry {
  contentPageKey: string | null
}

export interface RulesChapterResponse extends RulesEntry {
  children: RulesArticleResponse[] | null
}

export interface RuleBookResponse extends RulesEntry {
  children: RulesChapterResponse[] | null
}

export interface RulesResult {
  rules: RuleBookResponse[] | null
}

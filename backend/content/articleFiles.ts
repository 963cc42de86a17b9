import { once } from 'lodash-es'
import { loadTextFiles } from '@backend/core/texts'

/** A subject adds CMS keys in an "articles.ts" or "…Articles.ts" whose default export maps keys to markup. */
const ARTICLE_FILE = /(\barticles|Articles)\.ts$/

export const loadArticles = once(async () => {
  const files = await loadTextFiles(ARTICLE_FILE)
  return new Map(files.flatMap(({ texts }) => Object.entries(texts)))
})

/*
 * Serves CMS texts and the rule books to the client. Each text operation goes through
 * `findArticle`, which looks first at the overrides in the state, then at the articles loaded from
 * files, and passes the result through `inMoneyOf` for the current customer. The controls write to
 * that same state, so a change shows in the next answer. Operations reach the state through their
 * call and controls through the world.
 */
import type {
  CmsContentInput,
  CmsContentResult,
  CmsSpintaxBatchInput,
  PromotionVizPageInput,
  PromotionVizPageResult,
  RuleBookResponse,
  RulesResult,
} from '@/api/types/support/cms'
import { currentCustomer } from '@backend/accounts/customers'
import { inMoneyOf } from '@backend/accounts/writeMoney'
import { defineSubject } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { LANGUAGES } from '@backend/system/languages'
import { loadArticles } from './articleFiles'
import { RULE_BOOKS } from './ruleBooks'

/**
 * Matches a group with at least one "|" and captures what stands before the first:
 * "{one|two|three}" becomes "one", while "{name}" is left alone. Variants cannot contain braces
 * themselves.
 */
const SPINTAX_CHOICE = /\{([^{}|]*)\|[^{}]*\}/g

/**
 * `overrides` starts empty and shadows the article files, which stay untouched. `ruleBooks` is a
 * reference that `setRuleBooks` swaps as a whole.
 */
const useContent = defineState(() => ({ overrides: new Map<string, string>(), ruleBooks: RULE_BOOKS }))

/** An unknown key is an empty text: keys also come from addresses, so asking for one is no fault of the client. */
async function findArticle(call: Call, key: string): Promise<string> {
  // With `??` an override that is an empty string still counts as found, so a control can blank an
  // article that exists in the files. The files are loaded only when a key without an override is
  // first asked for, and the result is kept from then on.
  const article = useContent(call).overrides.get(key) ?? (await loadArticles()).get(key) ?? ''
  return inMoneyOf(currentCustomer(call), article)
}

/** The articles exist in English only, which serves every language. */
function inAllLanguages(html: string): CmsContentResult {
  // Every language code gets the same `html`, so the client finds a translation whichever listed
  // language it looks for.
  return { translations: LANGUAGES.map(({ code }) => ({ lang: code, html })) }
}

/**
 * The names under `operations` are what batch.ts looks up by the name of the GraphQL document, so
 * renaming a method here cuts it off from the client's operation.
 */
export const content = defineSubject({
  name: 'content',

  operations: {
    getCmsContentTranslations: async ({ key }: CmsContentInput, call) => inAllLanguages(await findArticle(call, key)),

    /** Of each "{one|another}" the first variant is taken. */
    async getCmsContentSpintaxBatchTranslations({ contentKeys }: CmsSpintaxBatchInput, call) {
      // `Promise.all` keeps the order of `contentKeys`, and the texts are then joined without a
      // separator. A key asked for twice appears twice, and an unknown key adds nothing.
      const articles = await Promise.all(contentKeys.map((key) => findArticle(call, key)))
      return inAllLanguages(articles.join('').replace(SPINTAX_CHOICE, '$1'))
    },

    /** A campaign's own wording lies under "KEY/campaignId". */
    async getPromotionVizPage({ key, campaignId }: PromotionVizPageInput, call): Promise<PromotionVizPageResult> {
      // A missing article is an empty string rather than undefined, so the fallback needs `||`;
      // `??` would stop at the empty campaign text. For the key "PROMO" and campaign 7 the order
      // is "PROMO/7", then "PROMO".
      return { content: (await findArticle(call, `${key}/${campaignId}`)) || (await findArticle(call, key)) }
    },

    getRules: (_: unknown, call): RulesResult => ({ rules: useContent(call).ruleBooks }),
  },

  controls: {
    // Adds to the earlier overrides: keys not mentioned keep their value, and a repeated key takes
    // the new one.
    setArticles(world, articles: Record<string, string>) {
      for (const [key, html] of Object.entries(articles)) useContent(world).overrides.set(key, html)
    },
    // Replaces the whole tree, so pass every book that should remain. The texts of new leaves have
    // to be supplied separately, by `setArticles` or an article file.
    setRuleBooks(world, ruleBooks: RuleBookResponse[]) {
      useContent(world).ruleBooks = ruleBooks
    },
  },

  siteConfig: {
    settings: { isRulesMobileTabsEnabled: true },
  },
})

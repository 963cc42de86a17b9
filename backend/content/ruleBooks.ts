/*
 * Builds the tree of betting rules that `getRules` returns until a test or tool sets another. The
 * tree carries captions and keys only: each leaf names its text by `contentPageKey`, and the text
 * itself lies in rulesArticles.ts. Ids are therefore more than labels, since renaming a leaf
 * changes the key under which its text is sought.
 */
import type { RuleBookResponse, RulesArticleResponse } from '@/api/types/support/cms'

/** The text of the article "void-bets" has the key RULES_VOID_BETS. */
function article(id: string, caption: string): RulesArticleResponse {
  // The hyphens become underscores after upper-casing, so "table-tennis" gives RULES_TABLE_TENNIS.
  // Nothing checks that the key exists: an id without a matching entry in rulesArticles.ts leads
  // to an empty article, not to an error.
  return { id, caption, isPrintEnabled: true, contentPageKey: `RULES_${id.toUpperCase().replaceAll('-', '_')}` }
}

/**
 * `Child` is generic so that the same function makes both upper levels: a group of articles, and a
 * book made of such groups. A group has no `contentPageKey`, hence no text of its own.
 */
function group<Child>(id: string, caption: string, children: Child[]) {
  return { id, caption, isPrintEnabled: true, children }
}

/**
 * The nesting is three deep: book, group, article. The order here is the order in the answer. The
 * content state starts out with this very array, not a copy, so replace it through `setRuleBooks`
 * and do not change it in place.
 */
export const RULE_BOOKS: RuleBookResponse[] = [
  group('general', 'General rules', [
    group('placing', 'Placing a bet', [
      article('accepting-bets', 'When a bet is accepted'),
      article('odds-changes', 'When the odds change'),
      article('stake-limits', 'Stake limits'),
    ]),
    group('kinds', 'Kinds of bet', [
      article('singles', 'Singles'),
      article('accumulators', 'Accumulators'),
      article('systems', 'Systems'),
    ]),
    group('settlement', 'Settlement', [
      article('results', 'Results'),
      article('void-bets', 'Void bets'),
      article('cash-out', 'Cash-out'),
    ]),
  ]),
  group('sports', 'Rules by sport', [
    group('team', 'Team sports', [
      article('football', 'Football'),
      article('basketball', 'Basketball'),
      article('ice-hockey', 'Ice hockey'),
    ]),
    group('racket', 'Racket sports', [article('tennis', 'Tennis'), article('table-tennis', 'Table tennis')]),
    group('other', 'Other markets', [article('esports', 'Esports'), article('outrights', 'Outrights')]),
  ]),
]

import type { RuleBookResponse, RulesArticleResponse, RulesChapterResponse, RulesResult } from '@/api/types/support/cms'
import { isId } from '@/kernel/guards/guards'
import { keepReadable, readNullableList, readRecord } from '@/kernel/guards/readAnswer'

const ENTRY = { id: (id: unknown) => isId(id) && id !== '' }

/** A rule book, one of its chapters, or an article. */
export interface RulesNode {
  id: string
  caption: string
  isPrintEnabled: boolean
  /** Not on an article. */
  children?: readonly RulesNode[]
  /** Only on an article. */
  props?: { contentKey: string }
}

function toNode({ id, caption, isPrintEnabled }: RuleBookResponse | RulesChapterResponse | RulesArticleResponse) {
  // The ids are compared with the texts of the address.
  return { id: String(id), caption: caption ?? '', isPrintEnabled: !!isPrintEnabled }
}

function toArticle(article: RulesArticleResponse): RulesNode {
  return { ...toNode(article), props: { contentKey: article.contentPageKey ?? '' } }
}

function toChapter(chapter: RulesChapterResponse): RulesNode {
  return { ...toNode(chapter), children: keepReadable(chapter.children, ENTRY).map(toArticle) }
}

function toRuleBook(book: RuleBookResponse): RulesNode {
  return { ...toNode(book), children: keepReadable(book.children, ENTRY).map(toChapter) }
}

/** The rule books without their broken entries. */
export function readRuleBooks(answer: RulesResult): RulesNode[] {
  return readNullableList(readRecord(answer).rules, ENTRY).map(toRuleBook)
}

export function findRulesNode(nodes: readonly RulesNode[] | undefined, id: unknown): RulesNode | undefined {
  return nodes?.find((node) => node.id === id)
}

/** The nodes and all below them, depth first. */
export function flattenRules(nodes: readonly RulesNode[] = []): RulesNode[] {
  return nodes.flatMap((node) => [node, ...flattenRules(node.children)])
}

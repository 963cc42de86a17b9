/*
 * Checks where the readers draw the line between broken and empty. A malformed answer must throw,
 * so that it is not mistaken for an empty history, while an explicit null is accepted as none.
 */
import { expect, test } from 'vitest'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { readHistoryItem, readHistoryList } from './historyAnswers'

test.each(['null', '{}', '{"count":1,"items":[null]}', '{"count":1,"items":{}}'])('%s is no empty list', (answer) => {
  expect(() => readHistoryList(JSON.parse(answer))).toThrow(UnreadableAnswerError)
})

test.each(['null', '{"item":7}', '{"item":{}}'])('%s holds no details', (answer) => {
  expect(() => readHistoryItem(JSON.parse(answer))).toThrow(UnreadableAnswerError)
})

test("null is the server's word for none", () => {
  expect(readHistoryList({ items: null, count: null })).toEqual({ data: [], entriesCount: 0 })
  expect(readHistoryItem({ item: null })).toBeUndefined()
})

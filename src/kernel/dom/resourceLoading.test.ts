/*
 * Runs the script and style loaders through the same cases: sharing, failure and inline content,
 * then removal by the owner. Each test adds elements to a detached page and dispatches "load" or
 * "error" itself, because the loaders' promises for addresses wait for these events.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ScriptElement } from './ScriptElement'
import { StyleElement } from './StyleElement'

/**
 * The quotes in the address make the lookup by attribute cope with characters that are special in
 * a selector.
 */
const src = 'https://cdn.test/widget?a="b"'
const findAll = () => [...document.querySelectorAll('script, link, style')]

beforeEach(() => {
  // A page that is not connected loads nothing, so each test says how a load ends.
  const page = document.createElement('html')
  for (const part of ['head', 'body'] as const) {
    vi.spyOn(document, part, 'get').mockReturnValue(page.appendChild(document.createElement(part)))
  }
  // Sends searches of the document to the detached page, so `findAll` sees what the loaders append
  // there.
  vi.spyOn(document, 'querySelectorAll').mockImplementation((selector: string) => page.querySelectorAll(selector))
})

describe.each([
  { kind: 'script', add: (options: object) => new ScriptElement(options).addScript() },
  { kind: 'style', add: (options: object) => new StyleElement(options).addStyle() },
])('a $kind', ({ kind, add }) => {
  test('is inserted once for all its loaders', async () => {
    // The first call appends its element before it returns, so the second one already finds it.
    const loads = [add({ src }), add({ src })]
    findAll()[0]?.dispatchEvent(new Event('load'))
    // This third loader starts after the event and no other follows, so it has to settle from the
    // recorded load.
    await Promise.all([...loads, add({ src })])
    expect(findAll().map((element) => element.parentElement?.tagName)).toEqual(['HEAD'])
  })

  test('that fails rejects every waiter, and the next loader tries afresh', async () => {
    const loads = [add({ src, name: 'widget' }), add({ src, name: 'widget' })]
    findAll()[0]?.dispatchEvent(new Event('error'))
    await Promise.all(loads.map((load) => expect(load).rejects.toThrow(`Can't load ${kind} ${src}`)))
    // The failed element must be gone, or the retry would find it instead of inserting a new one.
    expect(findAll()).toEqual([])

    const retry = add({ src, name: 'widget' })
    findAll()[0]?.dispatchEvent(new Event('load'))
    await expect(retry).resolves.toBeUndefined()
  })

  test('given inline goes to the body at once, and needs both name and content', async () => {
    // No event is dispatched here: inline content is marked as loaded before it is inserted.
    await add({ name: 'inline', content: '/* text */' })
    expect(document.body.textContent).toBe('/* text */')
    await expect(add({ content: '/* text */' })).rejects.toThrow(`Empty ${kind} selector`)
    await expect(add({ name: 'bare' })).rejects.toThrow(`Insert ${kind} error`)
  })
})

test('only the loader that inserted a script removes it', async () => {
  const options = { name: 'inline', content: '/* text */' }
  const [owner, finder] = [new ScriptElement(options), new ScriptElement(options)]
  await Promise.all([owner.addScript(), finder.addScript()])
  // The finder never appended anything, so its removal leaves the shared element in place.
  finder.removeScript()
  expect(findAll()).toHaveLength(1)
  owner.removeScript()
  expect(findAll()).toEqual([])
})

import type { Rolldown } from 'vite'
import { findImporters, type Graph } from './moduleGraph.ts'
import {
  FIRST_TAP_MODULES,
  FOLLOWING_MODULES,
  HOME_MODULES,
  isOneOf,
  START_MODULES,
  START_TEXT_MODULES,
} from './startChunks.ts'

const isStartRoot = isOneOf([...START_MODULES, ...START_TEXT_MODULES])
const isFollowingRoot = isOneOf(FOLLOWING_MODULES)
const isHomeRoot = isOneOf(HOME_MODULES)
const isFirstTapRoot = isOneOf(FIRST_TAP_MODULES)

function remember<Value>(find: (id: string) => Value): (id: string) => Value {
  const known = new Map<string, Value>()
  return (id) => {
    const value = known.get(id) ?? find(id)
    known.set(id, value)
    return value
  }
}

/** What the groups ask about a module again and again. */
function createQuestions(graph: Graph) {
  const importersOf = remember((id) => findImporters(id, graph))
  const isOfStart = remember((id) => importersOf(id).some(isStartRoot))

  /** In characters of source, with all that comes along. */
  const weigh = remember((id) => {
    const found = new Set([id])
    for (const module of found)
      for (const imported of graph.getModuleInfo(module)?.importedIds ?? [])
        if (!isOfStart(imported)) found.add(imported)
    const scripts = [...found].filter((module) => !/\.css|type=style/.test(module))
    return scripts.reduce((sum, module) => sum + (graph.getModuleInfo(module)?.code?.length ?? 0), 0)
  })

  return {
    isOfStart,
    weigh,
    isOfHome: remember((id) => importersOf(id).some(isHomeRoot)),
    isOfFirstTap: remember((id) => importersOf(id).some(isFirstTapRoot)),
    isFollowing: remember((id) => importersOf(id).some(isFollowingRoot)),
    countLazyUsers: remember(
      (id) => importersOf(id).filter((user) => graph.getModuleInfo(user)?.dynamicImporters.length).length,
    ),
  }
}

type Questions = ReturnType<typeof createQuestions>

/**
 * The bundler makes a file for every set of pages that shares a module, and most of these hold less than 1 kB, which
 * costs a phone far more than the bytes. So small modules that many pages share travel together. What a small, shared
 * module imports is itself small and shared, so these files never import a page's file back.
 */
export function createPartChunks(): Rolldown.CodeSplittingGroup[] {
  let questions: Questions | undefined

  function defineGroup(name: string, isMember: (id: string, about: Questions) => boolean) {
    return {
      debugName: name,
      name(id: string, graph: Graph) {
        questions ??= createQuestions(graph)
        return !questions.isOfStart(id) && isMember(id, questions) ? name : null
      },
      includeDependenciesRecursively: false,
    }
  }

  const isForManyPages = (id: string, { weigh, countLazyUsers }: Questions) =>
    weigh(id) <= 4000 && countLazyUsers(id) >= 16

  return [
    // The first of all, so that it needs none of the others.
    defineGroup('first-tap-parts', (id, about) => {
      const users = [about.isOfFirstTap(id), about.isOfHome(id), about.isFollowing(id) || isForManyPages(id, about)]
      return users.filter(Boolean).length >= 2
    }),
    defineGroup(
      'parts',
      (id, { isFollowing, weigh, countLazyUsers }) => isFollowing(id) && weigh(id) <= 8000 && countLazyUsers(id) >= 3,
    ),
    defineGroup('page-parts', isForManyPages),
  ]
}

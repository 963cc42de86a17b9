import { requireRestClient } from '@/api/connection/apiClients'
import { themeHeaderName } from '@/api/http/headers'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { hashString } from '@/kernel/values/hashString'
import { START_MEMORY_KEY } from '@/stores/storage/storageKeys'
import { isHarmless, MAX_QUESTIONS, type StartMemory } from './askAhead'

const MAX_LENGTH = 30_000
const MAX_ICONS = 50

/** Keeps what this start has asked for and the icons that it has drawn, so that the next one can do so ahead. */
export function rememberStart(icons: readonly string[] = []): void {
  const client = requireRestClient()
  const { earlyAnswers } = client
  if (!earlyAnswers) return

  const memory: StartMemory = {
    build: __appGitCommit,
    visitor: hashString(earlyAnswers.getVisitor()),
    theme: client.getCustomHeaders()[themeHeaderName] ?? '',
    questions: Array.from(earlyAnswers.questions, (text): unknown => JSON.parse(text))
      .filter(isHarmless)
      .slice(0, MAX_QUESTIONS),
    icons: icons.slice(0, MAX_ICONS),
  }
  const text = JSON.stringify(memory)
  const storage = useLocalStorageManager()
  if (text.length > MAX_LENGTH) storage.removeItem(START_MEMORY_KEY)
  else if (storage.getItem(START_MEMORY_KEY) !== text) storage.setItem(START_MEMORY_KEY, text)
}

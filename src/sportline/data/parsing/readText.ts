import { isString } from '@/kernel/guards/guards'

/** For the texts that the guards leave untested because an event can do without them: a wrong value costs only itself. */
export function readText(value: unknown): string | undefined {
  return isString(value) ? value : undefined
}

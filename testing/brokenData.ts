import { isArray, isNumber, isObject } from '@/kernel/guards/guards'
import type { Random } from '@backend/line/random'

/** Another one, from the environment, tries other damage. */
export const SEED = Number(process.env.SEED ?? 1)

/** What takes the place of a field. JSON has no `undefined`, so that one removes it. */
const WRONG_VALUES: readonly unknown[] = [undefined, null, 'rubbish', '', -1.5, 1e21, true, [], [null], {}]

const EACH = '*'

/** Any number is a sound id. */
export function wrongValuesOf(field: string): readonly unknown[] {
  return /\bid$/.test(field) ? WRONG_VALUES.filter((value) => !isNumber(value)) : WRONG_VALUES
}

/** The place of every field in the data, such as "events.*.kickoff"; an asterisk stands for each item of a list. */
export function listFields(data: unknown): string[] {
  if (!isObject(data)) return []
  const fields = Object.entries(data).flatMap(([key, member]) => {
    const step = isArray(data) ? EACH : key
    return [step, ...listFields(member).map((rest) => `${step}.${rest}`)]
  })
  return [...new Set(fields)]
}

/** A copy with `value` in that field, wherever `isHit` agrees. */
export function withField(data: unknown, field: string, value: unknown, isHit = () => true): unknown {
  function put(held: unknown, [step, ...rest]: string[]): unknown {
    if (step === undefined) return isHit() ? value : held
    if (isArray(held)) return step === EACH ? held.map((item) => put(item, rest)) : held
    return isObject(held) && step in held ? { ...held, [step]: put(held[step], rest) } : held
  }
  return JSON.parse(JSON.stringify(put(data, field.split('.'))))
}

/** A copy in which so many fields are removed, nulled or of the wrong type, each in about half of its places. */
export function breakFields(data: unknown, random: Random, count: number): unknown {
  const fields = random.shuffle(listFields(data)).slice(0, count)
  return fields.reduce(
    (broken, field) => withField(broken, field, random.shuffle(wrongValuesOf(field))[0], () => random.chance(0.5)),
    data,
  )
}

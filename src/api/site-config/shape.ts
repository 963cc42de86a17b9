/** Stands for one value of the given type. Only its type matters; it is never called. */
export type Field<Value> = () => Value | undefined

/** A field, a list (written as `[item]`) or a record of further shapes. */
export type Shape = Field<unknown> | readonly Shape[] | { readonly [name: string]: Shape }

/** The data that a shape describes, every member optional. `Absent` is what may stand for a missing value. */
export type Shaped<Described, Absent = never> =
  Described extends Field<infer Value>
    ? Value
    : Described extends readonly (infer Item)[]
      ? readonly (Shaped<Item, Absent> | Absent)[]
      : { readonly [Name in keyof Described]?: Shaped<Described[Name], Absent> | Absent }

const field = () => undefined

/** A marker of its own, so that a reader can default every switch to off. */
export const flag: Field<boolean> = () => undefined
export const number: Field<number> = field
export const text: Field<string> = field

/** A value of a narrower or wider type than the three above: an enum, or a number that may arrive as text. */
export function typed<Value>(): Field<Value> {
  return field
}

export const image = { src: text, x1: text, x2: text, x3: text, x1webp: text, x2webp: text, x3webp: text }
export const keyValues = [{ key: text, value: text }]

/** The query selection of a shape. A record without fields cannot be selected and is left out. */
export function selectShape(shape: Shape): string {
  if (Array.isArray(shape)) return shape.map(selectShape).join(' ')
  return Object.entries(shape)
    .flatMap(([name, member]: [string, Shape]) => {
      if (typeof (Array.isArray(member) ? member[0] : member) === 'function') return name
      const selection = selectShape(member)
      return selection ? `${name} { ${selection} }` : []
    })
    .join(' ')
}

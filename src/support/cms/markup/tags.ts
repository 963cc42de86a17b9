// The CMS markup is rewritten as text: an HTML parser would lower-case its own tags and swallow the self-closing ones.

/** The source of a pattern for everything between a tag's name and its ">". A quoted value may hold a ">". */
const ATTRIBUTE_RUN = `(?:"[^"]*"|'[^']*'|[^'">])*`

const ATTRIBUTE = /([^\s=/"']+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+)))?/g

export interface TagAttribute {
  name: string
  /** With its entities as written, and fit to stand between double quotes. */
  value: string
  /** The whole attribute as written, and where it starts in the run. */
  source: string
  index: number
}

/** Finds the opening tags of exactly that name. Its one group is the attribute run. */
export function openingTags(name: string): RegExp {
  return new RegExp(`<${name}(?=[\\s/>])(${ATTRIBUTE_RUN})>`, 'g')
}

/** Finds the opening tags that have attributes. Its groups are the name and the attribute run. */
export function anyOpeningTag(): RegExp {
  return new RegExp(`<([a-z][\\w-]*)(\\s${ATTRIBUTE_RUN})>`, 'gi')
}

/** Finds whole elements of that name. Its groups are the attribute run and the content. */
export function elements(name: string): RegExp {
  return new RegExp(`${openingTags(name).source}([^]*?)</${name}\\s*>`, 'g')
}

export function readAttributes(run: string): TagAttribute[] {
  return [...run.matchAll(ATTRIBUTE)].map(({ 0: source, 1: name = '', 2: double, 3: single, 4: bare, index }) => ({
    name,
    value: double ?? single?.replaceAll('"', '&quot;') ?? bare ?? '',
    source,
    index,
  }))
}

export function findAttribute(run: string, name: string): TagAttribute | undefined {
  return readAttributes(run).find((attribute) => attribute.name.toLowerCase() === name)
}

/** The run with another text in the attribute's place. */
export function replaceAttribute(run: string, { index, source }: TagAttribute, replacement: string): string {
  return run.slice(0, index) + replacement + run.slice(index + source.length)
}

/** An error code. Each family of codes is a class of its own, with its named codes as static constants. */
export class AbstractErrorCode {
  readonly code: string

  constructor(code: string) {
    this.code = code
  }

  /** Tells the family, say an API code from an application code. */
  is(family: abstract new (...args: never[]) => AbstractErrorCode): boolean {
    return this instanceof family
  }

  /** Compares the texts, whatever the families. */
  equals(other: AbstractErrorCode | string): boolean {
    return this.code === String(other)
  }

  toString(): string {
    return this.code
  }
}

export class DefaultErrorCode extends AbstractErrorCode {
  constructor(code = 'default') {
    super(code)
  }
}

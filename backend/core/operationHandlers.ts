import type { OperationInput, OperationResult } from '@/api/documents/defineOperation'
import type { ClientOperations } from './clientOperations'
import type { Call } from './sessions'

export type OperationName = keyof ClientOperations

/** A result as a handler gives it. A field that is left out goes out as null, and `__typename` may be a list. */
export type Answer<Result> = unknown extends Result
  ? unknown
  : Result extends readonly (infer Item)[]
    ? readonly Answer<Item>[]
    : Result extends object
      ? {
          [Field in keyof Result]?: Field extends '__typename'
            ? string | readonly string[]
            : Answer<Result[Field]> | null
        }
      : Result

/** An input that was left out arrives as `{}`. Where the client's type is `unknown`, the handler declares its own. */
type Received<Input> = unknown extends Input ? never : NonNullable<Input>

type Answered<Name extends OperationName> = Answer<OperationResult<ClientOperations[Name]>>

/** Returns the envelope's `data`, or throws an `OperationError`. */
export type Handler<Name extends OperationName> = (
  input: Received<OperationInput<ClientOperations[Name]>>,
  call: Call,
) => Answered<Name> | Promise<Answered<Name>>

/** For a table of handlers in a file of its own: `{ … } satisfies Handlers`. */
export type Handlers = { [Name in OperationName]?: Handler<Name> }

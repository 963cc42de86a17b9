/** Thrown to end a walk early; whoever started the walk catches it. */
export class StopIteration extends Error {
  override name = 'StopIteration'

  constructor() {
    super('Stop iteration')
  }
}

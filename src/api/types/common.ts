/** A picture in three densities, each also as WebP. */
export interface TovuImageFields {
  src: string
  x1?: string | null
  x2?: string | null
  x3?: string | null
  x1webp?: string | null
  x2webp?: string | null
  x3webp?: string | null
}

/** A server record in which any field may be unset. */
export type Sparse<Fields> = { [Name in keyof Fields]?: Fields[Name] | null }

export interface AvatarFields {
  image?: TovuImageFields | null
  background?: string | null
  name?: string | null
  isDefault?: boolean | null
}

/** The answer of a mutation that only acknowledges. */
export interface Acknowledgement {
  result: string
}

/** It may also give the reason of a refusal. */
export interface ExplainedAcknowledgement extends Acknowledgement {
  msg?: string | null
}

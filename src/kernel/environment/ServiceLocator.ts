export interface Provider<Value> {
  value: () => Value
  /** An empty value means that it was read too early, and throws. */
  required?: boolean
}

/** Names a service and carries its type. Two keys are the same only when they are the same object. */
export class TypedKey<Value> {
  /** Never set: it only lets the compiler tell keys of different types apart. */
  declare readonly valueType?: Value

  constructor(readonly key: string) {}

  toString(): string {
    return this.key
  }
}

export class ServiceLocator {
  private readonly providers = new Map<TypedKey<unknown>, Provider<unknown>>()

  constructor(private readonly keys: readonly TypedKey<unknown>[]) {}

  /** The first provider of a key stays. */
  registerProvider<Value>(key: TypedKey<Value>, provider: Provider<NoInfer<Value>>): void {
    if (this.providers.has(key)) console.error(`Provider for key "${key}" is already registered`)
    else this.providers.set(key, provider)
  }

  getProvider<Value>(key: TypedKey<Value>): () => Value {
    // `registerProvider` pairs each key with a provider of its type.
    const provider = this.providers.get(key) as Provider<Value> | undefined
    if (!provider) throw new Error(`Service not found: ${key}`)

    return () => {
      const value = provider.value()
      if (provider.required && !value) throw new Error(`Invalid provided value for key ${key}: "${value}"`)
      return value
    }
  }

  /** Registers nothing: providers cannot be replaced in a running application. */
  mockProvider<Value>(_key: TypedKey<Value>, _value: Value): () => undefined {
    return () => undefined
  }

  reset(): void {
    this.providers.clear()
  }

  getNonConfiguredKeys(): TypedKey<unknown>[] {
    return this.keys.filter((key) => !this.providers.has(key))
  }

  isConfigured(): boolean {
    return this.getNonConfiguredKeys().length === 0
  }
}

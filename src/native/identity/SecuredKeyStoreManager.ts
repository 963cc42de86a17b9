import { sleep } from '@/kernel/async/sleep'
import type { KeyStorePlugin } from '@/platform/plugins/devicePlugins'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { answerInTime, LateAnswerError } from '@/platform/answerInTime'
import { getPlugin } from '@/platform/shellPlugins'

/** The most that the phone's key store can encrypt in one block. */
const MAX_VALUE_LENGTH = 245
const WRITE_DELAY = 1

const managerKey = /* @__PURE__ */ defineScoped('native/secured-key-store', () => new SecuredKeyStoreManager())

/** The shell's secure key store, with a copy in memory of what was read or written. */
export class SecuredKeyStoreManager {
  private readonly values = new Map<string, string | undefined>()
  private readonly reads = new Map<string, Promise<void>>()
  /** The plugin has let a question wait in vain. Until it answers one again, each gets only a moment. */
  private isSilent = false

  static getInstance(): SecuredKeyStoreManager {
    return useScoped(managerKey)
  }

  /**
   * A key that is missing or cannot be read gives nothing. Rejects with a `LateAnswerError` while the key store does not
   * answer: then nobody knows what it holds, and nothing may be replaced or dropped for being absent.
   */
  async get(key: string): Promise<string | undefined> {
    if (!this.values.has(key)) {
      const read = this.reads.get(key) ?? this.read(key)
      this.reads.set(key, read)
      // A question that got lost is never answered, so the next call asks again.
      await this.waitFor(read).finally(() => this.reads.delete(key))
    }
    return this.values.get(key)
  }

  async set(key: string, value: string): Promise<void> {
    if (value.length > MAX_VALUE_LENGTH) throw new Error(`Key is too long: ${value.length} > ${MAX_VALUE_LENGTH}`)
    this.values.set(key, value)
    await this.write((plugin) => plugin.set(key, value))
  }

  async delete(key: string): Promise<void> {
    this.values.set(key, undefined)
    await this.write((plugin) => plugin.remove(key))
  }

  private async waitFor(answer: Promise<void>): Promise<void> {
    const noteAnswer = () => void (this.isSilent = false)
    answer.then(noteAnswer, noteAnswer)
    try {
      await answerInTime(this.isSilent ? 'silentKeyStore' : 'keyStore', answer)
    } catch (error) {
      this.isSilent = error instanceof LateAnswerError
      throw error
    }
  }

  private async read(key: string): Promise<void> {
    let value: string | undefined
    try {
      value = await getPlugin('keyStore').get(key)
    } catch {
      // The plugin reports a missing key as a failure.
    }
    // What was written while the read was under way is newer.
    if (!this.values.has(key)) this.values.set(key, value)
  }

  private async write(change: (plugin: KeyStorePlugin) => Promise<void>): Promise<void> {
    await sleep(WRITE_DELAY)
    await this.waitFor(change(getPlugin('keyStore')))
  }
}

import { backupDebug } from './backupDebug'
import { getDefaultDomain, type DomainRecord } from './domainRecords'

/** Hands out one list of candidates after another, and counts the lists. */
export class BackupDomainIterationService {
  iteration = 0
  /** The current list has handed out its last item. */
  isPassed = false
  private remaining?: DomainRecord[]

  create({ items }: { items: readonly DomainRecord[] }): this {
    this.remaining = [...items]
    this.iteration += 1
    this.isPassed = false
    return this
  }

  next(): DomainRecord | undefined {
    if (!this.remaining) {
      backupDebug('service not initialized.')
      return { ...getDefaultDomain(), value: '' }
    }
    const item = this.remaining.shift()
    this.isPassed = this.remaining.length === 0
    return item
  }

  destroy(): void {
    this.remaining = undefined
    this.iteration = 0
    this.isPassed = false
  }
}

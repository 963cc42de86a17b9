/*
 * Queues tasks and runs them first in, first out, in idle periods of the browser. Adding a task
 * requests a period unless one is already pending; a run takes tasks until the period is used up,
 * then requests another for the rest.
 */
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { safeCall } from '@/kernel/async/safeCall'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/**
 * The class is declared further down, so it may be named only inside this function, which runs
 * later.
 */
const idleTimeQueueKey = defineScoped('utils/idle-time-queue', () => new IdleTimeQueue())

/** Runs tasks in order while the page has nothing better to do. */
export class IdleTimeQueue {
  /** Tasks started so far. */
  currentTaskNumber = 0
  /**
   * Counts a task once its call is over; a promise it returns is not awaited.
   */
  totalTasksHaveBeenCompleted = 0
  private readonly options: IdleRequestOptions
  private readonly taskList: (() => unknown)[] = []
  /**
   * Zero means that no idle period is requested.
   */
  private taskHandle = 0

  constructor({ timeout = 1000 }: IdleRequestOptions = {}) {
    this.options = { timeout }
  }

  static getInstance(): IdleTimeQueue {
    return useScoped(idleTimeQueueKey)
  }

  get totalTasksToComplete(): number {
    return this.taskList.length
  }

  enqueueTask(handler: () => unknown): void
  enqueueTask<Payload>(handler: (payload: Payload) => unknown, payload: Payload): void
  enqueueTask(handler: (payload: unknown) => unknown, payload?: unknown): void {
    this.taskList.push(() => handler(payload))
    if (!this.taskHandle) this.taskHandle = this.requestIdleTime()
  }

  runTaskQueue(deadline: IdleDeadline): void {
    // After a timeout the condition stays true, so that run empties the whole list.
    while (deadline.timeRemaining() > 0 || deadline.didTimeout) {
      const task = this.taskList.shift()
      if (!task) break
      this.currentTaskNumber += 1
      safeCall(task)
      this.totalTasksHaveBeenCompleted += 1
    }
    // The handle changes only after the loop, so a task that adds another during the run does not
    // request a second period.
    this.taskHandle = this.taskList.length > 0 ? this.requestIdleTime() : 0
  }

  private requestIdleTime(): number {
    return requestIdleCallback((deadline) => this.runTaskQueue(deadline), this.options)
  }
}

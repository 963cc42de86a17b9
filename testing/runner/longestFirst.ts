import { partition } from 'lodash-es'
import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** These play whole games of random customers. */
const IS_LONG = /\/(testing\/money\/|slipPlay\.test\.ts$)/

/**
 * Without a record of earlier runs Vitest begins with the largest files, so the smallest end the run. These are small and
 * take longest: one worker would still be busy with them when all others have ended.
 */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    return partition(await super.sort(files), ({ moduleId }) => IS_LONG.test(moduleId)).flat()
  }
}

import type { Plugin } from 'vite'
import { isAppBuild } from '../isAppBuild.ts'
import {
  checkCircles,
  checkNames,
  checkWeight,
  FIRST_SCRIPT_BUDGET,
  listModules,
  weighFirstRequest,
  weighFirstScript,
} from './checkChunks.ts'
import { chunksFor } from './chunkGraph.ts'
import { PAGE_CHUNK_MODULES, pageChunks } from './pageChunks.ts'
import { createPartChunks } from './partChunks.ts'
import {
  FIRST_TAP_MODULES,
  FOLLOWING_MODULES,
  followingChunks,
  HOME_MODULES,
  STAND_INS_MODULE,
  START_MODULES,
  START_TEXT_MODULES,
  startChunks,
} from './startChunks.ts'

/**
 * Cuts the app into its chunks, and fails a production build whose chunks are wrong. Another build only warns.
 * A start that has grown too heavy still works, so it fails only where STRICT_BUDGETS is set, as the complete test does.
 */
export function chunksPlugin(): Plugin {
  return {
    name: 'mirk:chunks',
    // The groups are cut for the app's own imports; in a test page they would form circles.
    apply: (config, { command }) => command === 'build' && isAppBuild(config),

    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: { groups: [...startChunks, ...createPartChunks(), ...pageChunks, ...followingChunks] },
          },
        },
      },
    }),

    // Last, so that its lines end the output.
    writeBundle: {
      order: 'post',
      handler(_options, bundle) {
        const { isProduction, logger } = this.environment.config
        const importsOf = (id: string) => this.getModuleInfo(id)?.importedIds ?? []
        const moduleIds = [...this.getModuleIds()]
        const problems = [
          ...checkNames(
            [
              ...START_MODULES,
              STAND_INS_MODULE,
              ...START_TEXT_MODULES,
              ...FOLLOWING_MODULES,
              ...HOME_MODULES,
              ...FIRST_TAP_MODULES,
            ],
            moduleIds,
            'build/chunks/startChunks.ts',
          ),
          ...checkNames(PAGE_CHUNK_MODULES, moduleIds, 'build/chunks/pageChunks.ts'),
          ...checkCircles(bundle, importsOf),
        ]
        if (!isProduction) return problems.forEach((problem) => logger.warn(problem))

        const weight = weighFirstScript(bundle)
        if (process.env.START_REPORT) logger.warn(listModules(chunksFor(bundle, START_MODULES), importsOf).join('\n'))
        logger.info(`First script: ${weight.toFixed(1)} kB of ${FIRST_SCRIPT_BUDGET}`)
        const excesses = checkWeight(weight, weighFirstRequest(bundle))
        if (process.env.STRICT_BUDGETS) problems.push(...excesses)
        else excesses.forEach((excess) => logger.warn(excess))
        if (problems.length > 0) this.error(`\n\n${problems.join('\n\n')}\n`)
      },
    },
  }
}

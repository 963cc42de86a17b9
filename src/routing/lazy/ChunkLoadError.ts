import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppErrorCode } from '@/kernel/errors/app/AppErrorCode'

export interface ChunkLoadErrorOptions extends AbstractErrorOptions {
  chunkPath?: string
  chunkUrl?: string
  componentName?: string
  /** The number of the attempt that failed last. */
  attempts?: number
}

/** A piece of the application's code could not be loaded. It says nothing about the code, so it is not reported. */
export class ChunkLoadError extends AbstractError {
  readonly chunkPath: string | undefined
  readonly chunkUrl: string | undefined
  readonly componentName: string

  constructor({ chunkPath, chunkUrl, componentName = '', attempts, ...options }: ChunkLoadErrorOptions = {}) {
    const code = new AppErrorCode('CHUNK_LOAD_ERROR')
    super({ ...options, name: 'ChunkLoadError', code, silent: true, loggable: false })
    this.chunkPath = chunkPath
    this.chunkUrl = chunkUrl
    this.componentName = componentName
    if (attempts !== undefined) this.addLogMetaData('attempts', attempts)
  }

  override getSerializable() {
    const { chunkPath, chunkUrl, componentName } = this
    return { ...super.getSerializable(), chunkPath, chunkUrl, componentName }
  }
}

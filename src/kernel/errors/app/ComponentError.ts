import type { ComponentPublicInstance } from 'vue'
import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { LogLevel } from '@/kernel/logging/LogLevel'
import { AppErrorCode } from './AppErrorCode'

export interface ComponentErrorOptions extends AbstractErrorOptions {
  /** The framework's trace, whose lines name each component between "at <" and ">". */
  info?: string
  vm?: ComponentPublicInstance | null
  prefix?: string
}

export interface ComponentWarningOptions {
  message: string
  trace?: string
  vm?: ComponentPublicInstance | null
}

function readMessage(thrown: unknown): string | undefined {
  const message = typeof thrown === 'object' && thrown !== null && 'message' in thrown ? thrown.message : undefined
  return typeof message === 'string' ? message : undefined
}

function composeMessage({ originalError, message, prefix = '[UI COMPONENT ERROR]' }: ComponentErrorOptions): string {
  const original = readMessage(originalError)
  const text = original && message ? `${original}; ${message}` : (original ?? message ?? 'Component Error')
  return `${prefix}: ${text}`
}

/** The framework's trace spells out the props of each component, with their values. */
function withoutProps(trace: string): string {
  return trace.replace(/(at <\w+) .*/g, '$1>')
}

/** An exception that escaped a component. It is always logged and never shown. */
export class ComponentError extends AbstractError {
  static readonly ERROR_NAME = 'ComponentError'

  constructor(options: ComponentErrorOptions = {}) {
    super({
      ...options,
      name: ComponentError.ERROR_NAME,
      code: options.code ?? new AppErrorCode('COMPONENT_ERROR'),
      message: composeMessage(options),
      silent: true,
      loggable: true,
    })
    const { vm, info } = options

    const componentName = vm?.$options.name || vm?.$options.__name || info?.match(/at <(\w+)[^>]*>/)?.[1]
    if (componentName) this.addLogMetaData('componentName', componentName)
    if (info) this.addLogMetaData('trace', withoutProps(info))

    // Names only: the values can be what the customer has typed.
    const propNames = Object.keys(vm?.$props ?? {}).filter((name) => name !== 'error')
    if (propNames.length > 0) this.addLogMetaData('props', propNames)

    const root: Partial<Node> | null | undefined = vm?.$el
    const parent = root?.parentElement
    if (parent) this.addLogMetaData('parentElement', [...parent.classList].join(','))
  }
}

/** A warning of the component framework. */
export class ComponentWarning extends ComponentError {
  constructor({ message, trace, vm }: ComponentWarningOptions) {
    super({
      message,
      vm,
      info: trace,
      prefix: '[UI COMPONENT WARN]',
      code: new AppErrorCode('COMPONENT_WARNING'),
      logLevel: LogLevel.WARN,
    })
  }
}

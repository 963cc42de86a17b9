import { stringifyQuery } from '@/kernel/url/queryString'
import { hasAllowedProtocol } from '@/kernel/values/getUrl'
import { FramedEnvironmentParameter } from './iframeOptions'
import type { VIframeProps } from './iframeProps'

/** The frame's address with the parameters that its properties ask for. */
export function decorateFrameAddress(props: VIframeProps): string | undefined {
  // Addresses come from the server and from providers, and this kind would run with the app's own rights.
  if (hasAllowedProtocol(props.src, ['javascript:'])) return undefined

  const parameters: Record<string, unknown> = {}
  if (props.autoHeight) parameters[FramedEnvironmentParameter.AutoHeight] = '1'
  if (props.fullSize && !props.hideFullHeightInUrl) parameters[FramedEnvironmentParameter.FullHeight] = '1'
  for (const record of props.additionalQueryStringParameters ?? []) {
    const [key, value] = Object.entries(record)[0] ?? []
    if (key && value) parameters[key] = value
  }

  const query = stringifyQuery(parameters)
  // A bare query would load the app itself into the frame.
  if (!query || !props.src) return props.src
  return `${props.src}${props.src.split('?')[1] ? '&' : '?'}${query}`
}

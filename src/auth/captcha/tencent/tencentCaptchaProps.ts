export interface VTencentCaptchaProps {
  /** The provider's application key. */
  apiKey: string
  /** The address of the provider's script. */
  apiUrl: string
  /** Milliseconds that the script may take to load; no limit when 0. */
  timeout?: number
  /** The provider's dark look. */
  enableDarkMode?: boolean | string
  /** The provider's help button, or the address that it leads to. */
  needFeedBack?: boolean | string
  /** The provider may pass the customer without a puzzle. */
  enableAutoCheck?: boolean
  /** The language of the provider's texts. */
  userLanguage?: string
  /** How the provider shows the puzzle. */
  type?: string
  /** The signed form of the application key. */
  aidEncrypted?: string
}

/** The payloads are unchecked: they may come from the frame. */
export type VTencentCaptchaEvents = {
  verify: [payload: unknown]
  cancel: []
  error: [error: unknown]
}

export interface TencentCaptchaProps extends VTencentCaptchaProps {
  useIframeForCaptcha: boolean
  /** Only carried: the frame's address is that of the framed-widget application. */
  captchaIframeUrl: string
}

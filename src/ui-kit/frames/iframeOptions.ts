/** Query parameters that tell a framed page how it is shown. Both are sent as "1". */
export enum FramedEnvironmentParameter {
  /** The page is to report the height of its document. */
  AutoHeight = 'auto-height',
  /** The page fills the height of its box. */
  FullHeight = 'full-height',
}

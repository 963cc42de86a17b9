/** The height of the box behind a logo, in pixels. */
export enum FilledLogoBackgroundSize {
  FULL_SIZE = 'full-size',
  SIZE_84 = '84',
  SIZE_56 = '56',
  SIZE_52 = '52',
  SIZE_40 = '40',
  SIZE_32 = '32',
  SIZE_28 = '28',
}

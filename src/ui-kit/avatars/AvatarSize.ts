/**
 * The avatar sizes, as strings that name them.
 */
export enum AvatarSize {
  SIZE_36 = 'size-36',
  SIZE_44 = 'size-44',
  SIZE_68 = 'size-68',
}

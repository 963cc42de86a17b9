export enum VSpinnerSize {
  DEFAULT = 'default',
  SMALL = 'small',
  LARGE = 'large',
}

/** `PARENT` takes the text colour of the surroundings. */
export enum VSpinnerColor {
  DEFAULT = 'default',
  BRANDED = 'branded',
  PARENT = 'parent',
}

/** The space above and below a loader. */
export enum VLoaderMargin {
  NONE = 'none',
  SMALL = 'small',
  MEDIUM = 'medium',
  LARGE = 'large',
}

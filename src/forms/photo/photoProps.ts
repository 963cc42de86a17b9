export enum VPhotoPlaceholderDirection {
  Vertical = 'vertical',
  Horizontal = 'horizontal',
}

export interface VPhotoPlaceholderProps {
  /** The shape of the frame. */
  direction?: VPhotoPlaceholderDirection
  /** The photo; the frame is empty without one. */
  imageSrc?: string
}

export interface VPhotoInputProps {
  /** The id of the file input. */
  id?: string
  /** The name in the emitted records. */
  name?: string
  /** The properties of the frame. */
  placeholder?: VPhotoPlaceholderProps
}

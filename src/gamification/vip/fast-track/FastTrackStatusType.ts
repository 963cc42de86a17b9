/** The state of one step. */
export enum FastTrackStatusType {
  DEFAULT = 'default',
  IN_PROGRESS = 'in-progress',
  COMPLETE = 'complete',
}

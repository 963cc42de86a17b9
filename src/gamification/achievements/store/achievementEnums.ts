/** The list's filter. The values go into the address, and their order is that of the filter page. */
export enum AchievementStatus {
  IN_PROGRESS = 'INPROGRESS',
  LOCKED = 'LOCKED',
  UNLOCKED = 'UNLOCKED',
}

export enum AchievementsCardStateEnum {
  DISABLE = 'disable',
  COMPLETE = 'complete',
  PROGRESS = 'progress',
  /** A showcase card, without a label. */
  DUMP = 'dump',
}

export enum AchievementsCardColorEnum {
  GREY = 'grey',
  WHITE = 'white',
}

export enum AchievementsCardStateGTMEnum {
  UNLOCKED = 'Unlocked',
  LOCKED = 'Locked',
  PROGRESS = 'In Progress',
}

export enum AvatarType {
  AVATAR = 'AVATAR',
  BACKGROUND = 'BACKGROUND',
}

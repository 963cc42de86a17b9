import type { AlertIconName } from './AlertIconName'
import type { IconName } from './IconName'

/** This brand has no alert illustrations. */
const alertIllustrations: Partial<Record<AlertIconName, string>> = {}

export function getAlertIcon(name: AlertIconName): string | undefined {
  return alertIllustrations[name]
}

/** What a dialog shows above its text. With no illustrations to show, `alertIcon` has no say in it. */
export function getImageOrIcon<Image = string>(picture: {
  alertIcon?: AlertIconName
  image?: Image
  icon?: IconName
}): { image?: Image; iconName?: IconName } {
  if (picture.image) return { image: picture.image }
  return picture.icon ? { iconName: picture.icon } : {}
}

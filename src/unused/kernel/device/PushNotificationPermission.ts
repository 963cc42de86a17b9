/**
 * The three states of the push permission, each value spelled like its name.
 */
export enum PushNotificationPermission {
  ASK = 'ASK',
  DENIED = 'DENIED',
  GRANTED = 'GRANTED',
}

/*
 * Names the registration screens, ties each to a route and sorts them into groups. The entry group
 * builds on the phone check group, so a stage added to the latter also counts as an entry stage.
 */
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The screen of the registration that is shown. */
export enum RegistrationStage {
  Main = 'Main',
  PhoneCheck = 'PhoneCheck',
  PhoneCheckByCall = 'PhoneCheckByCall',
  Success = 'Success',
  ChangePassword = 'ChangePassword',
  ChangePasswordSuccess = 'ChangePasswordSuccess',
  ChangePhone = 'ChangePhone',
}

/**
 * Both phone check stages share one route name, so the name alone cannot tell them apart; that
 * takes the stage itself.
 */
export const registrationStageRouteMap = {
  [RegistrationStage.Main]: RouteName.REGISTRATION,
  [RegistrationStage.PhoneCheck]: RouteName.SIMPLE_REGISTRATION_PHONE_CHECK,
  [RegistrationStage.PhoneCheckByCall]: RouteName.SIMPLE_REGISTRATION_PHONE_CHECK,
  [RegistrationStage.ChangePhone]: RouteName.SIMPLE_REGISTRATION_CHANGE_PHONE,
  [RegistrationStage.Success]: RouteName.SIMPLE_REGISTRATION_SUCCESS,
  [RegistrationStage.ChangePassword]: RouteName.SIMPLE_REGISTRATION_CHANGE_PASSWORD,
  [RegistrationStage.ChangePasswordSuccess]: RouteName.SIMPLE_REGISTRATION_CHANGE_PASSWORD_SUCCESS,
} as const

/**
 * Accepts a missing stage and answers false for it.
 */
export function isPhoneCheckStage(stage?: RegistrationStage): boolean {
  return stage === RegistrationStage.PhoneCheck || stage === RegistrationStage.PhoneCheckByCall
}

/** The stages before the account exists. */
export function isEntryStage(stage?: RegistrationStage): boolean {
  return stage === RegistrationStage.Main || stage === RegistrationStage.ChangePhone || isPhoneCheckStage(stage)
}

/** The sub-views of the programme's page. */
export enum ReferralProgramViewMode {
  MAIN = 'MAIN',
  LIST = 'LIST',
  LIST_BONUSES = 'LIST_BONUSES',
  DETAILS = 'DETAILS',
}

export enum ReferralProgramViewType {
  REGISTRATION = 'REGISTRATION',
}

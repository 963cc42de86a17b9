/**
 * String values for the option types, quiz results, page steps and limit periods of responsible
 * gambling, with only the limit periods in upper case.
 */
export enum ResponsibleGamblingOptionType {
  TEST = 'test',
  SUPPORT = 'support',
  LIMITS = 'limits',
  INFO = 'info',
  DELETE = 'delete',
}

export enum ResponsibleGamblingQuizResultsKind {
  DEFAULT = 'default',
  ACCEPTABLE = 'acceptable',
  MODERATELY = 'moderately',
  CRITICAL = 'critical',
}

/** The steps of a limit's page. */
export enum StepName {
  INFO = 'info',
  EDIT = 'edit',
}

export enum LimitName {
  DAILY = 'DAILY',
  WEEKLY = 'WEEKLY',
  MONTHLY = 'MONTHLY',
}

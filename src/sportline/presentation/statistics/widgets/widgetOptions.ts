/**
 * Fixed looks for statistics bars and coloured labels, where HOME and AWAY carry 'host' and
 * 'guest'.
 */
export enum StatisticChartBarType {
  LABELED = 'labeled',
  NARROW = 'narrow',
}

export enum StatisticColoredLabelType {
  TRANSPARENT = 'transparent',
  DEFAULT = 'default',
  HOME = 'host',
  AWAY = 'guest',
}

export enum StatisticColoredLabelSize {
  DEFAULT = 'default',
  MEDIUM = 'medium',
}

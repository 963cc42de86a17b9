/** A route title that the top bar translates when it shows it. */
export function translatedTitle(key: string): string {
  return `{{$t('${key}')}}`
}

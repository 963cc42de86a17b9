/** The "accept-language" header, which the shell's HTTP client does not set by itself. */
export function getAcceptLanguage(tags: readonly string[] = navigator.languages): string {
  const weight = (place: number) => `q=0.${Math.max(9 - place, 1)}`
  const parts = tags.map((tag, place) => {
    const [language] = tag.split('-')
    return language === tag || language === 'en' ? `${tag};${weight(place)}` : `${tag},${language};${weight(place)}`
  })
  return [...parts, `en;${weight(tags.length)}`].join(',')
}

/** A picture of a few bytes: colours from top to bottom, to stand in while the real one loads. */
function gradient(...colours: string[]): string {
  const stops = colours.map(
    (colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`,
  )
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 43" preserveAspectRatio="none"><linearGradient id="g" x2="0" y2="1">${stops.join('')}</linearGradient><path fill="url(#g)" d="M0 0h20v43H0z"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`
}

/** The snow at the map's top, at each seam and at its bottom. The landscape is painted with them too. */
export const SNOW_COLOURS = ['#b4c6f2', '#a3bdf0', '#9cc3ee', '#a9bbf2', '#b5b2ee', '#9fa9e8', '#7f88d6']

export const mapMobilePlaceholders = SNOW_COLOURS.slice(1).map((bottom, index) =>
  index === 0 ? gradient('#12143a', '#3b3a8f', bottom, bottom) : gradient(SNOW_COLOURS[index] ?? bottom, bottom),
)

export const introMobilePlaceholder = gradient('#12143a', '#3b3a8f', '#8f9fe0', '#141737')

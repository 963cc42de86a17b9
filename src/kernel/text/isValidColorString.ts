/**
 * Decides whether a value is a hex, `rgb`, `hsl` or keyword colour, after trimming and
 * lower-casing it. The anchored patterns settle the form, and the ranges of the numbers are
 * checked separately. A text that has the form of `rgb` or `hsl` but a number out of range is
 * refused without trying the later forms.
 */
const COLOR_KEYWORDS = `
  aliceblue antiquewhite aqua aquamarine azure beige bisque black blanchedalmond blue blueviolet brown burlywood
  cadetblue chartreuse chocolate coral cornflowerblue cornsilk crimson cyan darkblue darkcyan darkgoldenrod
  darkgray darkgreen darkgrey darkkhaki darkmagenta darkolivegreen darkorange darkorchid darkred darksalmon
  darkseagreen darkslateblue darkslategray darkslategrey darkturquoise darkviolet deeppink deepskyblue dimgray
  dimgrey dodgerblue firebrick floralwhite forestgreen fuchsia gainsboro ghostwhite gold goldenrod gray green
  greenyellow grey honeydew hotpink indianred indigo ivory khaki lavender lavenderblush lawngreen lemonchiffon
  lightblue lightcoral lightcyan lightgoldenrodyellow lightgray lightgreen lightgrey lightpink lightsalmon
  lightseagreen lightskyblue lightslategray lightslategrey lightsteelblue lightyellow lime limegreen linen
  magenta maroon mediumaquamarine mediumblue mediumorchid mediumpurple mediumseagreen mediumslateblue
  mediumspringgreen mediumturquoise mediumvioletred midnightblue mintcream mistyrose moccasin navajowhite navy
  oldlace olive olivedrab orange orangered orchid palegoldenrod palegreen paleturquoise palevioletred papayawhip
  peachpuff peru pink plum powderblue purple rebeccapurple red rosybrown royalblue saddlebrown salmon sandybrown
  seagreen seashell sienna silver skyblue slateblue slategray slategrey snow springgreen steelblue tan teal
  thistle tomato turquoise violet wheat white whitesmoke yellow yellowgreen transparent currentcolor
`

/**
 * Three or six digits, or four or eight with alpha; lower case suffices because the text is
 * converted first.
 */
const HEX = /^#(?:[\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/
// The alpha's form keeps it within 0 to 1, so it needs no range check.
const RGB = /^rgba?\(\s*(\d{1,3})%?\s*,\s*(\d{1,3})%?\s*,\s*(\d{1,3})%?(?:,\s*(?:[01]|0?\.\d+))?\s*\)$/
const HSL = /^hsla?\(\s*(\d{1,3})\s*,\s*(\d{1,3})%\s*,\s*(\d{1,3})%(?:\s*,\s*(?:[01]|0?\.\d+))?\s*\)$/

/** Whether a colour from content management may be put into a style. */
export function isValidColorString(value: unknown): boolean {
  if (typeof value !== 'string') return false
  const color = value.trim().toLowerCase()
  if (HEX.test(color)) return true

  const rgb = RGB.exec(color)?.slice(1)
  // One percent sign lowers the limit for all three channels: `rgb(50%, 20, 101)` is refused,
  // `rgb(50, 20, 101)` is not.
  if (rgb) return rgb.every((channel) => Number(channel) <= (color.includes('%') ? 100 : 255))

  const hsl = HSL.exec(color)?.slice(1)
  // The hue, at index 0, may reach 360; the two percentages end at 100.
  if (hsl) return hsl.every((channel, index) => Number(channel) <= (index === 0 ? 360 : 100))

  // The list begins and ends with a line break, so splitting it yields empty strings that a blank
  // value would otherwise match.
  return color !== '' && COLOR_KEYWORDS.split(/\s+/).includes(color)
}

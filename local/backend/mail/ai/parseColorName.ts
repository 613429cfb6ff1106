/*
 * Turns a color name in English or Swedish into a color value, with lighter and darker shades
 * mixed from one table. `COLOR_NAME` is built from the same rows, so a new row is both matched and
 * parsed.
 */
import { mixColors } from '../../../../shared/colors.ts'

const COLORS: [names: string, color: string][] = [
  ['red|röda?|rött', '#c0392b'],
  ['pink|rosa', '#e5729f'],
  ['orange|oranget?', '#e07b28'],
  ['yellow|gula?|gult', '#f2c230'],
  ['gold|golden|guld', '#c79a3b'],
  ['green|gröna?|grönt', '#2e8b57'],
  ['turquoise|teal|turkosa?|turkost', '#2a9d9d'],
  ['blue|blåa?|blått', '#2f6db5'],
  ['purple|violet|lila', '#7d4fa8'],
  ['brown|bruna?|brunt', '#7a5236'],
  ['beige|beiget?', '#e8dcc8'],
  ['gr[ae]y|gråa?|grått', '#808a91'],
  ['black|svarta?|svart', '#111111'],
  ['white|vita?|vitt', '#ffffff'],
]

/** Matches a name such as "green" or "ljusrosa". */
export const COLOR_NAME = `(?:(?:light|pale|dark|ljus|mörk)[ -]?)?(?:${COLORS.map(([names]) => names).join('|')})`

export function parseColorName(name: string): string {
  // Compares only the end of the name, so "ljusrosa" finds the row with "rosa".
  const [, color] = COLORS.find(([names]) => new RegExp(`(?:${names})$`, 'iu').test(name)) ?? []
  if (/^(?:light|pale|ljus)/i.test(name)) return mixColors(color, '#ffffff', 0.3)
  // A plain name passes 1 and a dark one 0.6, which mixes in black.
  return mixColors(color, '#000000', /^(?:dark|mörk)/i.test(name) ? 0.6 : 1)
}

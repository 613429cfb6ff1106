/** The colours, fonts and logo of the workspace. */
export function LookPart() {
  return null
}

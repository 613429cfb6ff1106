interface TextSpan {
  bold: boolean
  text: string
}

const BOLD = /\*\*([^*\n\r][^\n\r]*?)\*\*/g

/** The agent's text, in which a pair of `**` makes what lies between them bold. */
export function splitBold(text: string): TextSpan[] {
  // The odd ones lie between markers.
  return text.split(BOLD).flatMap((part, index) => (part ? [{ bold: index % 2 === 1, text: part }] : []))
}

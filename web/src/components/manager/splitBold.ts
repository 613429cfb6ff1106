interface TextSpan {
  bold: boolean
  text: string
}

const BOLD = /\*\*([^*\n\r][^\n\r]*?)\*\*/g

export function splitBold(text: string): TextSpan[] {
  // `split` puts the text between the markers at the odd indexes.
  return text.split(BOLD).flatMap((part, index) => (part ? [{ bold: index % 2 === 1, text: part }] : []))
}

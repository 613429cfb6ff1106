/** A blank that the business has to fill in, such as "[opening hours]". */
const BLANK = /(\[[^[\]]+\])/

/** The pieces with an odd index are the blanks. */
export const splitAtBlanks = (text: string): string[] => text.split(BLANK)

export const findBlanks = (text: string): string[] => [
  ...new Set(splitAtBlanks(text).filter((_, index) => index % 2 === 1)),
]

export function selectBlank(area: HTMLTextAreaElement, blank: string): void {
  const start = area.value.indexOf(blank)
  area.focus()
  area.setSelectionRange(start, start + blank.length)
}

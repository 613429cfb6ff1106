/** What a starter leaves to the business, such as "[opening hours]". */
const BLANK = /(\[[^[\]]+\])/

/** The text in pieces: every second one is a blank. */
export const splitAtBlanks = (text: string): string[] => text.split(BLANK)

export const blanksOf = (text: string): string[] => [
  ...new Set(splitAtBlanks(text).filter((_, index) => index % 2 === 1)),
]

/** Marks a blank, so that typing takes its place. */
export function selectBlank(area: HTMLTextAreaElement, blank: string): void {
  const start = area.value.indexOf(blank)
  area.focus()
  area.setSelectionRange(start, start + blank.length)
}

/**
 * Drops trailing whitespace first, so exactly one blank line separates the texts.
 */
export function appendText(current: string, added: string): string {
  const written = current.trimEnd()
  return written ? `${written}\n\n${added}` : added
}

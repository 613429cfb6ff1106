/** `text` is a name or an e-mail address. */
export function initialsOf(text: string): string {
  const [name = ''] = text.split('@')
  const words = name.split(/[\s._-]+/).filter(Boolean)
  const letters = words.length > 1 ? words.slice(0, 2).map(([first]) => first) : [...(words[0] ?? '')]
  return letters.slice(0, 2).join('').toUpperCase() || '?'
}

/**
 * The language's name for use within a sentence, such as "Swedish" or "svenska". Unknown codes are returned as they
 * are.
 */
export function formatLanguageName(locale: string, code: string): string {
  try {
    return new Intl.DisplayNames(locale, { type: 'language' }).of(code) ?? code
  } catch {
    return code
  }
}

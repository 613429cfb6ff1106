/**
 * The name of a language as it is written within a sentence, such as "Swedish" or "svenska". Returns an unknown code
 * unchanged.
 */
export function formatLanguageName(locale: string, code: string): string {
  try {
    return new Intl.DisplayNames(locale, { type: 'language' }).of(code) ?? code
  } catch {
    return code
  }
}

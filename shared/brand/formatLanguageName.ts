/** For use within a sentence, such as "Swedish" or "svenska". */
export function formatLanguageName(locale: string, code: string): string {
  try {
    return new Intl.DisplayNames(locale, { type: 'language' }).of(code) ?? code
  } catch {
    return code
  }
}

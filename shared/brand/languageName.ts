/** As it stands within a sentence of the `locale`. A code that names no language stands for itself. */
export function languageIn(locale: string, code: string): string {
  try {
    return new Intl.DisplayNames(locale, { type: 'language' }).of(code) ?? code
  } catch {
    return code
  }
}

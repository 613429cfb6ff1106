/** "Café Åre" becomes "cafe are". */
export const toPlainLowerCase = (text: string): string =>
  text
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()

/** For the names of files and servers: "Café Åre" becomes "cafe-are". */
export const buildSlug = (text: string): string =>
  toPlainLowerCase(text)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')

/**
 * Turns a typed name into the part of a URL or an e-mail address that people choose. Keeps a text that is an address
 * itself, such as "www.lunds.se", or that has no usable letter, so that the form can say what is wrong.
 */
export const normalizeAddress = (typed: string): string =>
  /\S[./:@]\S/.test(typed) ? typed : buildSlug(typed.replaceAll('ß', 'ss')) || typed

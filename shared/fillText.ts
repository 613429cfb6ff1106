/** Fills in a text's placeholders, one value after the other. One without a value stays as it is written. */
export const fillText = (text: string, values: Record<string, unknown>): string =>
  // Taken apart and put together: a value may hold "$&", which a replacement would read as a pattern.
  Object.entries(values).reduce(
    (filled, [name, value]) => filled.split(`{${name}}`).join(String(value)),
    text,
  )

/**
 * Values as they stand, for `fillText`: it would fill in what looks like a placeholder in them, and strangers could let a
 * text grow without end. An invisible sign in it keeps that from being one.
 */
export const asWritten = (values: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/\{(?=\w+\})/g, '{\u2060') : value,
    ]),
  )

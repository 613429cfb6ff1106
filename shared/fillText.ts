/** Fills in a text's placeholders, one value after the other. One without a value stays as it is written. */
export const fillText = (text: string, values: Record<string, unknown>): string =>
  // Taken apart and put together: a value may hold "$&", which a replacement would read as a pattern.
  Object.entries(values).reduce(
    (filled, [name, value]) => filled.split(`{${name}}`).join(String(value)),
    text,
  )

/** Fills in a text's placeholders. One without a value stays as it is written, and so does what stands in a value. */
export const fillText = (text: string, values: Record<string, unknown>): string =>
  text.replace(/\{(\w+)\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name]) : placeholder,
  )

/** A placeholder such as {name} stays if `values` lacks its name. */
export const fillPlaceholders = (text: string, values: Record<string, unknown>): string =>
  // Not `replaceAll`, which would interpret "$&" in a value.
  Object.entries(values).reduce(
    (filled, [name, value]) => filled.split(`{${name}}`).join(String(value)),
    text,
  )

/**
 * Call this for values from strangers before `fillPlaceholders`. An invisible character after the "{" keeps
 * placeholders inside the values from being replaced. Otherwise a name such as "{text}{text}" could make a text very
 * long.
 */
export const escapePlaceholders = (values: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/\{(?=\w+\})/g, '{\u2060') : value,
    ]),
  )

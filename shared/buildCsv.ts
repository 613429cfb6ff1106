const CSV_BOM = '\uFEFF'
const LINE_END = '\r\n'

interface CsvOptions {
  /** Keeps spreadsheets from running a cell as a formula, and from dropping the leading zero of a phone number. */
  safe?: boolean
  /** Whether to begin with a byte order mark, by which spreadsheets recognise UTF-8. */
  bom?: boolean
}

/** Builds a CSV file with one line for each record. `columns` defaults to the keys of the first record. */
export function buildCsv(
  rows: readonly Record<string, unknown>[],
  columns: readonly string[] = Object.keys(rows[0] ?? {}),
  options?: CsvOptions,
): string {
  return csvOfLines([columns, ...rows.map((row) => columns.map((column) => row[column]))], options)
}

/** Builds a CSV file from lines of cells. The first line holds the titles. */
export function csvOfLines(
  lines: readonly (readonly unknown[])[],
  { safe = false, bom = true }: CsvOptions = {},
): string {
  const cellOf = (value: unknown) => quoted(safe ? harmless(textOf(value)) : textOf(value))
  return (bom ? CSV_BOM : '') + lines.map((cells) => cells.map(cellOf).join(',') + LINE_END).join('')
}

function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).join('; ')
  return value instanceof Date ? value.toISOString() : String(value ?? '')
}

/** In countries such as Sweden, spreadsheets split cells at semicolons, so a formula could also begin after one. */
const harmless = (text: string) =>
  (/^(?:[=+\-@\t\r]|0\d+$)/.test(text) ? `'${text}` : text).replace(/([;\n])(?=[=+\-@])/g, "$1'")

const quoted = (text: string) => (/[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

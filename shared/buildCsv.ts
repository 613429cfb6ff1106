const CSV_BOM = '\uFEFF'
const LINE_END = '\r\n'

interface CsvOptions {
  /** Keeps spreadsheets from running a cell as a formula, and from taking the zero off a phone number. */
  safe?: boolean
  /** The mark at the beginning that tells spreadsheets of UTF-8. */
  bom?: boolean
}

/** A CSV file of records by column name. Without `columns` the first record names them. */
export function buildCsv(
  rows: readonly Record<string, unknown>[],
  columns: readonly string[] = Object.keys(rows[0] ?? {}),
  options?: CsvOptions,
): string {
  return csvOfLines([columns, ...rows.map((row) => columns.map((column) => row[column]))], options)
}

/** The same of cells that stand in their order, the titles first. */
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

/** Where semicolons separate, as in Sweden, a cell could also begin after one. */
const harmless = (text: string) =>
  (/^(?:[=+\-@\t\r]|0\d+$)/.test(text) ? `'${text}` : text).replace(/([;\n])(?=[=+\-@])/g, "$1'")

const quoted = (text: string) => (/[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

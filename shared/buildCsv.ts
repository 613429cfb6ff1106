const CSV_BOM = '\uFEFF'
const LINE_END = '\r\n'

interface CsvOptions {
  /** Keeps spreadsheets from running a cell as a formula, and from dropping the leading zero of a phone number. */
  safe?: boolean
  /** Whether to begin with a byte order mark, by which spreadsheets recognise UTF-8. */
  bom?: boolean
}

export function buildCsv(
  rows: readonly Record<string, unknown>[],
  columns: readonly string[] = Object.keys(rows[0] ?? {}),
  options?: CsvOptions,
): string {
  return buildCsvFromLines([columns, ...rows.map((row) => columns.map((column) => row[column]))], options)
}

export function buildCsvFromLines(
  lines: readonly (readonly unknown[])[],
  { safe = false, bom = true }: CsvOptions = {},
): string {
  const cellOf = (value: unknown) => quoteCell(safe ? escapeFormulas(formatCell(value)) : formatCell(value))
  return (bom ? CSV_BOM : '') + lines.map((cells) => cells.map(cellOf).join(',') + LINE_END).join('')
}

function formatCell(value: unknown): string {
  if (Array.isArray(value)) return value.map(formatCell).join('; ')
  return value instanceof Date ? value.toISOString() : String(value ?? '')
}

/**
 * In countries such as Sweden, spreadsheets split lines at semicolons instead of commas. Then a formula could also
 * begin after a semicolon or a line break within a cell.
 */
const escapeFormulas = (text: string) =>
  (/^(?:[=+\-@\t\r]|0\d+$)/.test(text) ? `'${text}` : text).replace(/([;\n])(?=[=+\-@])/g, "$1'")

const quoteCell = (text: string) => (/[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

import { memo, type ReactNode } from 'react'
import './DeskTable.css'

export interface DeskColumn<Row> {
  name: string
  label?: string
  isNumber?: boolean
  cell: (row: Row) => ReactNode
}

interface DeskTableProps<Row> {
  /** The accessible name of the table. */
  name: string
  columns: readonly DeskColumn<Row>[]
  rows: readonly Row[]
  keyOf: (row: Row) => string
  /** The text for an empty table. Leave it out while the rows are loading. */
  empty?: string | false
  isMuted?: (row: Row) => boolean
}

export function DeskTable<Row>(props: DeskTableProps<Row>) {
  const { name, columns, rows, keyOf, empty, isMuted } = props
  return (
    <section className="bm-card bm-desk-table" aria-label={name}>
      <table className="bm-table">
        <thead hidden={!columns.some(({ label }) => label)}>
          <tr>
            {columns.map(({ name: column, label, isNumber }) =>
              label ? (
                <th key={column} scope="col" className={isNumber ? 'bm-number' : undefined}>
                  {label}
                </th>
              ) : (
                <td key={column} />
              ),
            )}
          </tr>
        </thead>
        <tbody>
          <Rows columns={columns} rows={rows} keyOf={keyOf} isMuted={isMuted} />
          {rows.length === 0 && empty && (
            <tr>
              <td colSpan={columns.length}>{empty}</td>
            </tr>
          )}
        </tbody>
      </table>
    </section>
  )
}

type RowsProps<Row> = Omit<DeskTableProps<Row>, 'name' | 'empty'>

/**
 * Memoised because there may be thousands of rows. Only helps if the caller passes the same arrays and functions each
 * time.
 */
const Rows = memo(function Rows<Row>({ columns, rows, keyOf, isMuted }: RowsProps<Row>) {
  return rows.map((row) => (
    <tr key={keyOf(row)} data-muted={isMuted?.(row) || undefined}>
      {columns.map(({ name, label, isNumber, cell }, index) => (
        <td
          key={name}
          data-label={index > 0 ? label : undefined}
          className={isNumber ? 'bm-number' : undefined}
        >
          {cell(row)}
        </td>
      ))}
    </tr>
  ))
}) as <Row>(props: RowsProps<Row>) => ReactNode

import { memo, type ReactNode } from 'react'
import { useGoOnFrom } from '../../components/hooks/useGoOnFrom.ts'
import './DeskTable.css'

export interface DeskColumn<Row> {
  name: string
  /** Missing where the cells speak for themselves, as buttons do. */
  label?: string
  isNumber?: boolean
  cell: (row: Row) => ReactNode
}

interface DeskTableProps<Row> {
  /** What it lists. */
  name: string
  columns: readonly DeskColumn<Row>[]
  rows: readonly Row[]
  keyOf: (row: Row) => string
  /** Said where there are no rows. Missing until that is known. */
  empty?: string | false
  isMuted?: (row: Row) => boolean
}

/** A list of the desk. A small screen has a card for each row. */
export function DeskTable<Row>(props: DeskTableProps<Row>) {
  const { name, columns, rows, keyOf, empty, isMuted } = props
  const table = useGoOnFrom<HTMLElement>()
  return (
    <section ref={table} className="bm-card bm-desk-table" aria-label={name} tabIndex={-1}>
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

/** There may be thousands: where `columns` stay the same, they are only drawn when they have changed. */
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

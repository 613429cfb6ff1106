/*
 * A dropdown of numbers that are displayed through `pad2`. The DOM gives the chosen value as a
 * string, so it is turned back into a number before `onChange` gets it.
 */
import { pad2 } from '../../utils/pad2.ts'

interface NumberSelectProps {
  label: string
  value: number
  choices: number[]
  onChange: (value: number) => void
}

export function NumberSelect({ label, value, choices, onChange }: NumberSelectProps) {
  return (
    <select
      className="bm-input"
      aria-label={label}
      value={value}
      onChange={({ target }) => onChange(Number(target.value))}
    >
      {choices.map((choice) => (
        <option key={choice} value={choice}>
          {pad2(choice)}
        </option>
      ))}
    </select>
  )
}

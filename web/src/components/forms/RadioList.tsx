/*
 * Offers string choices as radio buttons built from Check, with `detail` directly below the chosen
 * one. No choice is stored here: `value` decides which button is checked, and null leaves them all
 * unchecked.
 */
import { Fragment, type ReactNode, useId } from 'react'
import { Check } from './Check.tsx'
import './RadioList.css'

interface RadioListProps<Choice extends string> {
  choices: readonly Choice[]
  value: Choice | null
  onChange: (choice: Choice) => void
  text: (choice: Choice) => ReactNode
  hint?: (choice: Choice) => ReactNode
  detail?: ReactNode
  'aria-label'?: string
  'aria-labelledby'?: string
  'aria-describedby'?: string
}

export function RadioList<Choice extends string>(props: RadioListProps<Choice>) {
  const { choices, value, onChange, text, hint, detail, ...group } = props
  // The shared name makes the buttons one group, and its uniqueness keeps two lists on a page
  // apart.
  const name = useId()
  return (
    <div className="bm-radio-list" role="radiogroup" {...group}>
      {choices.map((choice) => (
        <Fragment key={choice}>
          <Check
            radio
            name={name}
            checked={choice === value}
            hint={hint?.(choice)}
            onChange={() => onChange(choice)}
          >
            {text(choice)}
          </Check>
          {choice === value && detail}
        </Fragment>
      ))}
    </div>
  )
}

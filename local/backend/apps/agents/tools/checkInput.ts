import type { Stored } from '../../../../../shared/stored.ts'
import { refuse } from '../../../call.ts'
import type { Tool } from './tool.ts'

const TYPE_NAMES = { string: 'a text', array: 'a list of texts' } as const

const isText = (value: unknown) => typeof value === 'string'

/** Refuses arguments of the wrong type. Whether a required one is missing is checked by the tool itself. */
export function checkInput({ input, required = [] }: Tool, argument: Stored): void {
  for (const [name, { type, description }] of Object.entries(input)) {
    const value = argument[name]
    const fits = type === 'string' ? isText(value) : Array.isArray(value) && value.every(isText)
    if (value === undefined || fits) continue
    const optionalHint = required.includes(name) ? '' : ', or leave it out'
    refuse(`Send "${name}" as ${TYPE_NAMES[type]}${optionalHint}. ${description}`)
  }
}

import { idOf, oneOf, type Stored } from '../../shared/stored.ts'
import { newId } from '../documents/records.ts'
import { StatusError } from '../status.ts'

/** Reads one field of an argument, or throws. */
type Reader<Value> = (value: unknown, name: string) => Value

/** A reader for each field of each operation. `Contract` is an area's operations in `shared/`. */
export type ArgumentReaders<Contract> = {
  [Name in keyof Contract]: Contract[Name] extends (argument: infer Argument) => unknown
    ? { [Field in keyof Argument]-?: Reader<Argument[Field]> }
    : never
}

/**
 * The argument of a call. Each field is read when the operation first uses it: an operation checks who calls before it
 * refuses a field. It is read only once, since a missing `attemptId` is a new one each time.
 */
export function readArgument(readers: Record<string, Reader<unknown>>, given: Stored): object {
  const argument = {}
  for (const [name, read] of Object.entries(readers)) {
    Object.defineProperty(argument, name, {
      enumerable: true,
      configurable: true,
      get() {
        const value = read(given[name], name)
        Object.defineProperty(argument, name, { value, enumerable: true })
        return value
      },
    })
  }
  return argument
}

/** A text, trimmed. Longer ones than `max` are refused. */
export const readText =
  ({ required = false, max = 2000 } = {}): Reader<string> =>
  (value, name) => {
    const text = typeof value === 'string' ? value.trim() : ''
    if (required && !text) throw new StatusError('INVALID_ARGUMENT', `"${name}" is missing.`)
    if (text.length > max) throw new StatusError('INVALID_ARGUMENT', `"${name}" is too long.`)
    return text
  }

const readIdText = readText({ required: true, max: 200 })

/** The id of a record. Not every text is one: a slash in it would name another record. */
export const readId: Reader<string> = (value, name) => {
  const id = readIdText(value, name)
  if (!idOf(id)) throw new StatusError('INVALID_ARGUMENT', `"${name}" is not an id.`)
  return id
}

export const readOptionalId: Reader<string | undefined> = (value, name) =>
  value ? readId(value, name) : undefined

export const readAttemptId: Reader<string> = (value, name) => (value ? readId(value, name) : newId())

/** Whether it is switched on. Anything but true is off. */
export const readSwitch: Reader<boolean> = (value) => value === true

/** True or false. Anything else is refused. */
export const readBoolean: Reader<boolean> = (value, name) => {
  if (typeof value !== 'boolean') {
    throw new StatusError('INVALID_ARGUMENT', `"${name}" must be true or false.`)
  }
  return value
}

/** For a field that may be left out. */
export const ifGiven =
  <Value>(read: Reader<Value>): Reader<Value | undefined> =>
  (value, name) =>
    value === undefined ? undefined : read(value, name)

export const readOneOf =
  <const Option>(options: readonly Option[]): Reader<Option> =>
  (value, name) => {
    const option = oneOf(value, options)
    if (option === undefined) {
      throw new StatusError('INVALID_ARGUMENT', `"${name}" must be one of ${options.join(', ')}.`)
    }
    return option
  }

import { parseId, parseOption, type Stored } from '../../shared/stored.ts'
import { newId } from '../documents/records.ts'
import { StatusError } from '../status.ts'

type Reader<Value> = (value: unknown, name: string) => Value

export type ArgumentReaders<Contract> = {
  [Name in keyof Contract]: Contract[Name] extends (argument: infer Argument) => unknown
    ? { [Field in keyof Argument]-?: Reader<Argument[Field]> }
    : never
}

/**
 * A field is parsed only when the operation reads it. So the operation can check the caller first, and refuse invalid
 * fields afterwards. The result is cached, because a missing `attemptId` gets a random one, which must stay the same.
 */
export function readArgument(readers: Record<string, Reader<unknown>>, data: Stored): object {
  const argument = {}
  for (const [name, read] of Object.entries(readers)) {
    Object.defineProperty(argument, name, {
      enumerable: true,
      configurable: true,
      get() {
        const value = read(data[name], name)
        Object.defineProperty(argument, name, { value, enumerable: true })
        return value
      },
    })
  }
  return argument
}

export const readText =
  ({ required = false, max = 2000 } = {}): Reader<string> =>
  (value, name) => {
    const text = typeof value === 'string' ? value.trim() : ''
    if (required && !text) throw new StatusError('INVALID_ARGUMENT', `"${name}" is missing.`)
    if (text.length > max) throw new StatusError('INVALID_ARGUMENT', `"${name}" is too long.`)
    return text
  }

const readIdText = readText({ required: true, max: 200 })

/** Refuses slashes, because ids are used in the paths of records. */
export const readId: Reader<string> = (value, name) => {
  const id = readIdText(value, name)
  if (!parseId(id)) throw new StatusError('INVALID_ARGUMENT', `"${name}" is not an id.`)
  return id
}

export const readOptionalId: Reader<string | undefined> = (value, name) =>
  value ? readId(value, name) : undefined

export const readAttemptId: Reader<string> = (value, name) => (value ? readId(value, name) : newId())

export const readFlag: Reader<boolean> = (value) => value === true

export const readBoolean: Reader<boolean> = (value, name) => {
  if (typeof value !== 'boolean') {
    throw new StatusError('INVALID_ARGUMENT', `"${name}" must be true or false.`)
  }
  return value
}

export const optional =
  <Value>(read: Reader<Value>): Reader<Value | undefined> =>
  (value, name) =>
    value === undefined ? undefined : read(value, name)

export const readOneOf =
  <const Option>(options: readonly Option[]): Reader<Option> =>
  (value, name) => {
    const option = parseOption(value, options)
    if (option === undefined) {
      throw new StatusError('INVALID_ARGUMENT', `"${name}" must be one of ${options.join(', ')}.`)
    }
    return option
  }

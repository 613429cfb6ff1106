import type { Answer, OperationName } from '../../shared/operations.ts'
import type { AnyArea } from './areas.ts'

/**
 * Nothing imports this file: the compiler reads it. It refuses a backend that lacks an operation of the contract, or whose
 * answer has a field that the contract lacks, at any depth. `satisfies` alone lets such a field through, so a misspelt one
 * would be missing at the client.
 */

type All<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer Both) => void
  ? Both
  : never

type Operations = All<AnyArea['operations']>

type Given<Name extends keyof Operations> = Operations[Name] extends (call: never) => infer Given
  ? Awaited<Given>
  : never

/** The fields of `Given` that `Wanted` lacks. */
type Surplus<Given, Wanted> = Given extends readonly (infer Item)[]
  ? Wanted extends readonly (infer WantedItem)[]
    ? Surplus<Item, WantedItem>
    : never
  : Given extends object
    ? {
        [Field in keyof Given]-?: Field extends FieldOf<Wanted>
          ? Surplus<Given[Field], ValueOf<Wanted, Field>>
          : Field
      }[keyof Given]
    : never

/** Of a union, the fields that any of its types has. */
type FieldOf<Wanted> = Wanted extends unknown ? keyof Wanted : never

type ValueOf<Wanted, Field extends PropertyKey> = Wanted extends { [Name in Field]?: infer Value }
  ? NonNullable<Value>
  : never

type Missing = Exclude<OperationName, keyof Operations>

type Misspelt = {
  [Name in OperationName &
    keyof Operations]: `${Name} answers "${Surplus<Given<Name>, Answer<Name>> & string}"`
}[OperationName & keyof Operations]

type Nothing<Fault extends never> = Fault

export type Checked = Nothing<Missing | Misspelt>

import type { Answer, OperationName } from '../../shared/operations.ts'
import type { AnyArea } from './areas.ts'

/**
 * Nothing imports this file: the compiler reads it. It refuses a backend that lacks an operation of the contract, or whose
 * answer has a field that the contract lacks, at any depth. `satisfies` alone lets such a field through, so a misspelt one
 * would be missing at the client.
 */

/** One type with the fields of all: `{ a } | { b }` becomes `{ a } & { b }`. */
type Joined<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer Each) => void
  ? Each
  : never

type Operations = Joined<AnyArea['operations']>

type GivenAnswer<Name extends keyof Operations> = Operations[Name] extends (call: never) => infer Given
  ? Awaited<Given>
  : never

/** The names of the fields of `Given` that `Wanted` lacks. */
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
    keyof Operations]: `${Name} answers "${Surplus<GivenAnswer<Name>, Answer<Name>> & string}"`
}[OperationName & keyof Operations]

type MustBeNone<Fault extends never> = Fault

/** An error here names the operation. */
export type Checked = MustBeNone<Missing | Misspelt>

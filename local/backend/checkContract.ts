import type { Answer, OperationName } from '../../shared/operations.ts'
import type { AnyArea } from './areas.ts'

/**
 * Nothing imports this file. It makes the compiler refuse a backend that lacks an operation declared in `shared/`, or
 * that answers with a field which isn't declared there.
 */

type UnionToIntersection<Union> = (Union extends unknown ? (one: Union) => void : never) extends (
  all: infer Each,
) => void
  ? Each
  : never

type Operations = UnionToIntersection<AnyArea['operations']>

type ActualAnswer<Name extends keyof Operations> = Operations[Name] extends (call: never) => infer Given
  ? Awaited<Given>
  : never

type ExtraFields<Given, Wanted> = Given extends readonly (infer Item)[]
  ? Wanted extends readonly (infer WantedItem)[]
    ? ExtraFields<Item, WantedItem>
    : never
  : Given extends object
    ? {
        [Field in keyof Given]-?: Field extends FieldOf<Wanted>
          ? ExtraFields<Given[Field], ValueOf<Wanted, Field>>
          : Field
      }[keyof Given]
    : never

/** The fields that at least one type of the union has. */
type FieldOf<Wanted> = Wanted extends unknown ? keyof Wanted : never

type ValueOf<Wanted, Field extends PropertyKey> = Wanted extends { [Name in Field]?: infer Value }
  ? NonNullable<Value>
  : never

type MissingOperation = Exclude<OperationName, keyof Operations>

type MisspeltField = {
  [Name in OperationName &
    keyof Operations]: `${Name} answers "${ExtraFields<ActualAnswer<Name>, Answer<Name>> & string}"`
}[OperationName & keyof Operations]

type AssertNever<Fault extends never> = Fault

/** A compiler error here names the faulty operation. */
export type Checked = AssertNever<MissingOperation | MisspeltField>

import { itemsOf, normalizer, numberOf, oneOf, plainTextOf, textsOf } from '../stored.ts'

/** Where a business's name is written down, what its customers read first. */
export const NAMED_PLACES = [
  'sender',
  'sendingAddress',
  'pagesAddress',
  'page',
  'form',
  'mail',
  'flow',
  'reply',
  'post',
  'voice',
] as const

export interface NamedPlace {
  kind: (typeof NAMED_PLACES)[number]
  /** Of its record; empty where there is only one. */
  id: string
  name: string
}

/** Where names still stand that a workspace no longer has. */
export interface OldNames {
  names: string[]
  /** The first of them. */
  places: NamedPlace[]
  count: number
}

const placeOf = normalizer({
  kind: (value) => oneOf(value, NAMED_PLACES),
  id: plainTextOf,
  name: plainTextOf,
})

export const normalizeOldNames = normalizer<OldNames>({
  names: textsOf,
  places: (value) =>
    itemsOf(value, (place) => {
      const { kind, ...others } = placeOf(place)
      return kind && { kind, ...others }
    }),
  count: (value) => numberOf(value) ?? 0,
})

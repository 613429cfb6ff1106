import {
  createNormalizer,
  parseList,
  parseNumber,
  parseOption,
  parseTextOrEmpty,
  parseTexts,
} from '../stored.ts'

/** Where a former name of the workspace may still be written. */
const NAMED_PLACES = [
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
  /** The id of the record. Empty for a kind with only one, such as `sender`. */
  id: string
  name: string
}

export interface OldNames {
  names: string[]
  /** Only the first few. `count` is the number of all places. */
  places: NamedPlace[]
  count: number
}

const normalizePlace = createNormalizer({
  kind: (value) => parseOption(value, NAMED_PLACES),
  id: parseTextOrEmpty,
  name: parseTextOrEmpty,
})

export const normalizeOldNames = createNormalizer<OldNames>({
  names: parseTexts,
  places: (value) =>
    parseList(value, (place) => {
      const { kind, ...others } = normalizePlace(place)
      return kind && { kind, ...others }
    }),
  count: (value) => parseNumber(value) ?? 0,
})
